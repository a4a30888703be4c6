/*
 * Plays the logo's loading screen through its two routines and reads heights, scales and
 * visibility after a set number of steps. Play runs a routine long enough to end, while the test
 * of the patches starts them itself and stops halfway.
 */
#include "shell/scenes/transitions/game_loading_anim.h"
#include "tests/shell/shell_fixture.h"

namespace {

class LogoLoadingTest : public ShellFixture {
 protected:
  void Play(Routine routine) {
    screen.Get<GameLoadingAnim>()->StartRoutine(std::move(routine));
    Step(120);
  }
  float HeightOf(std::string_view part) const { return screen.Find(part)->LocalPosition().y; }

  Engine::Object& screen = world.Instantiate(*Engine::Resources::Load<Engine::Object>("LogoLoading"));
};

TEST_F(LogoLoadingTest, TheLogoComesAndGoesAlsoWhileTheGameStandsStill) {
  // With the game's clock at 0, a routine that waited on it would never move the logo.
  world.clock.SetScale(0);
  EXPECT_EQ(HeightOf("Logo"), 800);
  EXPECT_FALSE(screen.Find("Word")->IsActive());
  Play(screen.Get<GameLoadingAnim>()->TransitionInAsync());
  EXPECT_FLOAT_EQ(HeightOf("Logo"), 60);
  EXPECT_TRUE(screen.Find("Word")->IsActive());
  Play(screen.Get<GameLoadingAnim>()->TransitionOutAsync());
  EXPECT_FLOAT_EQ(HeightOf("Logo"), 800);
  EXPECT_FALSE(screen.Find("Word")->IsActive());
}

TEST_F(LogoLoadingTest, PatchesUnfoldInTurnAndFoldUpBackwards) {
  const auto width = [&](std::string_view patch) { return screen.Find(patch)->LocalScale().x; };
  auto& loading = *screen.Get<GameLoadingAnim>();
  loading.StartRoutine(loading.TransitionInAsync());
  Step(12);
  EXPECT_GT(width("Right"), 0);
  // After 12 steps Right has begun to unfold and Left has not.
  EXPECT_EQ(width("Left"), 0);
  Step(110);
  EXPECT_EQ(width("Right") + width("Left"), 2);
  loading.StartRoutine(loading.TransitionOutAsync());
  Step(30);
  // Folding begins with Left, the last to unfold.
  EXPECT_LT(width("Left"), 1);
  EXPECT_EQ(width("Right"), 1);
  Step(60);
  EXPECT_EQ(width("Right") + width("Left"), 0);
}

TEST_F(LogoLoadingTest, LettersHopOneAfterTheOther) {
  // The word is hidden until the screen has come in, so it is woken by hand here.
  screen.Find("Word")->SetActive(true);
  Step(60 + 19);
  EXPECT_GT(HeightOf("Word/L"), 20);
  EXPECT_LT(HeightOf("Word/o"), 5);
  // Within 18 steps the hop has passed from "L" to "o".
  Step(18);
  EXPECT_FLOAT_EQ(HeightOf("Word/L"), 5);
  EXPECT_GT(HeightOf("Word/o"), 15);
}

}  // namespace
