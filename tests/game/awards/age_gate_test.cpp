#include <gmock/gmock.h>

#include "game/awards/game_age_gate_drag_view.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

using Engine::TouchPhase;

/// The tape on the sheet that asks a new player how old she is.
class AgeGateTest : public GameFixture {
 protected:
  AgeGateTest() : GameFixture(LumoSceneID::CoverPage) {
    RezeZedi::LumoMainController::ShowPopup("GameAgeGatePopup");
    Wait(1);
    tape = world.FindFirst<GameAgeGateDragView>();
    tape->Changed.AddListener(nullptr, [this] { passed.push_back(tape->TargetAge()); });
    middle = Engine::DriveTarget::Touchable("Tape");
  }
  /// From the middle, so many pixels in each frame; upwards leads to higher numbers.
  void Fling(float pixels, int frames) {
    Touch(TouchPhase::Began, middle);
    for (int i = 1; i < frames; ++i) Move({0, pixels});
    Up();
  }

  Ref<GameAgeGateDragView> tape;
  glm::vec2 middle{0};
  /// Each with a tick.
  std::vector<int> passed;
};

TEST_F(AgeGateTest, AFlungTapePassesEveryNumber) {
  Fling(70, 5);
  const size_t byHand = passed.size();
  Wait(2);
  EXPECT_GT(passed.size(), byHand + 2);
  std::vector<int> all;
  for (int age = 1; age <= passed.back(); ++age) all.push_back(age);
  EXPECT_EQ(passed, all);
}

TEST_F(AgeGateTest, ATapBringsTheNumberUnderTheFingerWhileTheTapeRuns) {
  Fling(70, 5);
  // It is slow by now, but not at its end.
  Step(35);
  const int under = tape->TargetAge();
  TapAt(middle);
  Wait(1);
  EXPECT_EQ(tape->TargetAge(), under);
  // The next one lies below.
  TapAt(middle - glm::vec2(0, 88));
  Wait(1);
  EXPECT_EQ(tape->TargetAge(), under + 1);
}

TEST_F(AgeGateTest, ChoosesNothingBeforeTheTapeTurns) {
  Play("tap Tape\nwait 0.5\nexpect object Sheet/OkGrey\nexpect no object AgeGateOK");
  EXPECT_EQ(tape->TargetAge(), -1);
  Play("hold AgeGateDown 1\nwait 0.5\nexpect object AgeGateOK");
  EXPECT_EQ(tape->TargetAge(), 1) << "one press, one year";
  Play("tap AgeGateUp\ntap AgeGateUp\nwait 0.5");
  EXPECT_EQ(tape->TargetAge(), 99) << "above the \"--\"";
}

TEST_F(AgeGateTest, AFingerThatRestsFlingsNothing) {
  Touch(TouchPhase::Began, middle);
  for (int i = 0; i < 5; ++i) Move({0, 70});
  Wait(0.2);
  const int there = tape->TargetAge();
  Up();
  Wait(1);
  EXPECT_EQ(tape->TargetAge(), there);
}

}  // namespace
}  // namespace Game
