/*
 * Changes scenes in the running test game and compares the order of events in Story::lines, the
 * state afterwards and the log. Actions hung on Story::on run in the middle of a change, at the
 * moment their line is told, which is how a test disturbs it or looks at it half done. A change
 * counts as finished once IsPlaying holds: the scene's PlayStart was told, it is the current scene
 * and touches are on. Since that looks for an old line too, the lines are cleared before a scene
 * is entered again.
 */
#include "engine/device/phone_card_view.h"
#include "shell/popups/popup_signals.h"
#include "shell/state/lumo_global_data.h"
#include "tests/shell/shell_fixture.h"

namespace {

using namespace RezeZedi;
using Game::LumoSceneID;
using testing::ElementsAre;
using testing::HasSubstr;

class SceneChangeTest : public ShellFixture {
 protected:
  static void Enter(LumoSceneID id) { LumoMainController::EnterScene(id); }
};

TEST_F(SceneChangeTest, GoesStepByStep) {
  // These checks run only if their moment comes; the list of lines below proves that it did.
  Story::on["covers"] = [&] { EXPECT_FALSE(controller->TouchEnable()); };
  Story::on["uncovered"] = [&] { EXPECT_FALSE(controller->TouchEnable()); };
  EXPECT_TRUE(LumoMainController::UICamera());
  Enter(LumoSceneID::Map);
  ASSERT_TRUE(StepUntil([&] { return IsPlaying("Map"); }));
  EXPECT_THAT(Story::lines,
              ElementsAre("CoverPage leaves for Map", "covers", "covered", "CoverPage PlayEnd", "CoverPage cleanUI",
                          "CoverPage cleanCharacter", "CoverPage cleanScene", "Map initScene", "Map initCharacter",
                          "Map initUI", "uncovers", "uncovered", "Map PlayStart"));
  EXPECT_EQ(Get<LumoGlobalData>()->CurSceneID(), LumoSceneID::Map);
  // The front scene is the one that was just left.
  EXPECT_EQ(Get<LumoGlobalData>()->FrontSceneID(), LumoSceneID::CoverPage);
  EXPECT_EQ(LumoMainController::UICamera()->GetObject().GetScene()->name, "Map");
  Step();
  EXPECT_FALSE(world.Find("UI Scene Transition"));
}

/// What may happen in the middle of a change, and when. It has to end all the same, and just once.
struct Disturbance {
  // The moments are lines of the Story, each tried in a change of its own. A null "logged" means
  // that nothing at all may be logged.
  const char* name;
  std::vector<std::string> moments;
  std::function<void(Engine::World&)> happens;
  const char* logged = nullptr;
};
// GoogleTest finds this by its name and prints the words instead of the bytes of the struct.
void PrintTo(const Disturbance& one, std::ostream* out) { *out << one.name; }

// Has to stand above the table, which copies it while it is being initialised.
const std::vector<std::string> everywhere{
    "CoverPage leaves for Map", "covers", "covered", "CoverPage cleanScene", "Map initScene", "uncovers", "uncovered"};
const Disturbance disturbances[] = {
    {"the phone is put away", everywhere,
     [](Engine::World& world) {
       world.SetPaused(true);
       world.SetFocus(false);
       // The pause is lifted later by the world itself, while the focus stays away.
       world.Later([&] { world.SetPaused(false); });
     }},
    {"back is pressed",
     {everywhere.begin(), everywhere.end() - 1},
     [](Engine::World&) {
       Engine::Input::FeedKey(Engine::Key::Back, true);
       Engine::Input::FeedKey(Engine::Key::Back, false);
     }},
    {"the game is paused",
     {"CoverPage leaves for Map", "covers", "covered", "CoverPage cleanScene"},
     [](Engine::World&) { LumoMainController::Instance()->PauseGame(); }},
    {"another scene is asked for", everywhere,
     [](Engine::World&) { LumoMainController::EnterScene(LumoSceneID::DIY); }},
    {"a pop-up opens", everywhere, [](Engine::World&) { LumoMainController::ShowPopup("GamePopups/First"); }},
    {"somebody throws",
     {"CoverPage leaves for Map", "covers", "covered", "CoverPage PlayEnd", "CoverPage cleanScene", "Map initScene",
      "Map initCharacter", "uncovers", "uncovered"},
     [](Engine::World&) {
       // The same one again would not be told again.
       static int number = 0;
       throw std::runtime_error("the test's own " + std::to_string(++number));
     },
     "the test's own"},
};

class DisturbedChangeTest : public SceneChangeTest, public testing::WithParamInterface<Disturbance> {};

TEST_P(DisturbedChangeTest, EndsInTheNewScene) {
  const auto& disturbance = GetParam();
  for (auto& moment : disturbance.moments) {
    SCOPED_TRACE(moment);
    Story::on = {{moment, [&] { disturbance.happens(world); }}};
    Enter(LumoSceneID::Map);
    EXPECT_TRUE(StepUntil([&] { return IsPlaying("Map"); }));
    // Leaves time for a second start to show itself before they are counted.
    Step(5);
    EXPECT_EQ(world.clock.Scale(), 1);
    EXPECT_EQ(std::ranges::count(Story::lines, "Map PlayStart"), 1);
    const auto lines = log.Take();
    if (disturbance.logged) {
      EXPECT_THAT(lines, testing::Contains(HasSubstr(disturbance.logged)));
    } else {
      EXPECT_THAT(lines, testing::IsEmpty());
    }

    // Goes back to the first scene for the next moment. The action has to go first, since "covers"
    // and others are told on the way back too.
    Story::on.clear();
    Get<LumoRemovePopupSignal>()->Dispatch();
    Enter(LumoSceneID::CoverPage);
    EXPECT_TRUE(StepUntil([&] { return IsPlaying("CoverPage"); }));
    Story::lines.clear();
  }
}

INSTANTIATE_TEST_SUITE_P(Scenes, DisturbedChangeTest, testing::ValuesIn(disturbances), [](auto& info) {
  std::string name = info.param.name;
  // Test names may hold no spaces or signs: "back is pressed" becomes "backispressed". The cast is
  // needed because isalnum is undefined for negative values.
  std::erase_if(name, [](char letter) { return !std::isalnum(static_cast<unsigned char>(letter)); });
  return name;
});

TEST_F(SceneChangeTest, LeavesThePauseOfTheOldSceneAndKeepsThatOfTheNewOne) {
  controller->PauseGame();
  Enter(LumoSceneID::DIY);
  ASSERT_TRUE(StepUntil([&] { return IsPlaying("DIY"); }));
  EXPECT_EQ(world.clock.Scale(), 1);

  Story::on["CoverPage initScene"] = [&] { controller->PauseGame(); };
  Enter(LumoSceneID::CoverPage);
  ASSERT_TRUE(StepUntil([&] { return IsPlaying("CoverPage"); }));
  EXPECT_EQ(world.clock.Scale(), 0);
  controller->ResumeGame();
  EXPECT_EQ(world.clock.Scale(), 1);
}

TEST_F(SceneChangeTest, ASceneMayLeadOnAtOnce) {
  // Asked for at "uncovered" or earlier, another scene is ignored; from PlayStart on, the request
  // counts.
  Story::on["DIY PlayStart"] = [] { LumoMainController::EnterScene(LumoSceneID::Map); };
  Enter(LumoSceneID::DIY);
  EXPECT_TRUE(StepUntil([&] { return IsPlaying("Map"); }));
}

TEST_F(SceneChangeTest, ComesBackFromASceneThatIsNotThere) {
  Enter(LumoSceneID::Map);
  ASSERT_TRUE(StepUntil([&] { return IsPlaying("Map"); }));
  Story::lines.clear();
  // Makeup is in the start module's table, but the fixture has no scene for it, so the failure
  // comes only after Map has been left.
  Enter(LumoSceneID::Makeup);
  ASSERT_TRUE(StepUntil([&] { return IsPlaying("Map"); }));
  EXPECT_THAT(log.Take(), ElementsAre("scene [Makeup] could not be loaded", HasSubstr("back to [Map]")));
  EXPECT_TRUE(Engine::PhoneCardView::Current()) << "nobody said why";
  EXPECT_EQ(Get<LumoGlobalData>()->CurSceneID(), LumoSceneID::Map);
  Enter(LumoSceneID::DIY);
  EXPECT_TRUE(StepUntil([&] { return IsPlaying("DIY"); }));
}

TEST_F(SceneChangeTest, RefusesWhatIsInNoTableBeforeAnythingIsLost) {
  // Neither is in the table, so the request is refused before the old scene hears of it.
  for (auto id : {LumoSceneID::None, LumoSceneID::Spa}) {
    Enter(id);
    EXPECT_THAT(log.Take(), ElementsAre(HasSubstr("there is no scene")));
    Step(5);
  }
  EXPECT_TRUE(controller->TouchEnable());
  EXPECT_THAT(Story::lines, testing::IsEmpty());
}

TEST_F(SceneChangeTest, DoesNotWaitForEverForASceneToBeReady) {
  // Map is the one scene that is waited for, and now it never sends its signal. The fixture's
  // constructor turns this on again.
  TestScene::isReady = false;
  Enter(LumoSceneID::Map);
  EXPECT_TRUE(StepUntil([&] { return IsPlaying("Map"); }));
  EXPECT_THAT(log.Take(), ElementsAre(HasSubstr("scene [Map] never said that it is ready")));
}

TEST_F(SceneChangeTest, BackLeadsToTheSceneBeforeAndAtLastOutOfTheGame) {
  Enter(LumoSceneID::DIY);
  ASSERT_TRUE(StepUntil([&] { return IsPlaying("DIY"); }));
  // The fixture gives CoverPage as the way back to every scene but CoverPage itself, where back
  // therefore quits.
  Back();
  ASSERT_TRUE(StepUntil([&] { return IsPlaying("CoverPage"); }));
  EXPECT_FALSE(world.HasQuit());
  Back();
  EXPECT_TRUE(StepUntil([&] { return world.HasQuit(); }, 5));
}

}  // namespace
