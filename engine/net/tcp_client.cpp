/*
 * Sends bytes over a non-blocking IPv4 socket, waiting in poll so that longestWait can bound each
 * wait. Connect and Send set a deadline, WaitToWrite sleeps until the socket is ready or that
 * moment comes, and Fail keeps the reason as text.
 */
#include "engine/net/tcp_client.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstring>

namespace Engine {

using std::chrono::steady_clock;

bool TcpClient::Fail(int code) {
  error = std::strerror(code);
  return false;
}

bool TcpClient::WaitToWrite(steady_clock::time_point end) {
  // A deadline that has passed becomes 0, so poll looks once; a negative timeout would wait
  // without end.
  const auto left = std::chrono::duration_cast<std::chrono::milliseconds>(end - steady_clock::now()).count();
  pollfd waiting{handle, POLLOUT, 0};
  return poll(&waiting, 1, static_cast<int>(std::max<long>(left, 0))) > 0;
}

bool TcpClient::Connect(const std::string& ip, int port) {
  Close();
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_port = htons(static_cast<uint16_t>(port));
  if (port < 1 || port > 65535 || inet_pton(AF_INET, ip.c_str(), &address.sin_addr) != 1) return Fail(EINVAL);

  handle = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0);
  if (handle < 0) return Fail(errno);
  int problem = connect(handle, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0 ? 0 : errno;
  // The attempt goes on in the background. The socket turns writable once it is decided either
  // way, and SO_ERROR then gives 0 or the reason.
  if (problem == EINPROGRESS) {
    socklen_t size = sizeof problem;
    if (!WaitToWrite(steady_clock::now() + longestWait)) problem = ETIMEDOUT;
    else getsockopt(handle, SOL_SOCKET, SO_ERROR, &problem, &size);
  }
  if (problem == 0) return true;
  Close();
  return Fail(problem);
}

bool TcpClient::Send(std::string_view bytes) {
  // One deadline covers all rounds, however many partial sends there are.
  const auto end = steady_clock::now() + longestWait;
  while (!bytes.empty()) {
    const auto count = send(handle, bytes.data(), bytes.size(), MSG_NOSIGNAL);
    if (count >= 0) bytes.remove_prefix(static_cast<size_t>(count));
    else if (errno != EAGAIN && errno != EINTR) return Fail(errno);
    else if (!WaitToWrite(end)) return Fail(ETIMEDOUT);
  }
  return true;
}

void TcpClient::Close() {
  if (handle >= 0) close(handle);
  handle = -1;
}

}  // namespace Engine
