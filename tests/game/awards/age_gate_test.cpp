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
  /// From the middle, so many pixels in each frame; downwards leads to higher numbers.
  void Fling(float pixels, int frames) {
    Touch(TouchPhase::Began, middle);
    for (int i = 1; i < frames; ++i) Move({0, -pixels});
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
  for (int age = 16; age <= passed.back(); ++age) all.push_back(age);
  EXPECT_EQ(passed, all);
}

TEST_F(AgeGateTest, AThumbsFlickLeadsToAGrownUp) {
  struct Flick {
    std::vector<float> pixels;
    int stillFrames;
  };
  // Each 200 pixels: an even one, one that gathers speed, one that rests for two frames, one in three long frames,
  // one after the finger has lain still.
  for (const auto& [pixels, stillFrames] : {Flick{{28, 29, 29, 28, 29, 29, 28}, 0}, {{5, 13, 24, 34, 40, 42, 42}, 0},
                                            {{28, 29, 29, 28, 29, 29, 28}, 2}, {{0, 66, 0, 0, 67, 0, 67}, 1},
                                            {{40, 40, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 30, 30, 30, 30}, 0}}) {
    passed.clear();
    Touch(TouchPhase::Began, middle);
    for (float way : pixels) Move({0, -way});
    Step(stillFrames);
    Up();
    Wait(3.5);
    const int there = tape->TargetAge();
    EXPECT_THAT(passed.size(), testing::AllOf(testing::Ge(15), testing::Le(25)));
    Wait(1);
    EXPECT_EQ(tape->TargetAge(), there);
  }
}

TEST_F(AgeGateTest, ATapBringsTheNumberUnderTheFingerWhileTheTapeRuns) {
  Fling(70, 5);
  // It is slow by now, but not at its end.
  Step(15);
  const int under = tape->TargetAge();
  TapAt(middle);
  Wait(1);
  EXPECT_EQ(tape->TargetAge(), under);
  // The next one lies above.
  TapAt(middle + glm::vec2(0, 88));
  Wait(1);
  EXPECT_EQ(tape->TargetAge(), under + 1);
}

TEST_F(AgeGateTest, NothingIsChosenUntilTheTapeIsTouched) {
  EXPECT_EQ(tape->TargetAge(), -1);
  TapAt(middle);
  Wait(0.5);
  EXPECT_EQ(tape->TargetAge(), 15);
  Play("tap AgeGateUp\nwait 0.5");
  EXPECT_EQ(tape->TargetAge(), 16);
}

TEST_F(AgeGateTest, AHeldArrowRunsOnFasterAndFaster) {
  Play("hold AgeGateUp 1.4\nwait 0.5");
  const int slow = tape->TargetAge();
  Play("hold AgeGateUp 2.4\nwait 0.5");
  EXPECT_GT(tape->TargetAge() - slow, 2 * (slow - 15));
  const int there = tape->TargetAge();
  Play("tap AgeGateDown\nwait 0.5");
  EXPECT_EQ(tape->TargetAge(), there - 1);
}

}  // namespace
}  // namespace Game
