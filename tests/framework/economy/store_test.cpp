/*
 * Buys single items and item groups through StoreManager and checks the result code, the money
 * left and the goods in the bag. OpenStore writes the tables of items and groups first and then
 * makes the manager. The helpers turn the promise of a purchase into a plain result code. One test
 * ends a child process at ever later file operations to show that price and goods reach the
 * database together.
 */
#include "framework/economy/store/store_manager.h"

#include "tests/framework/data/database/faults.h"
#include "tests/framework/economy/economy_fixture.h"

namespace Quarvel {

using testing::ElementsAre;
using testing::HasSubstr;
using Result = BuyItemResultCode;

class StoreTest : public EconomyFixture {
 protected:
  // Called from the initialiser of the store member, so the rows stand in the tables before the
  // manager is made. A cost without a type counts as currency, as "basket" and "other" show.
  StoreManager& OpenStore() {
    const char* price = R"("costs":[{"type":0,"key":"soft","value":10}])";
    SaveRows("item_config", {{"a", price},
                             {"b", price},
                             {"c", price},
                             {"basket", R"("itemType":3,"costs":[{"key":"soft","value":30}])"},
                             {"other", R"("alternativeCosts":[{"key":"soft","value":50}])"},
                             {"late", R"("costs":[{"key":"soft","value":1}],)"
                                      R"("restrictions":[{"type":2,"key":"rank","value":9}])"},
                             {"free", R"("index":0)"}});
    SaveRows("item_group_config", {{"chain", R"("type":1,"items":["a","b","c"])"},
                                   {"set", R"("items":["basket","a","b"])"},
                                   {"one", R"("items":["a"])"},
                                   {"nobasket", R"("items":["a","b"])"},
                                   {"empty", R"("index":2)"}});
    context.BindShared<RewardItemBoughtSignal>();
    return Make<StoreManager>();
  }
  Result Buy(const std::string& itemId) { return ResultOf(store.BuyItem(itemId, CurrencyType::AutoDetect)); }
  Result BuyGroup(const std::string& groupId) { return ResultOf(store.BuyItemGroup(groupId)); }
  static Result ResultOf(const Promise<BuyItemResult>& promise) {
    // Error stays the answer if the callback does not run. The promise must therefore be settled
    // by the time it gets here, which the next line checks.
    Result result = Result::Error;
    EXPECT_TRUE(promise.IsResolved());
    promise.Then(nullptr, [&](const BuyItemResult& answer) { result = answer.resultCode; });
    return result;
  }
  void Earn(int soft) { Get<CurrencyStateModel>().IncreaseCurrency(CurrenciesType::soft, soft); }

