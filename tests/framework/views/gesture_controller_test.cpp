/*
 * Moves one finger over a gesture controller on two platforms: on a Mac the swipe is told while
 * the finger is down, on Android when it lifts, and on both just once a press.
 */
#include "framework/views/gesture_controller.h"

#include "engine/device/device.h"
#include "engine/touch/event_system.h"
#include "engine/touch/input.h"
#include "tests/engine/world_fixture.h"

using namespace Quarvel;

namespace {

using GestureControllerTest = WorldFixture;

TEST_F(GestureControllerTest, EachPressIsOneSwipeAtMost) {
  using Engine::TouchPhase;
  Engine::ConnectTouch(world);
  // A copy, since the loop overwrites the platform and the end puts it back.
  const std::string before = Engine::Device::Facts().platform;
  const struct {
    const char* platform;
    int whileDown, afterwards;
  } rows[] = {{"Mac", 1, 1}, {"Android", 0, 1}};
  for (auto& row : rows) {
    Engine::Input::Reset();
    Engine::Device::Facts().platform = row.platform;
    auto& gestures = world.Create("Gestures").Add<GestureController>();
    gestures.dragThreshold = 20;
    int swipes = 0;
    gestures.OnSwipeEvent.AddListener(nullptr, [&] { ++swipes; });
    auto finger = [&](TouchPhase phase, float x) {
      // Fed as pointer and as touch, so the movement is there whichever of them is read.
      Engine::Input::FeedPointer({x, 0});
      Engine::Input::FeedTouch(1, phase, {x, 0});
      Step();
    };
    finger(TouchPhase::Began, 100);
    // Exactly 20 from the start, which isn't yet beyond the threshold; 130 is.
    finger(TouchPhase::Moved, 120);
    EXPECT_EQ(swipes, 0) << row.platform;
    finger(TouchPhase::Moved, 130);
    finger(TouchPhase::Moved, 160);
    EXPECT_EQ(swipes, row.whileDown) << row.platform;
    finger(TouchPhase::Ended, 160);
    EXPECT_EQ(swipes, row.afterwards) << row.platform;
    // Destroyed before swipes goes out of scope, as its listener refers to that.
    world.Destroy(gestures.GetObject());
    Step();
  }
  Engine::Device::Facts().platform = before;
}

}  // namespace
