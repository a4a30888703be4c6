/*
 * Plays a splash screen of two plain pictures and reads the drawn screen to learn which one is up.
 * The fixture writes the pictures and a fade material to a temporary folder that is mounted as
 * content. Start writes a scene around them, gives the splash one timed task and sets it going.
 * Each test then waits and compares Shown and isDone with what the clock calls for.
 */
#include "framework/scenes/splash_screen.h"

#include "engine/draw/screen.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "tests/engine/loop_fixture.h"

namespace Quarvel {
namespace {

/// Red for half a second, then blue for a second.
class SplashScreenTest : public LoopFixture {
 protected:
  // folder is declared further down, yet it is set before this body runs, as member initialisers
  // come first.
  SplashScreenTest() {
    Engine::Files::MakeFolder(folder);
    Engine::ContentFiles::Mount(folder, "", true);
    for (const std::string colour : {"red", "blue"})
      Engine::Files::Write(folder + "/art/" + colour + ".svg",
                           R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 900 500">)"
                           R"(<rect width="900" height="500" fill=")" +
                               colour + R"("/></svg>)");
    Engine::Files::Write(folder + "/materials/Fade.json", R"({"shader": "CrossFade"})");
  }
  ~SplashScreenTest() override {
    // Unmounted before it is deleted, so that no content is looked up in a folder that has gone.
    Engine::ContentFiles::Unmount(folder);
    Engine::Files::Delete(folder);
  }
  // The text in how lands behind the segments, inside the SplashScreen object, so it has to be
  // blank or begin with a comma. autoStart is off so that the task and the listener are in place
  // before ManualStart. isDone is cleared because a test may call this twice.
  void Start(const std::string& how, double seconds) {
    Engine::Files::Write(
        folder + "/scenes/First.json",
        R"({"children": [{"SplashScreen": {"autoStart": false, "segments": [{"sprite": "red", "delay": 0.5}, )"
        R"({"sprite": "blue", "delay": 1}])" +
            how + "}}]}");
    world.scenes.Load("First");
    Step();
    auto& splash = *world.FindFirst<SplashScreen>();
    const auto sew = [seconds]() -> Routine { co_yield Engine::Seconds(seconds); };
    splash.Enqueue({sew, "sewing"});
    isDone = false;
    splash.Done.AddListener(nullptr, [this] { isDone = true; });
    splash.ManualStart();
  }
  /// Red and blue near the upper edge, from 0 to 1.
  glm::vec2 Shown() {
    Engine::DrawCameras();
    const auto picture = Engine::Screen::Get().Read();
    const auto pixel = picture->Pixel(picture->Width() / 2, picture->Height() - 3);
    return {pixel.r, pixel.b};
  }

  const std::string folder = Engine::Folders::Temporary() + "/splash";
  bool isDone = false;
};

TEST_F(SplashScreenTest, TheLastPictureStaysOrTheFirstOneFollows) {
  // Red ends at 0.5 and blue at 1.5, so at 1.7 a cyclic splash is back at red while the other
  // keeps blue. The task of 1.9 holds Done back until after that.
  for (const auto& [how, last] : {std::pair("", glm::vec2(0, 1)), {R"(, "cyclic": true)", glm::vec2(1, 0)}}) {
    Start(how, 1.9);
    Wait(0.4);
    EXPECT_EQ(Shown(), glm::vec2(1, 0));
    Wait(0.4);
    EXPECT_EQ(Shown(), glm::vec2(0, 1));
    Wait(0.9);
    EXPECT_EQ(Shown(), last);
    EXPECT_FALSE(isDone);
    Wait(2);
    EXPECT_TRUE(isDone);
  }
}

TEST_F(SplashScreenTest, GoesOnWhenItIsSwitchedOnAgain) {
  Start("", 1.5);
  Wait(0.7);
  auto& splash = world.FindFirst<SplashScreen>()->GetObject();
  splash.SetActive(false);
  Wait(0.2);
  splash.SetActive(true);
  Wait(1);
  // The splash has been on for 1.7 seconds, more than the task's 1.5, but the task started over
  // after the pause and is only 1 second in.
  EXPECT_EQ(Shown(), glm::vec2(0, 1));
  EXPECT_FALSE(isDone) << "its task began anew";
  Wait(2);
  EXPECT_TRUE(isDone);
}

TEST_F(SplashScreenTest, OnePictureFadesToTheNext) {
  Start(R"(, "transition": {"effect": "Fade", "duration": 1})", 3);
  Wait(0.9);
  EXPECT_EQ(Shown(), glm::vec2(1, 0)) << "it stays as long as a change lasts";
  // Red lasts 1 second here instead of 0.5 and then fades for 1, so 1.55 is about the middle.
  Wait(0.65);
  EXPECT_NEAR(Shown().r, 0.5f, 0.1f);
  // g is the second part of the vector, which holds blue.
  EXPECT_NEAR(Shown().g, 0.5f, 0.1f);
  Wait(0.6);
  EXPECT_EQ(Shown(), glm::vec2(0, 1));
}

}  // namespace
}  // namespace Quarvel
