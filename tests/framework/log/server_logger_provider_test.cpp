#include "framework/log/server_logger_provider.h"

#include <arpa/inet.h>
#include <gmock/gmock.h>
#include <sys/socket.h>
#include <unistd.h>

#include "engine/world/object.h"
#include "framework/util/qv_preferences.h"
#include "tests/engine/world_fixture.h"

namespace Quarvel {

using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;

/// A log server on a free port of this machine.
class LogServer {
 public:
  LogServer() : listener(socket(AF_INET, SOCK_STREAM, 0)) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    bind(listener, reinterpret_cast<sockaddr*>(&address), size);
    listen(listener, 1);
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
  }
  ~LogServer() { close(listener); }

  /// Everything until the other side hangs up.
  std::string ReadAll() const {
    const int client = accept(listener, nullptr, nullptr);
    std::string all;
    char bytes[1000];
    for (ssize_t count; (count = read(client, bytes, sizeof bytes)) > 0;) all.append(bytes, count);
    close(client);
    return all;
  }
  int port;

 private:
  int listener;
};

class ServerLoggerProviderTest : public WorldFixture {
 protected:
  ~ServerLoggerProviderTest() override { QVPreferences::DeleteAll(); }
};

TEST_F(ServerLoggerProviderTest, SendsOneLineForEachMessage) {
  const LogServer server;
  ServerLoggerProvider::SetServerAddress("127.0.0.1", server.port);
  auto& provider = world.Create("Logger").Add<ServerLoggerProvider>();
  world.clock.StepSeconds(12.5);
  world.RunFrame();
  CoreLogger::LogWarning("Tasks", "low\r\n+log|x é");
  provider.passthrough = false;
  CoreLogger::LogError("only there");
  world.Quit();
  Step();
  CoreLogger::LogError("nowhere");

  const std::string text = server.ReadAll();
  EXPECT_THAT(text, testing::StartsWith("+node|Default|QuarvelLog\r\n+node|SceneManager|QuarvelLog\r\n"));
  EXPECT_THAT(text, EndsWith("+log|QuarvelLog|ServerLoggerProvider|debug|0:provider set\r\n"
                             "+log|QuarvelLog|Tasks|warning|12.5:low  +log|x ?\r\n"
                             "+log|QuarvelLog|Default|error|12.5:only there\r\n"));
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("low")));
}

TEST_F(ServerLoggerProviderTest, WithoutAServerTheLogGoesOn) {
  const auto before = CoreLogger::Provider();
  ServerLoggerProvider::SetServerAddress("127.0.0.1", 1);
  auto& object = world.Create("Logger");
  EXPECT_FALSE(object.Add<ServerLoggerProvider>().IsConnected());
  CoreLogger::LogError("still here");
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("failed to connect to socket: "), HasSubstr("still here")));

  world.Destroy(object);
  Step();
  EXPECT_EQ(CoreLogger::Provider(), before);

  ServerLoggerProvider::SetServerAddress("10.0.0.1", 0);
  EXPECT_EQ(ServerLoggerProvider::GetServerAddress().ToString(), "127.0.0.1:28777") << "a port of 0 is no address";
}

}  // namespace Quarvel
