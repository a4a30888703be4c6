/*
 * Steps a clock by given lengths and compares real, game and wall time; what really passes between
 * two frames must not change the length of a step.
 */
#include "engine/base/clock.h"

#include <thread>

namespace Engine {

TEST(Clock, TheFirstStepIsAsLongAsItSaysHoweverSlowTheMachine) {
  Clock clock;
  clock.BeginFrame();
  const auto before = clock.FrameReal();
  std::this_thread::sleep_for(std::chrono::milliseconds(20));
  const auto now = clock.RealNow();
  const auto wall = clock.Now();
  clock.StepSeconds(0.1);
  clock.BeginFrame();
  EXPECT_EQ(clock.FrameReal() - before, Clock::Length(0.1));
  // What reads the moment itself never goes back.
  EXPECT_GE(clock.RealNow(), now + Clock::Length(0.1));
  EXPECT_LT(clock.Now() - wall, std::chrono::seconds(1));
}

TEST(Clock, GameTimeIsScaledAndAHitchDoesNotJump) {
  Clock clock;
  clock.SetScale(0.5f);
  clock.StepSeconds(0.2);
  clock.BeginFrame();
  EXPECT_FLOAT_EQ(clock.Delta(), 0.1f);
  EXPECT_FLOAT_EQ(clock.RealDelta(), 0.2f);
  // Game time has reached 0.2 s * 0.5 = 0.1 s. At scale 0 five more seconds add nothing to it, but
  // the frame still counts.
  clock.SetScale(0);
  clock.StepSeconds(5);
  clock.BeginFrame();
  EXPECT_EQ(clock.Game(), Clock::Length(0.1));
  EXPECT_EQ(clock.Frame(), 2);
}

}  // namespace Engine
