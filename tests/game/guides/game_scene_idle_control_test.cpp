/*
 * Checks when the idle control shows its guiding hands and when it takes them away. The test adds
 * the module to the cover, registers places under a key with a delay and a flag for showing them
 * once, and switches the waiting on and off by signal. Shown then tells which hand is active.
 */
#include "game/guides/game_scene_idle_control.h"

#include "engine/ui/rect.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

class GameSceneIdleControlTest : public GameFixture {
 protected:
  GameSceneIdleControlTest() : GameFixture(LumoSceneID::CoverPage) {
    RezeZedi::LumoMainController::Instance()->AddModule<GameSceneIdleModule>();
    auto& canvas = *RezeZedi::LumoMainController::Canvas_UI();
    Engine::Rect::Ensure(world.Create("Idle", &canvas)).GetObject().Add<GameSceneIdleControl>();
    Engine::Rect::Ensure(world.Create("Far", &canvas)).SetAnchoredPosition({3000, 0});
    Step(2);
  }
  template <class S, class... A>
  void Tell(const A&... values) {
    RezeZedi::LumoRoot::GetInstance<S>()->Dispatch(values...);
  }
  /// "Hand", "Finger", or nothing.
  std::string Shown() const {
    for (const char* hand : {"Hand", "Finger"})
      if (world.Find("Idle")->Find(std::string("Guide/") + hand)->IsActive()) return hand;
    return "";
  }
};

TEST_F(GameSceneIdleControlTest, HandsComeWhileThePlayerDoesNothing) {
  Engine::Object *button = world.Find("Settings"), *logo = world.Find("Logo");
  // A place with a second object is a pull and brings the Finger; one without brings the Hand.
  Tell<GameSceneIdleSetPosDataSignal>(GameSceneIdlePosData{"pull", {{logo, button}, {world.Find("Far"), {}}}}, 2.0f,
                                      true);
  Wait(3);
  EXPECT_EQ(Shown(), "") << "nobody has asked for it";
  Tell<GameSceneIdleSignal>(true);
  Wait(1.9);
  EXPECT_EQ(Shown(), "");
  // After 0.6 seconds more the pull, at 2.5 of its 2 seconds, would be due as well, so the Hand
  // shows which of the two goes first.
  Tell<GameSceneIdleSetPosDataSignal>(GameSceneIdlePosData{"tap", {{button, {}}}}, 0.5f, false);
  Wait(0.6);
  EXPECT_EQ(Shown(), "Hand") << "the later one comes first";
  Wait(2.4);
  EXPECT_EQ(Shown(), "");
  Wait(5);
  EXPECT_EQ(Shown(), "Hand") << "and again";
  // Removing the key hides its hand at once, without a step in between.
  Tell<GameSceneIdleRemovePosDataSignal>(std::string("tap"));
  EXPECT_EQ(Shown(), "");

  Tell<GameSceneIdleSetPosDataSignal>(GameSceneIdlePosData{"pull", {{logo, button}, {world.Find("Far"), {}}}}, 0.0f,
                                      true);
  Wait(0.1);
  EXPECT_EQ(Shown(), "Finger");
  // The pull has been shown, so stopping also uses it up: 8 more idle seconds bring nothing.
  Tell<GameSceneIdleSignal>(false);
  EXPECT_EQ(Shown(), "");
  Tell<GameSceneIdleSignal>(true);
  Wait(8);
  EXPECT_EQ(Shown(), "") << "that was for once";

  Tell<GameSceneIdleSetPosDataSignal>(GameSceneIdlePosData{"tap", {{button, {}}}}, 0.5f, true);
  Tell<GameSceneIdleCleanPosDataSignal>();
  Wait(6);
  EXPECT_EQ(Shown(), "") << "it is forgotten before it was shown";
}

}  // namespace
}  // namespace Game
