/*
 * Puts itself in front of the current log provider and mirrors entries to a TCP log server, one
 * text line each. OnCreate remembers the old provider, takes its place and then connects; the
 * known modules are announced before the first log line is sent. A null socket means there is no
 * connection, and entries then reach just the old provider, while passthrough is set. OnDestroy
 * gives the place back.
 */
#include "framework/log/server_logger_provider.h"

#include <algorithm>
#include <cctype>

#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/world/world.h"
#include "framework/config/configuration.h"
#include "framework/util/qv_preferences.h"
#include "framework/util/string_extensions.h"

namespace Quarvel {

LUMO_CLASS(ServerLoggerProvider);

namespace {

constexpr char ipKey[] = "ServerLoggerProvider_IP_KEY";
constexpr char portKey[] = "ServerLoggerProvider_PORT_KEY";
constexpr char module[] = "ServerLoggerProvider";

/// "warning"
std::string WordOf(CoreLogger::Severity severity) {
  std::string word(CoreLogger::NameOf(severity));
  word[0] = static_cast<char>(std::tolower(word[0]));
  return word;
}

/// The protocol knows 7-bit lines; a line break inside one would begin the next.
std::string Line(std::string_view text) {
  std::string line = ToAscii(text);
  // "a\nb" goes out as "a b\r\n", so one entry stays one line.
  std::ranges::replace_if(
      line, [](char letter) { return letter == '\r' || letter == '\n'; }, ' ');
  return line + "\r\n";
}

}  // namespace

void ServerLoggerProvider::OnCreate() {
  GetWorld().scenes.KeepAlive(GetObject());
  // Must be read before SetProvider, since afterwards Provider() would be this object and
  // passthrough would call itself.
  oldProvider = CoreLogger::Provider();
  // The pointer shares ownership of the component but points at its logger base, so the
  // component's memory lasts while the logger holds it.
  CoreLogger::SetProvider({shared_from_this(), this});
  Connect();
}

void ServerLoggerProvider::OnDestroy() {
  socket.reset();
  // If somebody else has become the provider since, that one stays.
  if (CoreLogger::Provider().get() == this) CoreLogger::SetProvider(oldProvider);
}

void ServerLoggerProvider::OnQuit() { socket.reset(); }

void ServerLoggerProvider::Write(CoreLogger::Severity severity, std::string_view module, std::string_view message) {
  if (socket) {
    const auto seconds = Engine::NumberText(static_cast<float>(GetWorld().clock.GameSeconds()));
    // A failure goes straight to the engine's log; through CoreLogger it would come back into this
    // method.
    if (!socket->Send(Line(fmt::format("+log|QuarvelLog|{}|{}|{}:{}", module, WordOf(severity), seconds, message))))
      Engine::Log::Info("ServerLoggerProvider: socket.Send fail {} {}", passthrough ? 1 : 2, socket->Error());
  }
  if (passthrough) oldProvider->Write(severity, module, message);
}

void ServerLoggerProvider::Connect() {
  CoreLogger::LogDebug(module, "creating socket...");
  // Stays local until it is connected, so what Connect logs meanwhile finds socket null and isn't
  // sent.
  auto client = std::make_unique<Engine::TcpClient>(std::chrono::milliseconds(sendTimeout));
  CoreLogger::LogInfo(module, "socket created");
  const ServerAddress address = GetServerAddress();
  CoreLogger::LogInfo(module, "server is in " + address.ToString());
  if (!client->Connect(address.ip, address.port)) {
    CoreLogger::LogWarning(module, "failed to connect to socket: " + client->Error());
    return;
  }
  socket = std::move(client);
  RegisterModules();
  Write(CoreLogger::Debug, module, "provider set");
}

void ServerLoggerProvider::RegisterModules() {
  for (const auto& name : CoreLogger::Modules()) {
    // Asks the old provider directly, so the warning doesn't go through the socket that has just
    // failed.
    if (!socket->Send(Line(fmt::format("+node|{}|QuarvelLog", name))))
      oldProvider->Write(CoreLogger::Warning, module, "failed to send registraion of module " + name);
  }
}

ServerAddress ServerLoggerProvider::GetServerAddress() {
  const ServerAddress saved{QVPreferences::GetValue(ipKey, ""), QVPreferences::GetValue(portKey, 0)};
  // Both halves must be there: a saved ip with port 0 falls through to the document.
  if (!saved.ip.empty() && saved.port != 0) return saved;
  const auto document = Configuration::Get("serverLogger");
  if (document.IsNull()) return {"127.0.0.1", 28777};
  return {document["ip"].ToText(), document["port"].ToInt()};
}

void ServerLoggerProvider::SetServerAddress(const std::string& ip, int port) {
  QVPreferences::SetValue(ipKey, ip);
  QVPreferences::SetValue(portKey, port);
}

}  // namespace Quarvel
