/*
 * Starts six waits on one component and checks which have ended after each stretch of stepped
 * frames. The clock's scale is 0 while they run, which tells waits on game time from waits on real
 * time. The ended list is emptied at each check until the last, so a check sees what ended since
 * the one before.
 */
#include <gmock/gmock.h>

#include "shell/toolkit/lumo_wait.h"
#include "tests/engine/world_fixture.h"

namespace {

using namespace RezeZedi;

using WaitTest = WorldFixture;

class Host : public Engine::Component {
  BOOST_DESCRIBE_CLASS(Host, (Engine::Component), (), (), ())
};
LUMO_CLASS(Host);

TEST_F(WaitTest, WaitsForWhatItIsToldTo) {
  auto& host = world.Create("host").Add<Host>();
  std::vector<std::string> ended;
  bool goesOn = true;
  const auto tell = [&](const char* what) { return [&ended, what] { ended.emplace_back(what); }; };
  host.StartRoutine(LumoWait::WaitForFrame(0, tell("at once")));
  host.StartRoutine(LumoWait::WaitForFrame(2, tell("two frames")));
  host.StartRoutine(LumoWait::WaitForTime(1, tell("game time")));
  host.StartRoutine(LumoWait::WaitForRealTime(1, tell("real time")));
  host.StartRoutine(LumoWait::WaitForFunc([&] { return goesOn; }, tell("condition")));
  host.StartRoutine(LumoWait::WaitForYield(LumoWait::WaitForRealTime(2, {}), tell("another routine")));
  EXPECT_THAT(std::exchange(ended, {}), testing::ElementsAre("at once"));
  world.clock.SetScale(0);
  Step(2);
  EXPECT_THAT(std::exchange(ended, {}), testing::ElementsAre("two frames"));
  // 13 steps of 0.1 are 1.3 real seconds: enough for the wait of 1, too few for the nested wait of
  // 2.
  Step(13, 0.1);
  EXPECT_THAT(std::exchange(ended, {}), testing::ElementsAre("real time"));
  goesOn = false;
  Step(10, 0.1);
  EXPECT_THAT(std::exchange(ended, {}), testing::ElementsAre("condition", "another routine"));
  world.clock.SetScale(1);
  world.Destroy(host.GetObject());
  // These two seconds would end the game time wait, had its host not been destroyed.
  Step(20, 0.1);
  EXPECT_THAT(ended, testing::IsEmpty());
}

}  // namespace
