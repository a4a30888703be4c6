/*
 * Sends requests to the game server, repeats those that weren't delivered and gives the callback
 * one final result. SendRequest starts the routine Send; in each round it logs the request, waits
 * for the answer and lets Evaluate turn that into the Outcome that decides about another try. Init
 * has to set the address and versions before the first request. ForgetPlayer raises a counter that
 * running requests compare with the value they began with, which ends those of the earlier player.
 */
#include "framework/net/connection_handler.h"

#include <strings.h>

#include <algorithm>

#include "engine/classes/enum_names.h"
#include "engine/world/world.h"
#include "framework/config/configuration.h"
#include "framework/data/i_game_db.h"
#include "framework/net/network_check.h"
#include "framework/net/service_logs.h"
#include "framework/util/parse.h"

namespace Quarvel {

using Engine::Log;
using Result = ConnectionHandler::RequestResult;

namespace {

constexpr double requestFailWaitTime = 0.5;

/// Counts the players of this run.
int player = 0;

// What is not delivered may be sent again; a refusal such as NotFound counts as delivered and is
// not repeated.
bool IsDelivered(Result result) {
  return result != Result::NoInternet && result != Result::CantReachServer && result != Result::InternalServerError;
}

/// Of a status line: "HTTP/1.1 404 Not Found".
Result ResultOf(const std::string& line) {
  const size_t at = line.find(' ');
  // Reads the three characters after the first space. A line without a space or number gives 0,
  // which ends as InternalServerError.
  const int status = at == line.npos ? 0 : ParseNumber<int>(line.substr(at + 1, 3)).value_or(0);
  // The whole-number division takes in 200 to 299.
  if (status == 100 || status / 100 == 2) return Result::Ok;
  for (const auto known : {Result::MovedPermanently, Result::BadRequest, Result::UnAuthorized, Result::NotFound})
    if (status == static_cast<int>(known)) return known;
  Log::Info("Got response status: \"{}\" (handling as internal server error)", line);
  return Result::InternalServerError;
}

/// What the server's headers say of its answer.
Result StatusOf(const Engine::HttpRequest& request) {
  const auto& headers = request.AnswerHeaders();
  if (headers.empty()) return Result::CantReachServer;
  // The server's own header outranks the HTTP status line, which is looked up under "NULL" below.
  if (const auto own = headers.find("QVSTATUS"); own != headers.end()) {
    // Text that is no number becomes -1 and so an InternalServerError.
    const int status = ParseNumber<int>(own->second).value_or(-1);
    // What lies below 0 only the game itself tells.
    if (status < 0) return Result::InternalServerError;
    return status == 100 ? Result::Ok : static_cast<Result>(status);
  }
  const auto line = headers.find("NULL");
  return ResultOf(line == headers.end() ? "" : line->second);
}

/// Tokens that open an account have no place in a log.
std::string WithoutTokens(std::string address) {
  for (const std::string_view key : {"socialToken=", "registerToken="}) {
    const size_t at = address.find(key);
    if (at == address.npos) continue;
    const size_t value = at + key.size();
    // Only the value goes: "socialToken=xyz&b=1" becomes "socialToken=&b=1". For the last
    // parameter find gives npos, which min turns into the end of the address.
    address.erase(value, std::min(address.find('&', value), address.size()) - value);
  }
  return address;
}

void LogRequest(const ServerRequest& request, const std::string& address, const Engine::HttpHeaders& headers) {
  std::string text = fmt::format("SERVER REQUEST: {} ({}) info: \nUrl={}\nHeaders: ", request.name,
                                 request.body ? "POST" : "GET", WithoutTokens(address));
  for (const auto& [name, value] : headers) text += fmt::format("\"{}\"=\"{}\" ", name, name == "token" ? "" : value);
  std::string body = request.body.value_or("none");
  if (request.name == "UploadConfigDataRequest") body = SSubstring(body, 100);
  connectionLog.Info("{}\nBody: {}", text, body);
}

}  // namespace

void ConnectionHandler::ForgetPlayer() { ++player; }

bool ConnectionHandler::HasServer() {
  // The case doesn't matter: "off" and "OFF" mean no server, too.
  return strcasecmp(Configuration::Get("connection")["syncType"].ToText().c_str(), "Off") != 0;
}

void ConnectionHandler::Init(std::shared_ptr<IGameDB> value) {
  database = std::move(value);
  const auto connection = Configuration::Get("connection");
  const auto setting = [&](const char* key, const char* otherwise) {
    return connection.ContainsKey(key) ? connection[key].ToText() : otherwise;
  };
  serverAddress = setting("server", "https://game.lumo.example");
  // Send joins address and path without a separator, so the slash has to be here.
  if (!serverAddress.ends_with('/')) serverAddress += '/';
  clientVersion = setting("clientVersion", "1.0");
  clientConfigVersion = setting("clientConfigVersion", "1.0");
}

RoutineHandle ConnectionHandler::SendRequest(Engine::Owner owner, ServerRequest request, Callback callback) {
  return Engine::World::Get().routines.Start(nullptr, Send(std::move(owner), std::move(request), std::move(callback)));
}

void ConnectionHandler::AnswerLog::Write(Result result, const std::string& text) const {
  log.Info("{} (result={})\nresponse={}", handler, Engine::NameOf(result), text);
}

Engine::HttpHeaders ConnectionHandler::Headers() const {
  // Without a database the token is sent empty.
  return {{"token", database ? database->LoadSyncInfo("token") : ""},
          {"clientVersion", clientVersion},
          {"clientConfigVersion", clientConfigVersion},
          {"Content-Type", "application/json"}};
}

// The parameters are values because they must live in the routine across its waits. The lock on
// itself keeps a shared handler alive until the routine ends.
Routine ConnectionHandler::Send(Engine::Owner owner, ServerRequest request, Callback callback) {
  // Whoever asks may go before the answer comes.
  const auto self = weak_from_this().lock();
  const std::string address = serverAddress + request.path;
  const int asked = player;
  Outcome outcome;
  for (int sent = 1; asked == player; ++sent) {
    // Built anew for each try, so a token saved during the wait is used.
    const auto headers = Headers();
    LogRequest(request, address, headers);
    const auto sending = request.body ? Engine::HttpRequest::Post(address, *request.body, headers)
                                      : Engine::HttpRequest::Get(address, headers);
    sending->longestSeconds = request.longestSeconds;
    co_yield sending;
    co_yield Evaluate(*sending, outcome);
    // With sends at 3, a request that keeps failing goes out three times with two waits of half a
    // second between. It goes out once even when sends is 0.
    if (IsDelivered(outcome.result) || sent >= request.sends) break;
    co_yield Engine::Seconds(requestFailWaitTime);
    Log::Info("Request [{}] failed with result [{}] retrying #{}", request.name, Engine::NameOf(outcome.result), sent);
  }
  // Also replaces an answer that did arrive, since it belongs to the player before.
  if (asked != player) outcome = {Result::AnotherPlayer, ""};
  if (!IsDelivered(outcome.result)) Log::Info("Failed to perform request {} times. Canceling request.", request.sends);
  // The callback may use its owner, so it is dropped once the owner is gone.
  if (owner.IsThere()) callback(outcome.result, outcome.text);
}

// Both references stay good because Send holds the request and the outcome while it waits for this
// routine.
Routine ConnectionHandler::Evaluate(const Engine::HttpRequest& request, Outcome& outcome) {
  if (request.Error().empty()) {
    // Looks for this exact text, without spaces, anywhere in the answer; a hit outranks the status
    // in the headers.
    const bool hasError = request.Text().find(R"({"error":{)") != std::string::npos;
    outcome = {hasError ? Result::OkWithErrorInside : StatusOf(request), request.Text()};
  } else if (request.BytesReceived() > 0) {
    // Some bytes came, so the server was reached and no check of the connection is needed.
    outcome = {Result::InternalServerError, request.Error()};
  } else {
    // Nothing came at all, so a second request to another address tells a missing connection from
    // a server out of reach. It may take as long again as the first was allowed.
    const auto check = Engine::HttpRequest::Get(NetworkCheck::NetworkCheckUrl());
    check->longestSeconds = request.longestSeconds;
    co_yield check;
    const bool hasInternet = check->BytesReceived() > 0;
    Log::Info("Request result - {}", hasInternet ? "can't reach server" : "no internet");
    outcome = {hasInternet ? Result::CantReachServer : Result::NoInternet, request.Error()};
  }
}

}  // namespace Quarvel
