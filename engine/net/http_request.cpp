/*
 * Makes requests and passes them to HttpConnections, which does the sending and fills in the
 * answer. Its transfers refer to a request weakly, so the caller's shared_ptr is what keeps one
 * wanted.
 */
#include "engine/net/http_request.h"

#include <strings.h>

#include <algorithm>

#include "engine/net/http_connections.h"

namespace Engine {

bool IgnoreCase::operator()(std::string_view left, std::string_view right) const {
  // The shared length decides first; on a tie the shorter is less, so "Accept" comes before
  // "accept-encoding".
  const int order = strncasecmp(left.data(), right.data(), std::min(left.size(), right.size()));
  return order != 0 ? order < 0 : left.size() < right.size();
}

HttpRequest::HttpRequest(std::string address, HttpHeaders headers, std::optional<std::string> body)
    : address(std::move(address)), headers(std::move(headers)), body(std::move(body)) {}

HttpRequest::~HttpRequest() {
  // Weak pointers to this have expired by now, so it is handed over by reference.
  if (!done) HttpConnections::Get().Forget(*this);
}

std::shared_ptr<HttpRequest> HttpRequest::Start(std::shared_ptr<HttpRequest> request) {
  HttpConnections::Get().Add(request);
  return request;
}

std::shared_ptr<HttpRequest> HttpRequest::Get(std::string address, HttpHeaders headers) {
  // The empty braces mean no body, whereas Post with an empty string still has one.
  return Start(std::shared_ptr<HttpRequest>(new HttpRequest(std::move(address), std::move(headers), {})));
}

std::shared_ptr<HttpRequest> HttpRequest::Post(std::string address, std::string body, HttpHeaders headers) {
  return Start(std::shared_ptr<HttpRequest>(new HttpRequest(std::move(address), std::move(headers), std::move(body))));
}

float HttpRequest::Progress() const { return done ? 1 : progress; }

void HttpRequest::SetServer(Server server) { HttpConnections::Get().server = std::move(server); }
void HttpRequest::HoldAnswers(bool hold) { HttpConnections::Get().holdsAnswers = hold; }

}  // namespace Engine
