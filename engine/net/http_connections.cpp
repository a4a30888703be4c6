/*
 * Runs requests from a callback that the world calls later and that renews itself while transfers
 * remain. Each poll answers at once what the server function or a local file can, hands the rest
 * to curl and lets curl work on. The curl callbacks write straight into the request through a
 * plain pointer, while the list holds it only weakly, so a running request must be forgotten
 * before it goes away. A finished one is marked done, closed and removed.
 */
#include "engine/net/http_connections.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/files/files.h"
#include "engine/net/encoding.h"
#include "engine/world/world.h"

namespace Engine {

namespace {

std::string_view Trimmed(std::string_view text) {
  const auto first = text.find_first_not_of(" \t\r\n");
  return first == text.npos ? "" : text.substr(first, text.find_last_not_of(" \t\r\n") - first + 1);
}

/// The path of what lies on this machine; none for what a server has.
std::optional<std::string> LocalPath(const std::string& address) {
  // An address without a scheme is a path already.
  if (!address.starts_with("file://"))
    return address.find("://") == address.npos ? std::optional(address) : std::nullopt;
  const auto path = address.substr(std::string_view("file://").size());
  // The path is tried as written first, so a file really named "a%20b" is found; otherwise it is
  // decoded to "a b".
  return Files::Exists(path) ? path : PercentDecode(path);
}

HttpAnswer ReadLocal(const std::string& path) {
  if (auto bytes = Files::Read(path)) return {"", {}, std::move(*bytes)};
  // A missing file is an answer with an error, so the request does not go on to the network.
  return {"There is no file " + path, {}, ""};
}

}  // namespace

HttpConnections& HttpConnections::Get() {
  // Never torn down: requests that live until the program's end still ask it to forget them.
  static auto& connections = *new HttpConnections;
  return connections;
}

void HttpConnections::Add(const std::shared_ptr<HttpRequest>& request) {
  // The plain pointer serves only for comparison: Forget can still find the entry when the weak
  // pointer has expired. Nothing is sent before the next poll.
  transfers.push_back({request, request.get()});
  Watch();
}

void HttpConnections::Forget(const HttpRequest& request) {
  const auto found = std::find_if(transfers.begin(), transfers.end(), [&](auto& one) { return one.key == &request; });
  if (found == transfers.end()) return;
  Close(*found);
  transfers.erase(found);
}

void HttpConnections::Watch() {
  // The callback owns the mark, so the weak pointer expires when the callback has run or is thrown
  // away.
  if (!watch.expired()) return;
  // Lives in the world's list, so that a new world begins its own watch.
  auto mark = std::make_shared<char>();
  watch = mark;
  World::Get().Later([this, mark]() mutable {
    // Let go first, or the calls to Watch from within this callback would think that a watch is
    // still waiting.
    mark = nullptr;
    Poll();
    if (!transfers.empty()) Watch();
  });
}

void HttpConnections::Poll() {
  // Nothing is sent or finished meanwhile; the transfers stay listed, which keeps the watch going.
  if (holdsAnswers) return;
  // A stand-in for the network may send requests itself, so the list can grow.
  for (size_t i = 0; i < transfers.size(); ++i) {
    const auto request = transfers[i].request.lock();
    if (!request || transfers[i].handle) continue;
    if (auto answer = AnswerHere(*request)) {
      request->answer = std::move(*answer);
      request->done = true;
    } else {
      Send(transfers[i], *request);
    }
  }
  // Whatever has no handle by now was answered here or belongs to a request that is gone.
  std::erase_if(transfers, [](auto& one) { return !one.handle; });

  while (Perform() && World::Get().clock.IsStepped()) curl_multi_poll(multi, nullptr, 0, 100, nullptr);
}

std::optional<HttpAnswer> HttpConnections::AnswerHere(const HttpRequest& request) const {
  // The server function comes before local files, and an empty result passes the request on.
  if (auto answer = server ? server(request) : std::nullopt) return answer;
  const auto path = LocalPath(request.address);
  return path ? std::optional(ReadLocal(*path)) : std::nullopt;
}

void HttpConnections::Send(Transfer& transfer, HttpRequest& request) {
  // curl is started by the first request that needs the network.
  if (!multi) {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    multi = curl_multi_init();
  }
  CURL* const handle = transfer.handle = curl_easy_init();
  curl_easy_setopt(handle, CURLOPT_URL, request.address.c_str());
  curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
  // Newer versions leave out the words of the status line.
  curl_easy_setopt(handle, CURLOPT_HTTP_VERSION, CURL_HTTP_VERSION_1_1);
  curl_easy_setopt(handle, CURLOPT_ACCEPT_ENCODING, "");
  curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT, 15L);
  curl_easy_setopt(handle, CURLOPT_TIMEOUT, request.longestSeconds);
  // Fewer bytes a second for so many seconds are as good as none.
  curl_easy_setopt(handle, CURLOPT_LOW_SPEED_LIMIT, 100L);
  curl_easy_setopt(handle, CURLOPT_LOW_SPEED_TIME, 30L);
  curl_easy_setopt(handle, CURLOPT_HEADERFUNCTION, TakeHeader);
  curl_easy_setopt(handle, CURLOPT_HEADERDATA, &request);
  curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, TakeBody);
  curl_easy_setopt(handle, CURLOPT_WRITEDATA, &request);
  curl_easy_setopt(handle, CURLOPT_XFERINFOFUNCTION, TakeProgress);
  curl_easy_setopt(handle, CURLOPT_XFERINFODATA, &request);
  curl_easy_setopt(handle, CURLOPT_NOPROGRESS, 0L);
  if (request.body) {
    curl_easy_setopt(handle, CURLOPT_POST, 1L);
    // The size is given because the body may contain zero bytes. curl does not copy the data, so
    // the body must stay unchanged until the transfer ends.
    curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body->size()));
    curl_easy_setopt(handle, CURLOPT_POSTFIELDS, request.body->data());
    // A name with nothing after the colon removes curl's own header; it would otherwise wait for
    // the server's consent before sending a larger body.
    transfer.headers = curl_slist_append(transfer.headers, "Expect:");
  }
  for (auto& [name, value] : request.headers) {
    // curl sends an empty header only when it is written "Name;", since "Name:" would remove it.
    const auto line = name + (value.empty() ? ";" : ": " + value);
    // A line break would begin another header.
    if (line.find_first_of("\r\n") == line.npos) transfer.headers = curl_slist_append(transfer.headers, line.c_str());
    else Log::Warning("Header {} has a line break and is not sent", Trimmed(name));
  }
  curl_easy_setopt(handle, CURLOPT_HTTPHEADER, transfer.headers);
  curl_multi_add_handle(multi, handle);
}

