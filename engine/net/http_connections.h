#pragma once

#include <curl/curl.h>

#include <memory>
#include <vector>

#include "engine/net/http_request.h"

namespace Engine {

/// The requests under way. Looked after once a frame, and only while there are any.
class HttpConnections {
 public:
  static HttpConnections& Get();

  void Add(const std::shared_ptr<HttpRequest>& request);
  void Forget(const HttpRequest& request);

  HttpRequest::Server server;
  bool holdsAnswers = false;

 private:
  struct Transfer {
    std::weak_ptr<HttpRequest> request;
    const HttpRequest* key;
    CURL* handle = nullptr;
    curl_slist* headers = nullptr;
  };

  /// Calls `Poll` in the next frame's arrivals.
  void Watch();
  void Poll();
  /// What needs no network.
  std::optional<HttpAnswer> AnswerHere(const HttpRequest& request) const;
  void Send(Transfer& transfer, HttpRequest& request);
  /// One round; true while something is still under way.
  bool Perform();
  void Finish(CURL* handle, CURLcode result);
  void Close(Transfer& transfer);

  /// False, with the reason in the answer, when headers and body are larger than anything we ask for.
  static bool HasRoom(HttpRequest& request, size_t more);
  static size_t TakeHeader(char* bytes, size_t size, size_t count, void* request);
  static size_t TakeBody(char* bytes, size_t size, size_t count, void* request);
  static int TakeProgress(void* request, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t);

  CURLM* multi = nullptr;
  std::vector<Transfer> transfers;
  std::weak_ptr<void> watch;
};

}  // namespace Engine