  StoreManager& store = OpenStore();
  InventoryStateModel& bag = Get<InventoryStateModel>();
};

TEST_F(StoreTest, TakesThePriceOnlyForWhatItSells) {
  Earn(60);
  // Each purchase starts with what the one before left: 60 stays 60 after two refusals, "other"
  // takes its alternative price of 50, and "a" takes the last 10. "late" costs 1 and could be
  // paid, but its restriction stops it.
  const struct {
    const char* item;
    Result result;
    int left;
  } purchases[] = {{"late", Result::RestrictionsNotMet, 60},
                   {"parcel", Result::InsufficientCurrency, 60},
                   {"other", Result::Success, 10},
                   {"a", Result::Success, 0},
                   {"a", Result::InsufficientCurrency, 0}};
  for (const auto& purchase : purchases) {
    EXPECT_EQ(Buy(purchase.item), purchase.result) << purchase.item;
    EXPECT_EQ(Soft(), purchase.left) << purchase.item;
  }
  EXPECT_EQ(bag.GetQuantity("other"), 1);
  // An item without costs is an error and not a present.
  EXPECT_EQ(Buy("free"), Result::Error);
  EXPECT_EQ(Buy("unknown"), Result::Error);
  EXPECT_THAT(TakeLog(), ElementsAre("Attempted to purchase an item with no defined costs",
                                     "Attempted to purchase a non existing item with id unknown"));
}

TEST_F(StoreTest, PriceAndGoodsAreSavedAsAWhole) {
  Earn(10);
  bool isSold = false;
  // Each round lets the process get one file act further before it ends, until the purchase is
  // found in the database. What the child returns is not used, as it may end before it can answer.
  for (int acts = 0; !isSold; ++acts) {
    // Ends the test if the purchase never gets through.
    ASSERT_LT(acts, 100);
    gameDB.Terminate();
    InProcess([&] {
      CountDatabaseActs();
      Engine::Files::SetFault(Engine::Files::Fault::ProcessEnds, acts);
      return Buy("a") == Result::Success;
    });
    // The bag tells whether the sale happened, and the purse must agree: 0 with the item, 10
    // without it. Any mix means that a sale was saved in halves.
    isSold = !db.LoadState<InventoryStateData>()->items.empty();
    EXPECT_EQ(db.LoadState<CurrencyStateData>()->currencies[0]->value, isSold ? 0 : 10) << "after act " << acts;
  }
}

TEST_F(StoreTest, UpgradesComeOneAfterTheOther) {
  Earn(100);
  // Each purchase takes the next item of the chain for 10 and puts it in use in place of the last
  // one, so one item is in use at a time. After c there is nothing left: the fourth try fails and
  // takes nothing, which leaves 100 - 30 = 70.
  for (const char* expected : {"a", "b", "c"}) {
    EXPECT_EQ(BuyGroup("chain"), Result::Success);
    ASSERT_EQ(bag.GetItemsInUse().size(), 1u);
    EXPECT_EQ(bag.GetItemsInUse()[0]->itemConfigId, expected);
  }
  EXPECT_EQ(BuyGroup("chain"), Result::Error);
  EXPECT_EQ(Soft(), 70);
  EXPECT_THAT(TakeLog(), ElementsAre("Cannot upgrade item since - no upgrade available for item in group chain"));
}

TEST_F(StoreTest, APackIsPaidOnceAndComesWhole) {
  Earn(45);
  // The basket's 30 is the whole price. Had a and b been charged as well, 50 would be due and 45
  // would not do. The second try needs 30 and finds 15.
  EXPECT_EQ(BuyGroup("set"), Result::Success);
  EXPECT_EQ(Soft(), 15);
  EXPECT_EQ(bag.GetQuantity("a"), 1);
  EXPECT_EQ(bag.GetQuantity("b"), 1);
  EXPECT_EQ(BuyGroup("set"), Result::InsufficientCurrency);
  // A group with a single item can be bought without a basket, while "nobasket" with two items
  // cannot.
  EXPECT_EQ(BuyGroup("one"), Result::Success);
  EXPECT_EQ(bag.GetQuantity("a"), 2) << "once for each time it was paid";

  for (const char* group : {"nobasket", "empty", "unknown"}) EXPECT_EQ(BuyGroup(group), Result::Error);
  // Four messages for three groups, since "nobasket" leaves two.
  EXPECT_THAT(TakeLog(), ElementsAre("Cannot find a pack cost item for item group with id nobasket",
                                     HasSubstr("Cannot find Pack cost"), "BuyItemPack - Group contains no items",
                                     "Attempted to buy a non existing group with id unknown"));
}

TEST_F(StoreTest, KnowsWhetherSomethingNewCanBePaid) {
  const auto isThereAny = [this](bool expected) {
    for (const auto currency : {CurrencyType::AutoDetect, CurrencyType::VirtualCurrency})
      EXPECT_EQ(store.AnyItemAvailableToBuy(currency), expected) << Engine::NameOf(currency);
  };
  isThereAny(false);
  Earn(10);
  isThereAny(true);
  // With 10 soft, a, b and c were within reach. Once owned they no longer count as new, and what
  // remains is too dear or, like "free", has no price.
  for (const char* owned : {"a", "b", "c", "late"}) bag.SetQuantity(owned, 1);
  isThereAny(false);
}

}  // namespace Quarvel
