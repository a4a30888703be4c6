/*
 * Runs the loading screen in a windowless game loop and reads what it shows from the parts of its
 * bar. One test sets the bar directly and compares fill, words and places; the other plays the
 * transition in and then out on the same screen, so the second half goes on from where the first
 * left the bar.
 */
#include "engine/content/resources.h"
#include "engine/files/content_files.h"
#include "engine/run/game_loop.h"
#include "shell/scenes/transitions/game_scene_transiotion.h"
#include "tests/engine/world_fixture.h"

namespace {

class LoadingTest : public testing::Test {
 protected:
  LoadingTest() {
    // Mounted before Load, which has to find the "Loading" object in this folder.
    Engine::ContentFiles::Mount(content, "", true);
    screen = &loop.GetWorld().Instantiate(*Engine::Resources::Load<Engine::Object>("Loading"));
    bar = screen->GetInChildren<GameLoadingBar>();
  }
  ~LoadingTest() override { Engine::ContentFiles::Unmount(content); }

  float Fill() const { return bar->GetObject().Find("Fill")->Get<Engine::Image>()->fill; }
  std::string Words() const { return bar->GetObject().Find("Percent")->Get<Engine::Text>()->words; }
  float PlaceOf(std::string_view part) const { return bar->GetObject().Find(part)->LocalPosition().x; }
  // Starts the routine on the transition itself and steps 65 frames, whether or not it has ended
  // by then.
  void Play(Routine routine) {
    screen->Get<GameSceneTransiotion>()->StartRoutine(std::move(routine));
    for (int frame = 0; frame < 65; ++frame) loop.Step();
  }

  static constexpr const char* content = TESTS_FOLDER "/shell/content";
  LogWatch log;
  Engine::GameLoop loop{{.window = false, .content = "", .data = ""}};
  Engine::Object* screen;
  GameLoadingBar* bar;
};

TEST_F(LoadingTest, TheSewingMachineRunsWithTheBar) {
  struct {
    float value, words, runner;
    // The words stand at 250 * (value - 1) and the runner at 500 * value - 250, so 0.5 gives -125
    // and 0. The percentage is cut, not rounded: 0.999 still reads 99%.
    const char* percent;
  } const rows[]{{0, -250, -250, "0%"}, {0.5f, -125, 0, "50%"}, {0.999f, -0.25f, 249.5f, "99%"}, {1, 0, 250, "100%"}};
  for (auto& row : rows) {
    bar->Show(row.value);
    EXPECT_EQ(Fill(), row.value);
    EXPECT_EQ(Words(), row.percent);
    EXPECT_NEAR(PlaceOf("Percent"), row.words, 0.01f);
    EXPECT_NEAR(PlaceOf("Runner"), row.runner, 0.01f);
  }
}

TEST_F(LoadingTest, AChangeOfSceneFillsTheBarOnce) {
  auto& transition = *screen->Get<GameSceneTransiotion>();
  Play(transition.TransitionInAsync());
  const float halfWay = Fill();
  EXPECT_GE(halfWay, 0.4f);
  EXPECT_LE(halfWay, 0.9f);
  EXPECT_EQ(screen->Get<Engine::CanvasGroup>()->alpha, 1);
  Play(transition.TransitionOutAsync());
  EXPECT_EQ(Words(), "100%");
  EXPECT_EQ(screen->Get<Engine::CanvasGroup>()->alpha, 0);
}

}  // namespace
