/*
 * Runs tweens on one object in steps of a tenth of a second and compares where it stands with
 * values worked out by hand. Most of them use a linear ease, so that the expected place is simply
 * the share of the time that has passed. Besides the movement itself the tests fix the order
 * around it: when the start is read, when the end is told and what a waiting routine sees. The
 * last test needs no world and looks at the ease curves alone.
 */
#include "engine/tween/tweens.h"

#include "tests/engine/world_fixture.h"

namespace {

using namespace Engine;

/// Waits as long as a tween lasts, then for a tween.
class Waiter : public Component {
 public:
  // The first wait is as long as the tween it is tested against, so both are due in the same frame
  // and the notes show which came first.
  Routine Run() {
    co_yield Seconds(0.4);
    heard += "waited ";
    co_yield Tweens::Scale(GetObject(), 2, 0.1f);
    heard += "scaled ";
  }
  std::string heard;
};

class TweenTest : public WorldFixture {
 protected:
  void SetUp() override {
    Step();
    object = &world.Create("Coin");
  }
  float X() const { return object->LocalPosition().x; }
  Object* object = nullptr;
  int ends = 0;
};

TEST_F(TweenTest, ArrivesInTheFrameAtItsEndBeforeAWaitOfTheSameLength) {
  auto& waiter = world.Create("Waiter").Add<Waiter>();
  waiter.StartRoutine(waiter.Run());
  // Begun after the routine, yet its end is told before the routine goes on.
  Tweens::Move(*object, {10, 0, 0}, 0.4f).Ease(Ease::Linear).OnEnd([&] { waiter.heard += "landed "; });
  Step(2, 0.1);
  EXPECT_NEAR(X(), 5, 1e-4);
  Step(2, 0.1);
  // Compared exactly: the last step sets the target itself, without an error left over from adding
  // up the time.
  EXPECT_EQ(X(), 10);
  EXPECT_EQ(waiter.heard, "landed waited ");
  Step(1, 0.1);
  EXPECT_EQ(waiter.heard, "landed waited scaled ");
}

TEST_F(TweenTest, GoesBackAndForthInLegs) {
  struct {
    const char* name;
    int legs;
    std::vector<float> at;
  } cases[] = {{"there and back", 2, {5, 10, 5, 0, 0}}, {"three legs", 3, {5, 10, 5, 0, 5, 10, 10}}};
  for (auto& one : cases) {
    object->SetLocalPosition({0, 0, 0});
    ends = 0;
    // 0.2 is the time of one leg, not of the whole. Two legs end back at 0 after 0.4, three end at
    // 10 after 0.6, and the end is told once, after the last.
    Tweens::MoveLocal(*object, Axis::X, 10, 0.2f).Ease(Ease::Linear).PingPong(one.legs).OnEnd([&] { ++ends; });
    for (float x : one.at) {
      Step(1, 0.1);
      EXPECT_NEAR(X(), x, 1e-4) << one.name;
    }
    EXPECT_EQ(ends, 1);
  }
}

TEST_F(TweenTest, WaitsForItsDelayAndBeginsWhereTheTargetStandsThen) {
  Tweens::MoveLocal(*object, {10, 0, 0}, 0.2f).Ease(Ease::Linear).Delay(0.1f);
  // Moved after the tween was made but before its delay is over. The start is read then, so
  // halfway lies at 7, between 4 and 10, and not at 5.
  object->SetLocalPosition({4, 0, 0});
  Step(1, 0.1);
  EXPECT_EQ(X(), 4);
  Step(1, 0.1);
  EXPECT_NEAR(X(), 7, 1e-4);
}

TEST_F(TweenTest, StandsWhereItIsToldToBeginBeforeTheNextPicture) {
  for (const float delay : {0.0f, 0.2f}) {
    object->SetLocalPosition({10, 0, 0});
    Tweens::MoveLocal(*object, Axis::X, 10, 0.2f).From(2).Delay(delay).Ease(Ease::Linear);
    // No step has run yet: From places the object at once, even when a delay follows, so it is
    // never drawn at 10 first.
    EXPECT_EQ(X(), 2);
    if (delay > 0) Step(1, 0.1);
    EXPECT_EQ(X(), 2);
    // With the delay, one of its two tenths is over by now. Two more steps end it and go halfway
    // from 2 to 10, which is 6.
    Step(delay > 0 ? 2 : 1, 0.1);
    EXPECT_NEAR(X(), 6, 1e-4);
    Step(1, 0.1);
    EXPECT_EQ(X(), 10);
  }
}

TEST_F(TweenTest, StopsWithoutItsEnd) {
  // Three ways to cancel and the loss of the target follow; none of them may call the end.
  auto start = [&] { return Tweens::MoveLocal(*object, {10, 0, 0}, 0.2f).OnEnd([&] { ++ends; }); };
  Tweens::Cancel(start().Id());
  start().Cancel();
  start();
  EXPECT_TRUE(Tweens::HasRunning(*object));
  Tweens::CancelAll(*object);
  EXPECT_FALSE(Tweens::HasRunning(*object));
  auto orphan = start();
  world.Destroy(*object);
  Step(5, 0.1);
  EXPECT_EQ(ends, 0);
  // A tween whose object is gone counts as done, or a routine that yielded it would never go on.
  EXPECT_TRUE(orphan->IsDone()) << "who waits for it goes on";
}

TEST_F(TweenTest, PausesAndRunsInRealTimeWhenTold) {
  auto scaled = Tweens::MoveLocal(*object, Axis::X, 10, 0.4f).Ease(Ease::Linear);
  Tweens::MoveLocal(*object, Axis::Y, 10, 0.4f).Ease(Ease::Linear).Unscaled();
  // With the clock at 0 just the unscaled tween goes on: 0.2 of 0.4 brings y to 5.
  world.clock.SetScale(0);
  Step(2, 0.1);
  EXPECT_EQ(X(), 0);
  EXPECT_NEAR(object->LocalPosition().y, 5, 1e-4);
  world.clock.SetScale(1);
  // The three steps while paused don't count. One step after it makes a quarter of the time, so x
  // is 2.5.
  scaled.Pause();
  Step(3, 0.1);
  scaled.Resume();
  Step(1, 0.1);
  EXPECT_NEAR(X(), 2.5, 1e-4);
}

TEST_F(TweenTest, TurnsTheShorterWayAndPastARightAngle) {
  object->SetLocalAngles({0, 0, 350});
  Tweens::RotateLocal(*object, {0, 0, 10}, 0.2f).Ease(Ease::Linear);
  Step(1, 0.1);
  // From 350 to 10 is 20 degrees through 0, so halfway the object stands straight. The long way
  // round would have it upside down here, with -1.
  EXPECT_NEAR(object->Right().x, 1, 1e-3);
  Step(1, 0.1);

  object->SetLocalAngles({0, 0, 0});
  Tweens::RotateLocal(*object, Axis::X, 170, 0.5f).Ease(Ease::Linear);
  Step(5, 0.1);
  const float angle = glm::radians(170.0f);
  // Checks the direction instead of the angles, since beyond 90 degrees around x the same rotation
  // can be written with other angles.
  EXPECT_NEAR(object->Forward().y, -std::sin(angle), 1e-3);
  EXPECT_NEAR(object->Forward().z, std::cos(angle), 1e-3);

  object->SetLocalAngles({0, 0, 0});
  // 90 is where the turn ends, not what is added to 45: Right then points straight up.
  Tweens::Turn(*object, {0, 0, 1}, 90, 0.1f).From(45);
  Step(1, 0.1);
  EXPECT_NEAR(object->Right().y, 1, 1e-3);
}

TEST_F(TweenTest, FollowsPathsAndCurves) {
  // The path is 10 + 30 = 40 long and is travelled at an even pace, so a quarter of the time
  // reaches the corner at x = 10.
  Tweens::MoveAlong(*object, {{0, 0, 0}, {10, 0, 0}, {10, 30, 0}}, 0.4f).Ease(Ease::Linear);
  Step(1, 0.1);
  EXPECT_NEAR(X(), 10, 1e-3);
  Step(3, 0.1);
  EXPECT_NEAR(object->LocalPosition().y, 30, 1e-3);
  // Four points in an array are a Bézier curve with its two handles in the middle. Halfway y is (3
  // * 8 + 3 * 8) / 8 = 6 and x is (3 * 8 + 8) / 8 = 4.
  Tweens::MoveAlong(*object, std::array<glm::vec3, 4>{glm::vec3(0), {0, 8, 0}, {8, 8, 0}, {8, 0, 0}}, 0.2f)
      .Ease(Ease::Linear);
  Step(1, 0.1);
  EXPECT_NEAR(X(), 4, 1e-3);
  EXPECT_NEAR(object->LocalPosition().y, 6, 1e-3);
}

TEST(EaseTest, EveryCurveBeginsAtItsBeginningAndEndsAtItsEnd) {
  // Goes through the curves by number, so one that is added after InOutElastic would not be
  // reached.
  for (int i = 0; i <= static_cast<int>(Ease::InOutElastic); ++i) {
    EXPECT_NEAR(Curve(static_cast<Ease>(i), 0.0001f), 0, 0.01f) << i;
    EXPECT_NEAR(Curve(static_cast<Ease>(i), 0.9999f), 1, 0.01f) << i;
  }
}

}  // namespace
