#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <future>
#include <string>

/// Takes one connection on this machine, gives one answer, and keeps what it was asked.
class TestServer {
 public:
  explicit TestServer(std::string answer = "") : answer(std::move(answer)) {
    listener = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    bind(listener, reinterpret_cast<sockaddr*>(&address), size);
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
    listen(listener, 1);
    heard = std::async(std::launch::async, [this] { return Serve(); });
  }
  ~TestServer() {
    shutdown(listener, SHUT_RDWR);
    close(listener);
  }

  std::string Address() const { return "http://127.0.0.1:" + std::to_string(port) + "/"; }
  /// All that was said, once the other side is done.
  std::string Heard() { return heard.get(); }

  int port = 0;

 private:
  std::string Serve() const {
    const int client = accept(listener, nullptr, nullptr);
    std::string all;
    char bytes[4096];
    for (ssize_t count; (count = recv(client, bytes, sizeof bytes, 0)) > 0;) {
      all.append(bytes, static_cast<size_t>(count));
      // Every body that is sent here ends in a full stop.
      if (!answer.empty() && (all.ends_with("\r\n\r\n") || all.ends_with('.'))) break;
    }
    send(client, answer.data(), answer.size(), MSG_NOSIGNAL);
    close(client);
    return all;
  }

  std::string answer;
  int listener;
  std::future<std::string> heard;
};
