/*
 * Checks that a change of the connection is told once, not at each ping, and that a faked loss
 * counts in a debug build alone.
 */
#include "framework/net/network_check.h"

#include "engine/device/device.h"
#include "tests/framework/net/net_fixture.h"

namespace Quarvel {

class NetworkCheckTest : public NetFixture {
 protected:
  // Device facts are shared by the whole program, so the debug flag must not stay set.
  ~NetworkCheckTest() override { Engine::Device::Facts().isDebugBuild = false; }
};

TEST_F(NetworkCheckTest, TellsOnceWhenTheInternetComesOrGoes) {
  bool isThere = true;
  Engine::HttpRequest::SetServer([&](const auto&) {
    return isThere ? Engine::HttpAnswer{"", {}, "pong"} : Engine::HttpAnswer{"timed out", {}, ""};
  });
  std::vector<bool> told;
  context.Get<NetworkConnectionChangedSignal>()->AddListener(nullptr,
                                                             [&](bool connected) { told.push_back(connected); });
  auto check = context.Get<NetworkCheck>();
  EXPECT_FALSE(check->HasInternetConnection()) << "nobody has answered yet";
  for (const bool now : {true, true, false, false, true}) {
    isThere = now;
    Step(400);
    EXPECT_EQ(check->HasInternetConnection(), now);
  }
  // Five looks but three changes: the repeated true and false tell nothing.
  EXPECT_EQ(told, (std::vector{true, false, true}));

  for (const bool isDevelopment : {false, true}) {
    Engine::Device::Facts().isDebugBuild = isDevelopment;
    check->SetFakeNoConnection(true);
    // Outside a debug build the fake is refused with one log line.
    EXPECT_EQ(check->HasInternetConnection(), !isDevelopment);
    EXPECT_EQ(TakeLog().size(), isDevelopment ? 0u : 1u);
  }
  EXPECT_EQ(told.size(), 3u);
}

}  // namespace Quarvel
