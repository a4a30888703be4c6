/*
 * Plays the gold counter, the price badges that are paid from it and the stars that add to a
 * score, with the real templates on the cover canvas. GoldTest commits 1,250 likes and sends
 * signals to the counter; what it shows may drift from the likes until a fixed update calls it
 * back. Item puts a badge over a shared Wardrobe, and Work on it starts a purchase whose end lands
 * in released. Time passes only through the waits, so each check belongs to one moment of the
 * count or the flight.
 */
#include "game/gold/add_star_control.h"
#include "game/gold/game_button_state_control.h"
#include "game/gold/game_gold_play_control.h"
#include "game/social/gld_leaderboard_unit.h"
#include "shell/economy/i_lumo_lock_state_model.h"

#include <gmock/gmock.h>

#include <set>

#include "engine/content/resources.h"
#include "engine/device/device.h"
#include "shell/localization/language_signals.h"
#include "shell/toolkit/lumo_debug_settings_data.h"
#include "tests/shell/cover_fixture.h"

namespace Game {
namespace {

using RezeZedi::LumoLoad;
using RezeZedi::LumoMainController;
using RezeZedi::LumoRoot;

// Keeps purchases in memory, so that a test can look straight into the set and nothing is left for
// the next test.
struct Wardrobe : RezeZedi::ILumoLockStateModel {
  bool IsItemPurchased(const std::string& itemId) const override { return hers.contains(itemId); }
  void PurchaseItem(const std::string& itemId) override { hers.insert(itemId); }
  std::set<std::string> hers;
};

/// A gold counter on the cover, and a player with some likes.
class GoldTest : public CoverFixture {
 protected:
  GoldTest() : CoverFixture("UITemplates/GoldCounter") {
    // The likes must be in place before the update: with amount 0 and fix true the counter falls
    // back on them, and Shown would not read 1,250 otherwise.
    LumoRoot::GetInstance<GLD::GLDControl>()->LeaderboardUnit().CommitMainRoleLikes(1250, true);
    Update(0, true);
  }
  std::string Shown() const { return sheet->Find("Number")->Get<Engine::Text>()->words; }
  void Update(int amount, bool fix) { LumoRoot::GetInstance<GoldUpdateSignal>()->Dispatch(amount, fix); }

  /// Tells when it was released.
  GameButtonStateControl& Item(const std::string& id, int price) {
    auto& item = world.Create(id, LumoMainController::Canvas_UI());
    auto& badge = *LumoLoad::Instantiate("UITemplates/PriceBadge", &item)->Get<GameButtonStateControl>();
    badge.InitState({.itemId = id, .price = price}, wardrobe);
    // The id is captured by value because the callback runs long after this call. The blank after
    // it keeps several releases readable in order, as in "hat bag ".
    badge.OnReleased = [this, id] { released += id + " "; };
    return badge;
  }
  static auto FlyingCoins() {
    return std::ranges::count(LumoMainController::Canvas_UI()->Children(), "Coin", [](auto& one) { return one->name; });
  }
  // Empties the record as it is read, so a second release of the same item would show up in the
  // next check.
  std::string TakeReleased() { return std::exchange(released, {}); }

