/*
 * Opens the ranking popup in a running game and follows a new player through it: her climb on the
 * board, the name she types, and when touches count while popups come and go. The tests move the
 * game on by seconds, taps and keys, then read the result from the scene and the models. Opening
 * sets the rows that the other helpers search, so it has to come first.
 */
#include <gmock/gmock.h>

#include "engine/device/device.h"
#include "engine/ui/controls/scroll_view.h"
#include "engine/ui/text.h"
#include "game/analytics/game_ddna.h"
#include "game/profile/rank_item_control.h"
#include "game/social/gld_leaderboard_unit.h"
#include "tests/game/game_fixture.h"
#include "tests/shell/cover_fixture.h"

namespace Game {
namespace {

using RezeZedi::LumoMainController;
using RezeZedi::LumoRoot;

/// A new player of 19 looks at the ranking.
class RankPopupTest : public GameFixture {
 protected:
  RankPopupTest() : GameFixture(LumoSceneID::CoverPage, newPlayer) {}

  GLD::GLDLeaderboardUnit& Board() { return LumoRoot::GetInstance<GLD::GLDControl>()->LeaderboardUnit(); }
  // Stops 0.4 seconds in, while the popup is still growing and her row has not moved, so that a
  // test can see the starting state.
  void Open() {
    LumoMainController::ShowPopup("RankPopup");
    Wait(0.4);
    rows = world.Find("RankPopup/List/Rows");
    ASSERT_TRUE(rows);
  }
  /// And waits until she may touch it.
  void OpenWhole() {
    Open();
    ASSERT_TRUE(StepUntil(LumoMainController::TouchEnable));
  }
  float Scrolled() const { return rows->Parent()->Get<Engine::ScrollView>()->Position().y; }
  /// Its first letters: the pen stands behind them.
  void TapName() {
    auto& name = *rows->Find("Mine/Name");
    // Goes left by half the width less 20. For a name field 200 wide that is 80 to the left.
    TapAt(Engine::DriveTarget::Place(name) - glm::vec2(name.Get<Engine::Rect>()->Width() / 2 - 20, 0));
  }
  /// The last places from above, as they are seen.
  std::vector<std::string> LastPlaces(size_t count) {
    std::map<float, std::string> seen;
    for (auto& row : rows->Children()) {
      const auto text = [&](const char* path) { return row->Find(path)->Get<Engine::Text>()->words; };
      // The negated height is the key, so the map runs from the top row down. Two rows at one
      // height would share a key and leave a single entry.
      seen[-row->LocalPosition().y] = text("Place") + " " + text("Name/Words");
    }
    std::vector<std::string> last;
    for (auto& [depth, row] : seen) last.push_back(row);
    // Needs at least count rows. Of 19 rows and a count of 3 it drops the first 16.
    last.erase(last.begin(), last.end() - static_cast<long>(count));
    return last;
  }

