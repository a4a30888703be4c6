#include "framework/net/connection_handler.h"

#include <algorithm>

#include "engine/base/log.h"
#include "framework/config/configuration.h"
#include "framework/data/i_game_db.h"
#include "framework/kernel/tasks/routine_runner.h"
#include "framework/net/network_check.h"
#include "framework/util/parse.h"

namespace Quarvel {

using Result = ConnectionHandler::RequestResult;

namespace {

constexpr int maxRequestRetries = 3;
constexpr double requestFailWaitTime = 0.5;
constexpr std::pair<std::string_view, Result> statusLines[] = {
    {"HTTP/1.1 100 Continue", Result::Ok},
    {"HTTP/1.1 200 OK", Result::Ok},
    {"HTTP/1.1 301 Moved Permanently", Result::MovedPermanently},
    {"HTTP/1.1 400 Bad Request", Result::BadRequest},
    {"HTTP/1.1 401 Unauthorized", Result::UnAuthorized},
    {"HTTP/1.1 404 Not Found", Result::NotFound},
};

bool IsDelivered(Result result) {
  return result != Result::NoInternet && result != Result::CantReachServer && result != Result::InternalServerError;
}

/// What the server's headers say of its answer.
Result StatusOf(const Engine::HttpRequest& request) {
  const auto& headers = request.AnswerHeaders();
  if (headers.empty()) return Result::CantReachServer;
  if (const auto own = headers.find("QVSTATUS"); own != headers.end()) {
    const int status = ParseNumber<int>(own->second).value_or(static_cast<int>(Result::InternalServerError));
    return status == 100 ? Result::Ok : static_cast<Result>(status);
  }
  const auto line = headers.find("NULL");
  const auto* known = line == headers.end() ? std::end(statusLines)
                                            : std::ranges::find(statusLines, line->second,
                                                                &std::pair<std::string_view, Result>::first);
  return known == std::end(statusLines) ? Result::InternalServerError : known->second;
}

/// Tokens that open an account have no place in a log.
std::string WithoutTokens(std::string address) {
  for (const std::string_view key : {"socialToken=", "registerToken="}) {
    const size_t at = address.find(key);
    if (at == address.npos) continue;
    const size_t value = at + key.size();
    address.erase(value, std::min(address.find('&', value), address.size()) - value);
  }
  return address;
}

}  // namespace

void ConnectionHandler::Init() {
  const auto connection = Configuration::Get("connection");
  const auto setting = [&](const char* key, const char* otherwise) {
    return connection.ContainsKey(key) ? connection[key].ToText() : otherwise;
  };
  serverAddress = setting("server", "https://game.lumo.example");
  if (!serverAddress.ends_with('/')) serverAddress += '/';
  clientVersion = setting("clientVersion", "1.0");
  clientConfigVersion = setting("clientConfigVersion", "1.0");
}

void ConnectionHandler::SendRequest(Engine::Owner owner, std::string name, std::string path,
                                    std::optional<std::string> body, Callback callback) {
  routineRunner->StartRoutine(
      Send(std::move(owner), std::move(name), serverAddress + path, std::move(body), std::move(callback)));
}

Engine::HttpHeaders ConnectionHandler::Headers() const {
  return {{"token", gameDB->LoadSyncInfo("token")},
          {"clientVersion", clientVersion},
          {"clientConfigVersion", clientConfigVersion},
          {"Content-Type", "application/json"}};
}

Routine ConnectionHandler::Send(Engine::Owner owner, std::string name, std::string address,
                                std::optional<std::string> body, Callback callback) {
  Outcome outcome;
  for (int sent = 1;; ++sent) {
    Engine::Log::Info("SERVER REQUEST: {} ({}) {}", name, body ? "POST" : "GET", WithoutTokens(address));
    const auto request = body ? Engine::HttpRequest::Post(address, *body, Headers())
                              : Engine::HttpRequest::Get(address, Headers());
    co_yield request;
    co_yield Evaluate(*request, outcome);
    if (IsDelivered(outcome.result) || sent == maxRequestRetries) break;
    co_yield Engine::Seconds(requestFailWaitTime);
  }
  if (!IsDelivered(outcome.result)) Engine::Log::Info("Failed to perform request 3 times. Canceling request.");
  if (owner.IsThere()) callback(outcome.result, outcome.text);
}

Routine ConnectionHandler::Evaluate(const Engine::HttpRequest& request, Outcome& outcome) {
  if (request.Error().empty()) {
    const bool hasError = request.Text().find(R"({"error":{)") != std::string::npos;
    outcome = {hasError ? Result::OkWithErrorInside : StatusOf(request), request.Text()};
  } else if (request.BytesReceived() > 0) {
    outcome = {Result::InternalServerError, request.Error()};
  } else {
    const auto check = Engine::HttpRequest::Get(NetworkCheck::NetworkCheckUrl());
    co_yield check;
    outcome = {check->BytesReceived() > 0 ? Result::CantReachServer : Result::NoInternet, request.Error()};
  }
}

}  // namespace Quarvel
