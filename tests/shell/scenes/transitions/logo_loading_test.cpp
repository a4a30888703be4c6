#include "shell/scenes/transitions/game_loading_anim.h"
#include "tests/shell/shell_fixture.h"

namespace {

class LogoLoadingTest : public ShellFixture {
 protected:
  void Play(Routine routine) {
    screen.Get<GameLoadingAnim>()->StartRoutine(std::move(routine));
    Step(90);
  }
  float HeightOf(std::string_view part) const { return screen.Find(part)->LocalPosition().y; }

  Engine::Object& screen = world.Instantiate(*Engine::Resources::Load<Engine::Object>("LogoLoading"));
};

TEST_F(LogoLoadingTest, TheLogoComesAndGoesAlsoWhileTheGameStandsStill) {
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

TEST_F(LogoLoadingTest, LettersHopOneAfterTheOther) {
  screen.Find("Word")->SetActive(true);
  Step(60 + 19);
  EXPECT_GT(HeightOf("Word/L"), 20);
  EXPECT_LT(HeightOf("Word/o"), 5);
  Step(18);
  EXPECT_FLOAT_EQ(HeightOf("Word/L"), 5);
  EXPECT_GT(HeightOf("Word/o"), 15);
}

}  // namespace