  std::shared_ptr<Wardrobe> wardrobe = std::make_shared<Wardrobe>();
  std::string released;
};

TEST_F(GoldTest, CountsUpWhatArrivesAndReturnsToTheLikes) {
  EXPECT_EQ(Shown(), "1,250");
  Update(50, false);
  Wait(0.6);  // The second comes while the first is still being counted.
  Update(50, false);
  Wait(1);
  EXPECT_EQ(Shown(), "1,350");
  // Neither gain was committed as likes, so the 1,350 on show drops back to 1,250.
  Update(0, true);
  EXPECT_EQ(Shown(), "1,250");
}

TEST_F(GoldTest, IsWrittenAsInTheLanguageThatShePicks) {
  auto choose = LumoRoot::GetInstance<RezeZedi::Localization::LumoLanguageSetSingal>();
  choose->Dispatch(LumoLanguage::German);
  EXPECT_EQ(Shown(), "1.250");
  choose->Dispatch(LumoLanguage::English);
  EXPECT_EQ(Shown(), "1,250");
}

TEST_F(GoldTest, SellsWhateverIsShownAndTakesNothing) {
  auto& gown = Item("gown", 1500);
  EXPECT_FALSE(gown.IsPurchased());

  gown.Work();
  // Touch is off from the start of the purchase until the release, which comes between 0.6 and 1
  // second later; the item itself is hers at once.
  EXPECT_FALSE(LumoMainController::TouchEnable());
  EXPECT_TRUE(wardrobe->hers.contains("gown"));
  Wait(0.6);
  EXPECT_EQ(TakeReleased(), "");
  Wait(0.4);
  EXPECT_EQ(TakeReleased(), "gown ");
  EXPECT_TRUE(gown.IsPurchased());
  EXPECT_TRUE(LumoMainController::TouchEnable());
  // The gown costs 1,500 and only 1,250 is shown, so the counter stops at 0 instead of -250. The
  // likes are untouched, and the fixed update brings them back.
  EXPECT_EQ(Shown(), "0") << "nobody owes anything";
  Update(0, true);
  EXPECT_EQ(Shown(), "1,250");
}

TEST_F(GoldTest, WhatIsBoughtIsReleasedThoughNobodyCountsItToTheEnd) {
  auto& hat = Item("hat", 100);
  hat.Work();
  Wait(0.2);
  // Hiding the counter cuts the count short. The release has to follow at once, or touch would
  // stay off for good.
  sheet->SetActive(false);
  EXPECT_EQ(TakeReleased(), "hat ");
  EXPECT_TRUE(hat.IsPurchased());
  EXPECT_TRUE(LumoMainController::TouchEnable());

  // With the counter still hidden there is nothing to wait for: Work releases before it returns.
  Item("bag", 100).Work();
  EXPECT_EQ(TakeReleased(), "bag ");

  sheet->SetActive(true);
  Wait(0.5);
  EXPECT_EQ(FlyingCoins(), 0) << "one hangs in the air";
  Item("belt", 100).Work();
  Wait(1);
  EXPECT_EQ(TakeReleased(), "belt ");
}

TEST_F(GoldTest, TwoCountersShowTheSameAndOneOfThemPays) {
  Item("hat", 100).Work();
  Wait(1);
  auto* second = LumoLoad::Instantiate("UITemplates/GoldCounter", LumoMainController::Canvas_UI());
  auto& bag = Item("bag", 200);
  const auto shown = [&] { return Shown() + " " + second->Find("Number")->Get<Engine::Text>()->words; };
  // The 100 for the hat is gone from view again: both counters start from the likes, so the bag
  // leaves 1,250 - 200 = 1,050, not 950.
  EXPECT_EQ(shown(), "1,250 1,250");
  bag.Work();
  Wait(0.1);
  // Both counters hear of the purchase, yet only one may send a coin.
  EXPECT_EQ(FlyingCoins(), 1);
  Wait(1);
  EXPECT_EQ(shown(), "1,050 1,050");
  EXPECT_EQ(TakeReleased(), "hat bag ");
}

TEST_F(GoldTest, ATesterMaySkipTheCoins) {
  Engine::Device::Facts().isDebugBuild = true;
  auto& asks = RezeZedi::LumoDebugSettingsData::Stored().isSkipRVPopupEnabled;
  asks = true;
  for (const auto& [key, isAtOnce] : {std::pair("SkipCoins", true), {"WatchCoins", false}}) {
    auto& hat = Item(key, 100);
    // Asks twice before any answer; one tap must still settle it, with one release and no popup
    // left over.
    for (int i = 0; i < 2; ++i) hat.Work();
    Wait(1);
    EXPECT_FALSE(hat.IsPurchased());
    Tap(key);
    // Skipping completes the purchase within the tap, while watching leaves it open until the
    // coins are through.
    EXPECT_EQ(hat.IsPurchased(), isAtOnce);
    Wait(1.5);
    EXPECT_EQ(TakeReleased(), std::string(key) + " ");
    EXPECT_FALSE(LumoMainController::IsPopupShowing());
  }
  // The name asks refers to the stored settings themselves, so both switches are put back for
  // whatever runs next.
  asks = Engine::Device::Facts().isDebugBuild = false;
}

TEST_F(GoldTest, AListMayFillItsButtonsAnewOnRelease) {
  auto& hat = Item("hat", 100);
  auto kept = std::make_shared<int>();
  bool wasKept = false;
  // The closure owns the last reference to kept once the local one is reset, so the weak pointer
  // tells whether the closure is still alive.
  hat.OnReleased = [&, watched = std::weak_ptr(kept), mine = kept] {
    // Both are copied to the stack first, because clearing OnReleased could destroy the captures
    // while this body still runs.
    const auto outside = watched;
    bool& result = wasKept;
    hat.OnReleased = {};
    result = !outside.expired();
  };
  kept.reset();
  hat.Work();
  Wait(1);
  EXPECT_TRUE(wasKept);
}

TEST_F(GoldTest, StarsShareAScoreAndFlyHomeOnce) {
  auto* field = LumoLoad::Instantiate("UITemplates/GoldStars", LumoMainController::Canvas_UI());
  ASSERT_TRUE(field);
  std::vector<int> arrived;
  const auto add = [&](int share) { arrived.push_back(share); };
  auto create = LumoRoot::GetInstance<GoldCreateAddStarSignal>();
  // 23 over 5 stars is 4 each with 3 left over, which one star takes: 4, 4, 4, 4 and 7. The second
  // call, for 3 stars, adds none.
  create->Dispatch(5, 23, add);
  Wait(0.5);
  create->Dispatch(3, 100, add);  // The first are still dropping.
  Wait(1.6);
  ASSERT_EQ(field->GetAllInChildren<GameMoveStar>().size(), 5u);

  Engine::TapGesture tap;
  tap.position = Engine::DriveTarget::Place(field->GetAllInChildren<GameMoveStar>()[1]->GetObject());
  LumoRoot::GetInstance<RezeZedi::TapGestureSignal>()->Dispatch(tap);
  Wait(0.7);
  EXPECT_EQ(arrived.size(), 1u);
  // Sends home the four that were not tapped; the tapped one must not deliver again, so five
  // shares arrive in all.
  LumoRoot::GetInstance<GameCollectStarSignal>()->Dispatch();
  Wait(0.7);
  EXPECT_THAT(arrived, testing::UnorderedElementsAre(4, 4, 4, 4, 7));
}

TEST_F(GoldTest, StarsBringTheirScoreWhenTheyAreCovered) {
  auto* field = LumoLoad::Instantiate("UITemplates/GoldStars", LumoMainController::Canvas_UI());
  int score = 0;
  auto create = LumoRoot::GetInstance<GoldCreateAddStarSignal>();
  const auto drop = [&] { create->Dispatch(5, 23, [&](int share) { score += share; }); };
  drop();
  Wait(0.5);
  // Covered in mid-fall, the stars hand over all 23 at once; a drop while covered does the same
  // without any wait, which makes 46.
  field->SetActive(false);
  EXPECT_EQ(score, 23);
  drop();
  EXPECT_EQ(score, 46);
  field->SetActive(true);
  drop();
  // Nobody taps or collects here, so the last 23 arrive by themselves.
  Wait(8);
  EXPECT_EQ(score, 69);
}

}  // namespace
}  // namespace Game
