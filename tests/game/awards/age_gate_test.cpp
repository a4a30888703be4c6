#include <gmock/gmock.h>

#include "engine/run/drive_target.h"
#include "game/awards/game_age_gate_drag_view.h"
#include "shell/control/lumo_main_controller.h"
#include "tests/shell/loop_fixture.h"

namespace Game {
namespace {

using Engine::Input;
using Engine::TouchPhase;

/// The tape on the sheet that asks a new player how old she is.
class AgeGateTest : public LoopFixture {
 protected:
  AgeGateTest() {
    world.scenes.Load("Boot");
    Wait(6);
    RezeZedi::LumoMainController::ShowPopup("GameAgeGatePopup");
    Wait(1);
    tape = world.FindFirst<GameAgeGateDragView>();
    tape->Changed.AddListener(nullptr, [this] { passed.push_back(tape->TargetAge()); });
    middle = Engine::DriveTarget::Touchable("Tape");
  }
  /// From the middle, so many pixels in each frame; upwards leads to higher numbers.
  void Fling(float pixels, int frames) {
    for (int i = 0; i < frames; ++i) {
      Input::FeedTouch(1, i ? TouchPhase::Moved : TouchPhase::Began, middle + glm::vec2(0, pixels * i));
      Step();
    }
    Input::FeedTouch(1, TouchPhase::Ended, middle + glm::vec2(0, pixels * (frames - 1)));
    Step();
  }
  void Tap(const glm::vec2& place) {
    Input::FeedTouch(1, TouchPhase::Began, place);
    Input::FeedTouch(1, TouchPhase::Ended, place);
    Step();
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
  Step(15);
  const int under = tape->TargetAge();
  Tap(middle);
  Wait(1);
  EXPECT_EQ(tape->TargetAge(), under);
  // The next one lies below.
  Tap(middle - glm::vec2(0, 88));
  Wait(1);
  EXPECT_EQ(tape->TargetAge(), under + 1);
}

}  // namespace
}  // namespace Game