  Engine::Object* rows = nullptr;
};

TEST_F(RankPopupTest, ShowsHowItWasAndThenHerWayUp) {
  using testing::ElementsAre;
  Board().CommitMainRoleLikes(600, true);
  Open();
  EXPECT_THAT(LastPlaces(3), ElementsAre("17 Dot", "18 Finn", "19 "));
  EXPECT_LT(world.Find("RankPopup")->LocalScale().x, 0.9f) << "it grows for half a second";
  EXPECT_EQ(Scrolled(), 1);
  EXPECT_FALSE(world.Find("RankPopup/Fireworks"));
  Wait(0.9);
  EXPECT_TRUE(world.Find("RankPopup/Fireworks"));
  EXPECT_NEAR(Scrolled(), 0, 1e-3);
  EXPECT_THAT(LastPlaces(3), ElementsAre("17 Dot", "18 Finn", "19 "));
  Wait(0.8);
  // Her nameless row went from 19 to 17, and the two she passed moved down by one: Dot from 17 to
  // 18, Finn from 18 to 19.
  EXPECT_THAT(LastPlaces(3), ElementsAre("17 ", "18 Dot", "19 Finn"));
  EXPECT_FALSE(LumoMainController::TouchEnable());
  Wait(0.5);
  EXPECT_TRUE(LumoMainController::TouchEnable());
  EXPECT_FALSE(Board().ShouldShowRanking);
}

TEST_F(RankPopupTest, TheNameSheTypesIsHersEverywhere) {
  // Empties the field, feeds the words, gives the game one step to take them in and then ends the
  // entry in the given way. What the field holds afterwards is the answer. It needs rows, so the
  // popup must be open.
  const auto typed = [this](const std::string& words, auto&& end) {
    auto& field = *rows->GetInChildren<Engine::InputField>();
    TapName();
    field.SetWords("");
    Engine::Input::FeedText(words);
    Step();
    end();
    return field.Words();
  };
  const auto enter = [this] { Press(Engine::Key::Enter); };
  const auto escape = [this] { Press(Engine::Key::Back); };
  const auto tapElsewhere = [this] { Play("tap RankPopup/List"); };
  auto roles = LumoRoot::GetInstance<GameRoleStateModel>();
  OpenWhole();
  EXPECT_EQ(typed("  ", enter), "");
  EXPECT_FALSE(roles->IsNameSet());
  // Spaces around a name are cut off. An entry that is empty or blank leaves the name as it was.
  EXPECT_EQ(typed(" Mira ", enter), "Mira");
  EXPECT_EQ(typed("", enter), "Mira");
  EXPECT_EQ(typed(" ", escape), "Mira");
  EXPECT_EQ(typed("", tapElsewhere), "Mira");
  EXPECT_EQ(roles->curRoleInfos().name, "Mira");
  EXPECT_EQ(Board().MainRoleNickName(), "Mira");
}

TEST_F(RankPopupTest, ThePenAsksForHerName) {
  OpenWhole();
  Play(R"(
tap rank_set_name
wait 0.5
type "Mira"
tap Popup_Save
wait 0.5
expect no object ShapingNamePopup
expect text Mine/Name/Words "Mira"
)");
}

TEST_F(RankPopupTest, IsCoveredWhileItComesAndUntouchedWhileItGoes) {
  Open();
  // Comes 0.4 seconds after the ranking began to open, so one popup covers the other in the middle
  // of its opening.
  LumoMainController::ShowPopup("SelectCountryPopup");
  Play("wait 0.5\ntap SelectCountryPopup/Top/Close\nwait 0.7\ntap RankPopup/Top/Close");
  EXPECT_FALSE(LumoMainController::TouchEnable()) << "a tap on her name would bring the keyboard";
  Wait(0.6);
  EXPECT_FALSE(world.Find("RankPopup"));
  EXPECT_TRUE(LumoMainController::TouchEnable());
}

TEST_F(RankPopupTest, ItsEndIsToldOnceSheKnowsTheContest) {
  for (const int step : {3, 4}) {
    record->SetGameFlowStep(step);
    OpenWhole();
    Play("tap RankPopup/Top/Close\nwait 1");
    // The comparison counts as 0 or 1: nothing is told at step 3, and exactly one closing at step
    // 4.
    EXPECT_EQ(std::ranges::count(record->DDNAFlowStep(), static_cast<int>(DDNA::GameDDNAStepType::Ranking_close)),
              step > 3);
  }
}

TEST_F(RankPopupTest, MakesRoomOnlyForAKeyboardOnTheScreen) {
  OpenWhole();
  auto& card = *world.Find("RankPopup");
  const auto rest = card.Position();
  TapName();
  Wait(0.5);
  EXPECT_EQ(card.Position(), rest);
  Press(Engine::Key::Enter);

  // A reference into the device's own facts, so the change outlives this block and has to be put
  // back at the end.
  auto& covers = Engine::Device::Facts().hasScreenKeyboard;
  covers = true;
  TapName();
  Wait(0.5);
  // She is the last one, and the lower half is covered.
  EXPECT_GT(world.Find("RankPopup/List/Rows/Mine")->Position().y, 0);
  Press(Engine::Key::Enter);
  Wait(0.5);
  EXPECT_EQ(card.Position(), rest);
  covers = false;
}

}  // namespace
}  // namespace Game
