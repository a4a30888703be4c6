#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <future>
#include <string>
#include <thread>

/// Waits for calls on a free port of this machine, and takes none by itself.
struct Listener {
  Listener() {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    bind(socket, reinterpret_cast<sockaddr*>(&address), size);
    getsockname(socket, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
    listen(socket, 1);
  }
  ~Listener() { close(socket); }

  const int socket = ::socket(AF_INET, SOCK_STREAM, 0);
  int port = 0;
};

/// Takes one connection, gives one answer, and keeps what it was asked.
class TestServer : Listener {
 public:
  /// It may rest before each byte.
  explicit TestServer(std::string answer = "", std::chrono::milliseconds rest = {})
      : answer(std::move(answer)), rest(rest) {
    heard = std::async(std::launch::async, [this] { return Serve(); });
  }
  // It may still wait for a call.
  ~TestServer() { shutdown(socket, SHUT_RDWR); }

  std::string Address() const { return "http://127.0.0.1:" + std::to_string(port) + "/"; }
  /// All that was said, once the other side is done.
  std::string Heard() { return heard.get(); }

  using Listener::port;

 private:
  std::string Serve() const {
    const int client = accept(socket, nullptr, nullptr);
    std::string all;
    char bytes[4096];
    for (ssize_t count; (count = recv(client, bytes, sizeof bytes, 0)) > 0;) {
      all.append(bytes, static_cast<size_t>(count));
      // Every body that is sent here ends in a full stop.
      if (!answer.empty() && (all.ends_with("\r\n\r\n") || all.ends_with('.'))) break;
    }
    const size_t portion = rest.count() > 0 ? 1 : answer.size();
    for (size_t at = 0; at < answer.size(); at += portion) {
      std::this_thread::sleep_for(rest);
      if (send(client, answer.data() + at, portion, MSG_NOSIGNAL) < 0) break;
    }
    close(client);
    return all;
  }

  std::string answer;
  std::chrono::milliseconds rest;
  std::future<std::string> heard;
};
