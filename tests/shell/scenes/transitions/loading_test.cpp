/*
 * Drives the loading screen without a change of scene: the bar is set directly or filled by the
 * transition's two routines, and the logo is sent to its place in a scene. The checks read the
 * fill, words and positions from the objects themselves.
 */
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "shell/load/lumo_load.h"
#include "shell/scenes/transitions/game_loading_bar.h"
#include "shell/scenes/transitions/game_scene_transiotion.h"
#include "tests/shell/start_fixture.h"

namespace {

class LoadingTest : public StartFixture {
 protected:
  float Fill() const { return bar->GetObject().Find("Fill")->Get<Engine::Image>()->fill; }
  std::string Words() const { return bar->GetObject().Find("Percent")->Get<Engine::Text>()->words; }
  float PlaceOf(std::string_view part) const { return bar->GetObject().Find(part)->LocalPosition().x; }
  void Play(Routine routine) {
    screen->Get<GameSceneTransiotion>()->StartRoutine(std::move(routine));
    Step(65);
  }

  // Declared before the bar, which is looked up in it.
  Engine::Object* screen = RezeZedi::LumoLoad::Instantiate("Loading");
  GameLoadingBar* bar = screen->GetInChildren<GameLoadingBar>();
};

TEST_F(LoadingTest, TheSewingMachineRunsWithTheBar) {
  // The runner stands at 500 * value - 250, so 0.999 gives 249.5. The words stand at 250 * (value
  // - 1) but no further left than -226, which is why 0 does not give -250. Percentages are cut
  // off, not rounded: 99.9 reads "99%".
  struct {
    float value, words, runner;
    const char* percent;
  } const rows[]{{0, -226, -250, "0%"}, {0.5f, -125, 0, "50%"}, {0.999f, -0.25f, 249.5f, "99%"}, {1, 0, 250, "100%"}};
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
  // Covering leaves the bar part full; uncovering has to bring it to the end.
  EXPECT_GE(halfWay, 0.4f);
  EXPECT_LE(halfWay, 0.9f);
  EXPECT_EQ(screen->Get<Engine::CanvasGroup>()->alpha, 1);
  Play(transition.TransitionOutAsync());
  EXPECT_EQ(Words(), "100%");
  EXPECT_EQ(screen->Get<Engine::CanvasGroup>()->alpha, 0);
}

TEST_F(LoadingTest, TheLogoGlidesToThatOfTheScene) {
  auto& shown = world.Create("Shown");
  // The tag marks the logo to glide to, so it is set before GoToScene looks.
  shown.tag = "Logo";
  Engine::Rect::Ensure(shown).SetSize({340, 200});
  shown.SetPosition({-5, 2, 0});
  auto* logo = RezeZedi::LumoLoad::Instantiate("loading/Screen")->GetInChildren<LoadingLogo>();
  logo->GoToScene(0);
  Wait(0.4);
  EXPECT_EQ(logo->GetObject().Position(), shown.Position());
  EXPECT_EQ(logo->GetObject().LocalScale().x, 0.5f);
}

}  // namespace
