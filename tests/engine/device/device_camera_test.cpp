/*
 * Checks that a device camera shows new pictures only while it plays and the world's time goes on,
 * and that an unknown name opens nothing but leaves a log line.
 */
#include "engine/device/device_camera.h"

#include "tests/engine/world_fixture.h"

namespace Engine {
namespace {

using DeviceCameraTest = WorldFixture;

TEST_F(DeviceCameraTest, TakesPicturesWhileItIsLookedAt) {
  const auto live = DeviceCamera::Open(DeviceCamera::All()[0].name, 1366, 1366, 24);
  ASSERT_TRUE(live);
  const auto atOnce = live->Pixels();
  EXPECT_NE(atOnce, std::vector<glm::u8vec4>(atOnce.size())) << "her photo may come before the first frame";
  live->Play();
  // Pixels come last, since the frame has to pass and be uploaded before they can show it.
  auto look = [&](double seconds) {
    world.StepFrame(seconds);
    live->Upload();
    return live->Pixels();
  };
  const auto first = look(0.1);
  EXPECT_NE(first, std::vector<glm::u8vec4>(first.size()));
  EXPECT_EQ(look(0.01), first) << "too early for the next";
  EXPECT_NE(look(0.5), first);
  live->Pause();
  const auto last = live->Pixels();
  // Time passes and Upload still runs, but a paused camera keeps its last picture.
  EXPECT_EQ(look(0.5), last);
  EXPECT_FALSE(DeviceCamera::Open("nowhere", 64, 64, 24));
  EXPECT_EQ(TakeLog().size(), 1u);
}

}  // namespace
}  // namespace Engine
