/*
 * Runs whole game loops without a window and checks what they do around the frames: bringing in a
 * scene, answering window events and being driven by random touches. Tests that need scenes mount
 * a small content folder and unmount it at the end. Window events go through SDL's own queue, with
 * a quit behind them so that Run comes back.
 */
#include "engine/run/game_loop.h"

#include <SDL.h>
#include <gmock/gmock.h>

#include <thread>

#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/files/content_files.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/files/preferences.h"
#include "engine/run/random_touches.h"
#include "engine/touch/input.h"
#include "tests/engine/world_fixture.h"

namespace Engine {
namespace {

TEST(GameLoopTest, ANewSceneIsDrawnLittleByLittleWhileSomebodyWatches) {
  constexpr const char* content = TESTS_FOLDER "/engine/run/content";
  LogWatch log;
  GameLoop loop({.window = false, .content = "", .data = ""});
  ContentFiles::Mount(content);
  // One frame, drawn and read back at a single pixel, which is enough to tell whether the picture
  // is there.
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
  // The scene is already active in this frame, but its picture isn't in yet.
  EXPECT_EQ(seen, empty);
  // Waits for the picture with a millisecond between frames, and gives up after 5000 of them
  // rather than hang.
  for (int frames = 0; seen == empty && frames < 5000; ++frames) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    seen = watch();
  }
  EXPECT_EQ(watch(), loop.TakePicture()->Pixel(100, 100));
  ContentFiles::Unmount(content);
}

/// Something happens to the window, and then it is closed.
void Meet(GameLoop& loop, SDL_WindowEventID what) {
  for (const auto type : {SDL_WINDOWEVENT, SDL_QUIT}) {
    SDL_Event event{};
    event.type = type;
    event.window.event = what;
    SDL_PushEvent(&event);
  }
  // Both events are queued by now. Without the quit, Run would go on waiting for one.
  loop.Run();
}

// Notes something down when paused but doesn't save it, so that the file can only come from the
// engine.
class Notebook : public Component {
 public:
  void OnPause(bool paused) override { Preferences::Set("is paused", paused); }

  BOOST_DESCRIBE_CLASS(Notebook, (Component), (), (), ())
};
LUMO_CLASS(Notebook);

TEST(GameLoopTest, KeepsWhatIsNotedDownWhenItIsPutAway) {
  GameLoop loop({.window = false, .content = "", .data = ""});
  loop.GetWorld().Create("notebook").Add<Notebook>();
  Meet(loop, SDL_WINDOWEVENT_MINIMIZED);
  EXPECT_THAT(Files::Read(Folders::Persistent() + "/preferences.json").value_or(""), testing::HasSubstr("is paused"));
}

TEST(GameLoopTest, LetsGoOfEverythingWhenAnotherWindowComesToTheFrontOrItsSizeChanges) {
  for (const auto event : {SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_SIZE_CHANGED}) {
    GameLoop loop({.window = false, .content = "", .data = ""});
    Input::FeedTouch(1, TouchPhase::Began, {10, 10});
    // The touch has to be taken in by a frame first, so that there is one to cancel.
    loop.Step();
    Meet(loop, event);
    EXPECT_EQ(Input::Find(1)->phase, TouchPhase::Cancelled) << event;
  }
}

TEST(RandomTouchesTest, TellOfASceneThatNothingLeadsOutOf) {
  GameLoop loop({.window = false, .content = "", .data = ""});
  ContentFiles::Mount(TESTS_FOLDER "/engine/run/content");
  RandomTouches touches(1);
  loop.GetWorld().scenes.Load("First");
  touches.Step(loop);
  loop.GetWorld().scenes.Load("Second");
  while (touches.Seconds() < 200) touches.Step(loop);
  // A scene isn't called a dead end too soon: after 200 seconds there is no word of it, by 260 it
  // is named.
  EXPECT_EQ(touches.DeadEnd(), "");
  while (touches.Seconds() < 260) touches.Step(loop);
  EXPECT_EQ(touches.DeadEnd(), "Second");
  ContentFiles::Unmount(TESTS_FOLDER "/engine/run/content");
}

}  // namespace
}  // namespace Engine
