/*
 * Steps the running game and checks what its controller keeps: the count of sessions, the minutes
 * played, the clock's speed across pauses and the drag threshold in pixels.
 */
#include "engine/device/device.h"
#include "engine/touch/event_system.h"
#include "shell/scenes/scene_signals.h"
#include "shell/state/lumo_global_record_model.h"
#include "tests/shell/shell_fixture.h"

namespace {

using namespace RezeZedi;

using MainControllerTest = ShellFixture;

TEST_F(MainControllerTest, CountsStartsAndTheMinutesThatWerePlayed) {
  auto record = Get<LumoGlobalRecordModel>();
  EXPECT_EQ(record->SessionNumber(), 1);
  const auto play = [&](int seconds) {
    for (int i = 0; i < seconds; ++i) loop.Step(1);
  };
  // 121 seconds count as 2 whole minutes; the 120 after the pause add nothing.
  play(121);
  EXPECT_EQ(record->GameDuration(), 2);
  controller->PauseGame();
  play(120);
  EXPECT_EQ(record->GameDuration(), 2);
}

TEST_F(MainControllerTest, ComesBackToTheSpeedBeforeTheFirstPause) {
  world.clock.SetScale(0.5f);
  controller->PauseGame();
  // The second pause finds a scale of 0 and must not remember it as the speed to return to.
  controller->PauseGame();
  EXPECT_EQ(world.clock.Scale(), 0);
  controller->ResumeGame();
  EXPECT_EQ(world.clock.Scale(), 0.5f);
}

TEST_F(MainControllerTest, ADragBeginsAfterHalfACentimetre) {
  const float before = Engine::Device::Facts().dpi;
  // Half a centimetre at 320 dpi is 320 * 0.5 / 2.54 = 62.99, cut to 62. A dpi of 0 is treated
  // like 160, which gives 31.
  for (auto [dpi, pixels] : {std::pair(0, 31), std::pair(160, 31), std::pair(320, 62)}) {
    Engine::Device::Facts().dpi = static_cast<float>(dpi);
    Get<LumoSceneLoadingFinishSignal>()->Dispatch();
    EXPECT_EQ(Engine::EventSystem::Current()->dragThreshold, pixels);
  }
  Engine::Device::Facts().dpi = before;
}

}  // namespace
