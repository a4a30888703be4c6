#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/world/operation.h"

namespace Engine {

struct IgnoreCase {
  using is_transparent = void;
  bool operator()(std::string_view left, std::string_view right) const;
};

/// In the order in which they are sent.
using HttpHeaders = std::vector<std::pair<std::string, std::string>>;

/// What came back. An answer with a bad status is an answer all the same; `error` is for what never arrived.
struct HttpAnswer {
  std::string error;
  /// The status line ("HTTP/1.1 200 OK") stands under "NULL".
  std::map<std::string, std::string, IgnoreCase> headers;
  std::string body;
};

/// One question to a server, or a file by "file://" or its plain path. Its answer arrives at the beginning of a frame.
/// Whoever lets go of it no longer wants the answer.
class HttpRequest : public Operation, public std::enable_shared_from_this<HttpRequest> {
 public:
  [[nodiscard]] static std::shared_ptr<HttpRequest> Get(std::string address, HttpHeaders headers = {});
  [[nodiscard]] static std::shared_ptr<HttpRequest> Post(std::string address, std::string body,
                                                         HttpHeaders headers = {});
  ~HttpRequest() override;

  bool IsDone() const override { return done; }
  float Progress() const override;

  const std::string& Error() const { return answer.error; }
  const std::string& Text() const { return answer.body; }
  size_t BytesReceived() const { return answer.body.size(); }
  const std::map<std::string, std::string, IgnoreCase>& AnswerHeaders() const { return answer.headers; }

  const std::string address;
  const HttpHeaders headers;
  /// None for a question without body.
  const std::optional<std::string> body;
  /// For the whole answer; the largest are bundles of art, over a slow line. It goes out with the next frame; until then
  /// this may be changed.
  long longestSeconds = 600;

  /// Stands in for the network: gives an answer, or none to let the request out. It is asked at the beginning of a
  /// frame, never inside the call that sends.
  using Server = std::function<std::optional<HttpAnswer>(const HttpRequest& request)>;
  static void SetServer(Server server);
  /// For tests: nothing is answered for as long as answers are held back.
  static void HoldAnswers(bool hold);

 private:
  friend class HttpConnections;
  HttpRequest(std::string address, HttpHeaders headers, std::optional<std::string> body);
  static std::shared_ptr<HttpRequest> Start(std::shared_ptr<HttpRequest> request);

  HttpAnswer answer;
  /// Bytes so far, unpacked.
  size_t received = 0;
  bool done = false;
  float progress = 0;
};

}  // namespace Engine
