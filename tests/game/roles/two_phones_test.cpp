/*
 * Checks how a role's worn items are merged when a synced row meets what this phone has stored. If
 * either side names a diy_customized item, the phone's own list stays; otherwise the synced list
 * replaces it. The tests write through the model, mark the rows as updated, feed in a row with
 * SyncState and then read it back through a new model or after the sync signal.
 */
#include <gmock/gmock.h>

#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "tests/framework/data/models/model_fixture.h"

using namespace Quarvel;
using RezeZedi::LumoDressStateModel;
using testing::ElementsAre;

namespace {

class TwoPhonesTest : public ModelFixture {};

TEST_F(TwoPhonesTest, WhatWasSewnStaysOnItsPhone) {
  {
    auto& wardrobe = Make<LumoDressStateModel>();
    wardrobe.UpdateRoleDressItems("player_0", {"diy_customized_000", "shoes_001"});
    wardrobe.UpdateRoleDressItems("player_1", {"dress_001"});
    wardrobe.UpdateRoleDressItems("player_2", {"dress_002"});
  }
  // With the phone's own rows marked as updated, anything outdated at the end can come only from
  // the merge.
  db.SetSyncStatus(db.GetOutdatedData(), SyncStatus::Updated);
  db.SyncState("lumoDressState", R"({"purchasedItemIds":["hat_001"],"roleDressItemIds":{
    "player_0":["diy_customized_000"],"player_1":["diy_customized_001"],"player_2":["dress_003"],"player_3":["diy_customized_000"]}})");
  // One player for each case: sewn items on both sides, on the server's side, on neither, and on
  // the server's side with nothing stored here, which leaves her list empty.
  const auto expectHers = [](const LumoDressStateModel& wardrobe) {
    EXPECT_TRUE(wardrobe.IsItemPurchased("hat_001"));
    EXPECT_THAT(wardrobe.GetRoleDressItems("player_0"), ElementsAre("diy_customized_000", "shoes_001"));
    EXPECT_THAT(wardrobe.GetRoleDressItems("player_1"), ElementsAre("dress_001"));
    EXPECT_THAT(wardrobe.GetRoleDressItems("player_2"), ElementsAre("dress_003"));
    EXPECT_THAT(wardrobe.GetRoleDressItems("player_3"), ElementsAre());
  };
  // The game may start just then.
  expectHers(*context.Make<LumoDressStateModel>());
  // The check above read through a new model; this one has the context's own model take in the row
  // while it is in use.
  context.Get<SyncStatesSignal>()->Dispatch({"lumoDressState"});
  expectHers(*context.Get<LumoDressStateModel>());
  EXPECT_TRUE(db.GetOutdatedData().playerData.empty()) << "her other phone would be told to wear it";
}

TEST_F(TwoPhonesTest, WhatWasSewnStaysWhileItsRowIsOnItsWay) {
  Make<LumoDressStateModel>().UpdateRoleDressItems("player_0", {"diy_customized_000"});
  db.SetSyncStatus(db.GetOutdatedData(), SyncStatus::Updated);
  db.SyncState("lumoDressState", R"({"roleDressItemIds":{"player_0":["dress_001"]}})");
  // The server wants all rows, before the game has made anything of them.
  db.SetStateDataAsOutdated();
  db.GetOutdatedData();
  // The second model reads what the first one left behind, so the merge must hold across a further
  // start.
  for (const char* start : {"this", "next"})
    EXPECT_THAT(context.Make<LumoDressStateModel>()->GetRoleDressItems("player_0"), ElementsAre("diy_customized_000"))
        << start;
}

TEST_F(TwoPhonesTest, AnotherPlayerOfThePhoneWearsHerOwn) {
  auto& wardrobe = Make<LumoDressStateModel>();
  wardrobe.UpdateRoleDressItems("player_0", {"diy_customized_000"});
  // The expected flag doubles as a count: false is 0 items for player 2, true is the 1 item of
  // player 1.
  for (const auto& [from, to, worn] : {std::tuple("1", "2", false), {"2", "1", true}}) {
    db.SwitchPlayer(from, to);
    context.Get<SyncStatesSignal>()->Dispatch({"lumoDressState"});
    EXPECT_EQ(wardrobe.GetRoleDressItems("player_0").size(), worn);
  }
}

}  // namespace
