/*
 * Runs the provider that sends log messages to a server as lines of text, once against a listening
 * test server and once with nobody there. The provider is a component: adding it to an object puts
 * it in place of the current one, and quitting or destroying the object ends that. The address is
 * set before the component is added, because the connection is already settled when Add returns.
 */
#include "framework/log/server_logger_provider.h"

#include <gmock/gmock.h>

#include "engine/world/object.h"
#include "framework/util/qv_preferences.h"
#include "tests/engine/net/test_server.h"
#include "tests/engine/world_fixture.h"

namespace Quarvel {

using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;

class ServerLoggerProviderTest : public WorldFixture {
 protected:
  ~ServerLoggerProviderTest() override { QVPreferences::DeleteAll(); }
};

TEST_F(ServerLoggerProviderTest, SendsOneLineForEachMessage) {
  TestServer server;
  ServerLoggerProvider::SetServerAddress("127.0.0.1", server.port);
  auto& provider = world.Create("Logger").Add<ServerLoggerProvider>();
  world.clock.StepSeconds(12.5);
  world.RunFrame();
  // The line break turns into two spaces, so "+log" can't begin a line of its own, and the two
  // bytes of "é" become one question mark.
  CoreLogger::LogWarning("Tasks", "low\r\n+log|x é");
  provider.passthrough = false;
  CoreLogger::LogError("only there");
  world.Quit();
  Step();
  // Sent after the end, this must show up neither at the server nor in the engine's log.
  CoreLogger::LogError("nowhere");

  const std::string text = server.Heard();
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

  // The whole address is dropped with its port: neither the new host nor the port 1 from above is
  // kept.
  ServerLoggerProvider::SetServerAddress("10.0.0.1", 0);
  EXPECT_EQ(ServerLoggerProvider::GetServerAddress().ToString(), "127.0.0.1:28777") << "a port of 0 is no address";
}

}  // namespace Quarvel