bool HttpConnections::Perform() {
  if (!multi) return false;
  int running = 0, waiting = 0;
  curl_multi_perform(multi, &running);
  // The handle and result are passed on as values, because the message is no longer valid once
  // Finish has removed the handle.
  while (auto* message = curl_multi_info_read(multi, &waiting))
    if (message->msg == CURLMSG_DONE) Finish(message->easy_handle, message->data.result);
  return running > 0;
}

void HttpConnections::Finish(CURL* handle, CURLcode result) {
  const auto found = std::find_if(transfers.begin(), transfers.end(), [&](auto& one) { return one.handle == handle; });
  if (found == transfers.end()) return;
  if (const auto request = found->request.lock()) {
    // An error noted earlier, such as an answer too large, says more than curl's report of a
    // failed write and is kept. A status such as 404 is no error here.
    if (result != CURLE_OK && request->answer.error.empty()) request->answer.error = curl_easy_strerror(result);
    request->done = true;
  }
  Close(*found);
  transfers.erase(found);
}

void HttpConnections::Close(Transfer& transfer) {
  // Without a handle the transfer was never sent and has no header list either. The list is freed
  // last, as the handle refers to it until its cleanup.
  if (!transfer.handle) return;
  curl_multi_remove_handle(multi, transfer.handle);
  curl_easy_cleanup(transfer.handle);
  curl_slist_free_all(transfer.headers);
}

bool HttpConnections::HasRoom(HttpRequest& request, size_t more) {
  // Twice what the whole game weighs.
  constexpr size_t largestAnswer = 64 << 20;
  // Headers and body count towards the same limit. When it is passed, the callbacks return 0
  // instead of the size they were given, which makes curl end the transfer.
  request.received += more;
  if (request.received > largestAnswer) request.answer.error = "The answer is too large";
  return request.received <= largestAnswer;
}

size_t HttpConnections::TakeHeader(char* bytes, size_t size, size_t count, void* request) {
  if (!HasRoom(*static_cast<HttpRequest*>(request), size * count)) return 0;
  auto& headers = static_cast<HttpRequest*>(request)->answer.headers;
  const std::string_view line(bytes, size * count);
  const auto colon = line.find(':');
  if (line.starts_with("HTTP/")) {
    // What came before was only on the way to the answer.
    headers.clear();
    // The status line is kept among the headers under this key.
    headers["NULL"] = Trimmed(line);
  } else if (colon != line.npos) {
    // Only the first colon divides, so a value such as "12:30" stays whole. A repeated header is
    // joined to the earlier one: "a" and "b" become "a, b".
    auto& value = headers[std::string(Trimmed(line.substr(0, colon)))];
    if (!value.empty()) value += ", ";
    value += Trimmed(line.substr(colon + 1));
  }
  return size * count;
}

size_t HttpConnections::TakeBody(char* bytes, size_t size, size_t count, void* request) {
  if (!HasRoom(*static_cast<HttpRequest*>(request), size * count)) return 0;
  static_cast<HttpRequest*>(request)->answer.body.append(bytes, size * count);
  return size * count;
}

int HttpConnections::TakeProgress(void* request, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) {
  // The total is 0 while the length is unknown; the progress then stays as it was. Returning 0
  // lets the transfer go on.
  if (total > 0) static_cast<HttpRequest*>(request)->progress = static_cast<float>(now) / static_cast<float>(total);
  return 0;
}

}  // namespace Engine
