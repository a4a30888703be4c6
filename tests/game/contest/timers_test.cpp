/*
 * Tests the Countdown sheet: its text, the ring that fills and empties, and the frame that turns.
 * The sheet hides itself when no timer runs, so each test starts DailyGift before it activates the
 * sheet.
 */
#include <gmock/gmock.h>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/contest/timer_frame_rotate.h"
#include "game/social/gld_control.h"
#include "game/social/gld_timer_unit.h"
#include "tests/shell/cover_fixture.h"

namespace Game {
namespace {

class TimersTest : public CoverFixture {
 protected:
  TimersTest() : CoverFixture("Countdown") {}

  GLD::GLDTimerUnit& timers = RezeZedi::LumoRoot::GetInstance<GLD::GLDControl>()->TimerUnit();
};

TEST_F(TimersTest, OneThatRunsIsCountedDownAndThenGoes) {
  EXPECT_FALSE(timers.StartTimer(GLD::GLDTimerID::ContestStageVIP)) << "no stage takes time yet";
  EXPECT_FALSE(sheet->IsActive()) << "nothing runs yet";
  timers.StartTimer(GLD::GLDTimerID::DailyGift);
  sheet->SetActive(true);
  Wait(1.9);
  // After 1.9 seconds the remaining time is just under 24 hours, and the minutes are rounded down.
  EXPECT_EQ(Get<Engine::Text>("Words").words, "23h 59min");
  auto& ring = Get<Engine::Image>("Ring");
  EXPECT_GT(ring.fill, 0.9f);
  EXPECT_FALSE(ring.fillsBackwards);
  Wait(2);
  EXPECT_LT(ring.fill, 0.1f) << "it empties the other way round";
  EXPECT_TRUE(ring.fillsBackwards);

  timers.ReachTargetNow(GLD::GLDTimerID::DailyGift);
  Step();
  EXPECT_FALSE(sheet->IsActive());
}

TEST_F(TimersTest, AFrameTurnsByQuarters) {
  timers.StartTimer(GLD::GLDTimerID::DailyGift);
  sheet->SetActive(true);
  auto& frame = *sheet->Get<TimerFrameRotate>();
  const auto& ring = *sheet->Find("Ring");
  for (float angle : {270, 180, 90, 0, 270}) {
    Wait(0.81);
    // Brings the angle into 0 to 360: a quarter turn backwards from 0 is -90, and -90 + 360 gives
    // 270.
    EXPECT_NEAR(std::fmod(ring.LocalAngles().z + 360, 360), angle, 1);
  }
  frame.StopRotate();
  EXPECT_FALSE(frame.isRotating());
  Wait(1);
  EXPECT_NEAR(std::fmod(ring.LocalAngles().z + 360, 360), 270, 1);
}

}  // namespace
}  // namespace Game
