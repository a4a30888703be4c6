#pragma once

#include <chrono>
#include <string>
#include <string_view>

namespace Engine {

/// A plain connection to a server (IPv4) that only speaks and never listens. The caller waits, but never long.
class TcpClient {
 public:
  explicit TcpClient(std::chrono::milliseconds longestWait = std::chrono::seconds(1)) : longestWait(longestWait) {}
  ~TcpClient() { Close(); }
  TcpClient(const TcpClient&) = delete;
  TcpClient& operator=(const TcpClient&) = delete;

  bool Connect(const std::string& ip, int port);
  bool IsConnected() const { return handle >= 0; }
  /// Whether all of it went out, and in time. A server that is gone raises no signal.
  bool Send(std::string_view bytes);
  void Close();
  /// Why the last call failed.
  const std::string& Error() const { return error; }

 private:
  bool Fail(int code);
  bool WaitToWrite(std::chrono::steady_clock::time_point end);

  std::chrono::milliseconds longestWait;
  int handle = -1;
  std::string error;
};

}  // namespace Engine
