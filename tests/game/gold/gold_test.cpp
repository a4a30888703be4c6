#include "game/gold/add_star_control.h"
#include "game/gold/game_button_state_control.h"
#include "game/gold/game_gold_play_control.h"

#include <gmock/gmock.h>

#include <set>

#include "engine/content/resources.h"
#include "engine/run/drive_target.h"
#include "tests/shell/cover_fixture.h"

namespace Game {
namespace {

using RezeZedi::LumoLoad;
using RezeZedi::LumoMainController;
using RezeZedi::LumoRoot;

struct Wardrobe : RezeZedi::ILumoLockStateModel {
  bool IsItemPurchased(const std::string& itemId) const override { return hers.contains(itemId); }
  void PurchaseItem(const std::string& itemId) override { hers.insert(itemId); }
  bool IsTempUnlocked(const std::string&) const override { return false; }
  void TempUnlockItem(const std::string&) override {}
  void ClearTempUnlockFlags() override {}
  std::set<std::string> hers;
};

/// A gold counter on the cover.
class GoldTest : public CoverFixture {
 protected:
  GoldTest() : CoverFixture("UITemplates/GoldCounter") { Wait(0.1); }
  std::string Shown() const { return sheet->Find("Number")->Get<Engine::Text>()->words; }
  void Update(int amount, bool fix) { LumoRoot::GetInstance<GoldUpdateSignal>()->Dispatch(amount, fix); }

  GameGoldPlayControl* counter = sheet->Get<GameGoldPlayControl>();
};

TEST_F(GoldTest, CountsUpWhatArrivesAndReturnsToTheLikes) {
  EXPECT_EQ(Shown(), "1,250");
  Update(50, false);
  Wait(0.6);  // The second comes while the first is still being counted.
  Update(50, false);
  Wait(1);
  EXPECT_EQ(Shown(), "1,350");
  Update(0, true);
  EXPECT_EQ(Shown(), "1,250");
}

TEST_F(GoldTest, SellsWhateverIsShownAndTakesNothing) {
  auto& item = counter->GetWorld().Create("Item", LumoMainController::Canvas_UI());
  auto* price = LumoLoad::Instantiate("UITemplates/PriceBadge", &item);
  auto& badge = *price->Get<GameButtonStateControl>();
  const auto wardrobe = std::make_shared<Wardrobe>();
  badge.InitState({.itemId = "gown", .price = 1500}, wardrobe);
  bool released = false;
  badge.OnReleased = [&] { released = true; };
  EXPECT_FALSE(badge.IsPurchased());

  badge.Work();
  EXPECT_FALSE(LumoMainController::Instance()->TouchEnable());
  EXPECT_TRUE(wardrobe->hers.contains("gown"));
  Wait(0.6);
  EXPECT_FALSE(released);
  Wait(0.4);
  EXPECT_TRUE(released);
  EXPECT_TRUE(badge.IsPurchased());
  EXPECT_TRUE(LumoMainController::Instance()->TouchEnable());
  EXPECT_EQ(Shown(), "-250");
  Update(0, true);
  EXPECT_EQ(Shown(), "1,250");
}

TEST_F(GoldTest, StarsShareAScoreAndFlyHomeOnce) {
  auto* field = LumoLoad::Instantiate("UITemplates/GoldStars", LumoMainController::Canvas_UI());
  ASSERT_TRUE(field);
  std::vector<int> arrived;
  const auto add = [&](int share) { arrived.push_back(share); };
  auto create = LumoRoot::GetInstance<GoldCreateAddStarSignal>();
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
  LumoRoot::GetInstance<GameCollectStarSignal>()->Dispatch();
  Wait(0.7);
  EXPECT_THAT(arrived, testing::UnorderedElementsAre(4, 4, 4, 4, 7));
}

}  // namespace
}  // namespace Game
