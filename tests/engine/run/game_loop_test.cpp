#include "engine/run/game_loop.h"

#include <thread>

#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/files/content_files.h"
#include "engine/run/random_touches.h"
#include "tests/engine/world_fixture.h"

namespace Engine {
namespace {

TEST(GameLoopTest, ANewSceneIsDrawnLittleByLittleWhileSomebodyWatches) {
  constexpr const char* content = TESTS_FOLDER "/engine/run/content";
  LogWatch log;
  GameLoop loop({.window = false, .content = "", .data = ""});
  ContentFiles::Mount(content);
  const auto watch = [&] {
    loop.Step(1.0 / 60, true);
    DrawCameras();
    return Screen::Get().Read()->Pixel(100, 100);
  };
  const glm::vec4 empty(0, 1, 0, 1);
  loop.GetWorld().scenes.Load("First");
  EXPECT_NE(watch(), empty);

  // Its picture takes longer than a frame.
  loop.GetWorld().scenes.Load("Second");
  auto seen = empty;
  while (loop.GetWorld().scenes.Active().name != "Second") seen = watch();
  EXPECT_EQ(seen, empty);
  for (int frames = 0; seen == empty && frames < 5000; ++frames) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    seen = watch();
  }
  EXPECT_EQ(watch(), loop.TakePicture()->Pixel(100, 100));
  ContentFiles::Unmount(content);
}

TEST(RandomTouchesTest, TellOfASceneThatNothingLeadsOutOf) {
  GameLoop loop({.window = false, .content = "", .data = ""});
  ContentFiles::Mount(TESTS_FOLDER "/engine/run/content");
  RandomTouches touches(1);
  loop.GetWorld().scenes.Load("First");
  touches.Step(loop);
  loop.GetWorld().scenes.Load("Second");
  while (touches.Seconds() < 150) touches.Step(loop);
  EXPECT_EQ(touches.DeadEnd(), "");
  while (touches.Seconds() < 200) touches.Step(loop);
  EXPECT_EQ(touches.DeadEnd(), "Second");
  ContentFiles::Unmount(TESTS_FOLDER "/engine/run/content");
}

}  // namespace
}  // namespace Engine
