/*
 * Checks how touches, keys and text that arrive between frames are dealt out to the frames. Events
 * are fed in any number, then BeginFrame takes as many as one frame may show and leaves the others
 * for the next. Thus a press and its release are never folded into one frame, however fast they
 * came. Input is one shared state, so every test begins by resetting it.
 */
#include "engine/touch/input.h"

#include <gtest/gtest.h>

namespace Engine {

class InputTest : public testing::Test {
 protected:
  void SetUp() override { Input::Reset(); }
  // Begins a frame and writes each touch as its id and a letter for its phase, so "1B " is finger
  // 1 going down, M a movement, S standing still, E the end and C a cancelled touch. The letters
  // have to keep the order of the phases.
  std::string NextFrame() {
    Input::BeginFrame();
    std::string seen;
    for (auto& touch : Input::Touches()) seen += std::to_string(touch.id) + "BMSEC"[int(touch.phase)] + " ";
    return seen;
  }
};

TEST_F(InputTest, EvenTheQuickestTapsAreSeenGoingDownAndComingUp) {
  for (int i = 0; i < 2; ++i) {
    Input::FeedTouch(1, TouchPhase::Began, {10, 10});
    Input::FeedTouch(1, TouchPhase::Moved, {12, 10});
    Input::FeedTouch(1, TouchPhase::Moved, {15, 10});
    Input::FeedTouch(1, TouchPhase::Ended, {16, 10});
  }
  EXPECT_EQ(NextFrame(), "1B ");
  EXPECT_EQ(NextFrame(), "1E ");
  // Both movements are folded into the frame of the end: from 10 to 16 makes 6.
  EXPECT_EQ(Input::Touches()[0].delta, glm::vec2(6, 0));
  EXPECT_EQ(NextFrame(), "1B ");
  EXPECT_TRUE(Input::WentDown());
  EXPECT_EQ(NextFrame(), "1E ");
  EXPECT_EQ(NextFrame(), "");

  // Keys are spread out like touches: down in one frame, up in the next.
  Input::FeedKey(Key::Back, true);
  Input::FeedKey(Key::Back, false);
  Input::BeginFrame();
  EXPECT_TRUE(Input::WentDown(Key::Back) && !Input::WentUp(Key::Back));
  Input::BeginFrame();
  EXPECT_TRUE(Input::WentUp(Key::Back));
}

TEST_F(InputTest, KeepsTheOrderInWhichWasTyped) {
  Input::FeedText("Mia");
  for (const bool isDown : {true, false, true, false}) Input::FeedKey(Key::Backspace, isDown);
  Input::FeedText("o");
  Input::FeedKey(Key::Enter, true);
  Input::FeedText("!");
  Input::BeginFrame();
  // Backspace and Enter stand among the text as \b and \n, each where it was pressed. Releases add
  // nothing.
  EXPECT_EQ(Input::Typed(), "Mia\b\bo\n!");
  Input::BeginFrame();
  EXPECT_EQ(Input::Typed(), "");
}

TEST_F(InputTest, AlsoASlowFrameShowsWhichWayAFingerSetsOut) {
  Input::FeedTouch(1, TouchPhase::Began, {10, 10});
  Input::BeginFrame();
  // The step to 4 is just 6 from the start and is passed over. At -8 the finger is 18 away, and
  // the frame stops there to show the direction; the remaining steps are folded into the frame
  // after.
  for (const glm::vec2 at : {glm::vec2(4, 10), glm::vec2(-8, 10), glm::vec2(-90, 300), glm::vec2(-90, 400)})
    Input::FeedTouch(1, TouchPhase::Moved, at);
  Input::BeginFrame();
  EXPECT_EQ(Input::Touches()[0].position, glm::vec2(-8, 10));
  Input::BeginFrame();
  EXPECT_EQ(Input::Touches()[0].position, glm::vec2(-90, 400));
}

TEST_F(InputTest, TakesOneFingerUnlessToldOtherwise) {
  Input::multiTouch = false;
  Input::FeedTouch(1, TouchPhase::Began, {0, 0});
  Input::FeedTouch(2, TouchPhase::Began, {0, 0});
  EXPECT_EQ(NextFrame(), "1B ");
  Input::multiTouch = true;
  // Finger 2 was turned away when it went down, so its end is not shown either, though several
  // fingers count by now.
  Input::FeedTouch(2, TouchPhase::Ended, {0, 0});
  Input::FeedTouch(3, TouchPhase::Began, {0, 0});
  EXPECT_EQ(NextFrame(), "1S 3B ");
}

TEST_F(InputTest, WhereOneFingerCountsTheLiftedOneHasItsFrameToItself) {
  Input::multiTouch = false;
  Input::FeedTouch(1, TouchPhase::Began, {0, 0});
  EXPECT_EQ(NextFrame(), "1B ");
  // Finger 2 goes down before the next frame begins, but has to wait until finger 1 has been shown
  // coming up.
  Input::FeedTouch(1, TouchPhase::Ended, {0, 0});
  Input::FeedTouch(2, TouchPhase::Began, {90, 0});
  Input::FeedTouch(2, TouchPhase::Ended, {90, 0});
  for (const char* seen : {"1E ", "2B ", "2E ", ""}) EXPECT_EQ(NextFrame(), seen);
  // Also when a long frame brings all of it at once.
  for (int id : {1, 2})
    for (auto phase : {TouchPhase::Began, TouchPhase::Ended}) Input::FeedTouch(id, phase, {0, 0});
  for (const char* seen : {"1B ", "1E ", "2B ", "2E ", ""}) EXPECT_EQ(NextFrame(), seen);
}

}  // namespace Engine
