#pragma once

#include <memory>

#include "engine/net/tcp_client.h"
#include "engine/world/component.h"
#include "framework/config/server_address.h"
#include "framework/log/core_logger.h"

namespace Quarvel {

/// Sends the framework's log to a log server, a line each, from the moment it is created. Content puts it on the
/// application's template when it is wanted.
class ServerLoggerProvider : public Engine::Component, public CoreLogger::ILoggerProvider {
 public:
  void OnCreate() override;
  void OnDestroy() override;
  void OnQuit() override;

  void Write(CoreLogger::Severity severity, std::string_view module, std::string_view message) override;

  bool IsConnected() const { return socket != nullptr; }
  /// The saved address, else that of the document "serverLogger", else this machine.
  static ServerAddress GetServerAddress();
  /// Saves it for the next start.
  static void SetServerAddress(const std::string& ip, int port);

  /// Whether the log still goes where it went before, too.
  bool passthrough = true;
  /// Milliseconds that a line may take.
  int sendTimeout = 1000;

 private:
  void Connect();
  void RegisterModules();

  std::shared_ptr<ILoggerProvider> oldProvider;
  std::unique_ptr<Engine::TcpClient> socket;

  BOOST_DESCRIBE_CLASS(ServerLoggerProvider, (Engine::Component), (passthrough, sendTimeout), (), ())
};

}  // namespace Quarvel
