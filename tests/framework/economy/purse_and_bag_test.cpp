/*
 * Follows money, items and progress values as they are earned, handed out and spent. The purse and
 * the bag are shared models from the context, so a dispatched CollectGameElementsSignal shows up
 * in the same objects the tests ask directly. Some checks read the state back from the database to
 * see what was saved. The last test puts a list of restrictions against both models and gathers
 * the ones that are not met.
 */
#include "tests/framework/economy/economy_fixture.h"

namespace Quarvel {

using testing::ElementsAre;
using Type = GameElementType;

class PurseAndBagTest : public EconomyFixture {
 protected:
  CurrencyStateModel& purse = Get<CurrencyStateModel>();
  InventoryStateModel& bag = Get<InventoryStateModel>();
};

TEST_F(PurseAndBagTest, PaysWhatItCanAndNoMore) {
  // Count gives a reference to a running number, so it is taken before the first change and read
  // after the last.
  const int& changes = Count<UpdateCurrencySignal>();
  const int& missing = Count<InsufficientCurrencySignal>();
  purse.IncreaseCurrency({GameElementData::CreateCurrency(CurrenciesType::soft, 20),
                          GameElementData::CreateCurrency(CurrenciesType::hard, 2)});
  // The list is worked through in order and is not undone on failure: 10 of 20 soft are paid, then
  // 5 hard fail against 2. Two increases and one payment make the 3 changes.
  EXPECT_FALSE(purse.DecreaseCurrency({GameElementData::CreateCurrency(CurrenciesType::soft, 10),
                                       GameElementData::CreateCurrency(CurrenciesType::hard, 5)}));
  EXPECT_EQ(Soft(), 10);
  EXPECT_EQ(purse.GetCurrencyAmount("hard"), 2);
  EXPECT_EQ(changes, 3);

  EXPECT_TRUE(purse.SufficientCurrency(GameElementList()));
  // A currency that was never earned is insufficient even for 0, while an empty list passes.
  // Asking adds no row: the saved state still holds just soft and hard.
  EXPECT_FALSE(purse.SufficientCurrency(CurrenciesType::energy, 0));
  EXPECT_EQ(missing, 1);
  EXPECT_EQ(db.LoadState<CurrencyStateData>()->currencies.size(), 2u);
}

TEST_F(PurseAndBagTest, APriceInTwoPartsIsOnePrice) {
  const auto part = [](int amount) { return GameElementData::CreateCurrency(CurrenciesType::soft, amount); };
  purse.IncreaseCurrency(CurrenciesType::soft, 50);
  // Each part alone fits into 50, but together they are 70, so parts of one currency must be added
  // up before comparing.
  EXPECT_FALSE(purse.SufficientCurrency({part(40), part(30)}));
  // The sum is 4,000,000,000. In a 32-bit int it would wrap to -294,967,296 and look affordable.
  EXPECT_FALSE(purse.SufficientCurrency({part(2'000'000'000), part(2'000'000'000)}));
  EXPECT_TRUE(purse.SufficientCurrency({part(20), part(30)}));
}

TEST_F(PurseAndBagTest, WhatIsFullStaysFull) {
  constexpr int most = std::numeric_limits<int>::max();
  // The second round would reach 4,000,000,000, beyond the int maximum of 2,147,483,647, so both
  // amounts must stop there instead of turning negative.
  for (int i = 0; i < 2; ++i) {
    purse.IncreaseCurrency(CurrenciesType::soft, 2'000'000'000);
    bag.IncreaseQuantity("parcel", 2'000'000'000);
  }
  EXPECT_EQ(Soft(), most);
  EXPECT_EQ(bag.GetQuantity("parcel"), most);
}

TEST_F(PurseAndBagTest, WhatWasGivenStaysTheGiversToo) {
  // The list holds pointers and is given out twice. Had the purse kept the prize's own element as
  // its balance, spending 40 would shrink the prize too. The right sum is 100 - 40 + 100 = 160.
  const GameElementList prize{GameElementData::CreateCurrency(CurrenciesType::soft, 100)};
  Get<CollectGameElementsSignal>().Dispatch(prize);
  purse.DecreaseCurrency(CurrenciesType::soft, 40);
  Get<CollectGameElementsSignal>().Dispatch(prize);
  EXPECT_EQ(Soft(), 160);
}

TEST_F(PurseAndBagTest, EverythingFindsItsPlace) {
  Get<CollectGameElementsSignal>().Dispatch({GameElementData::CreateItem("parcel", 2),
                                             GameElementData::CreateItem("jar_small", 3),
                                             GameElementData::CreateState("dresses", 4)});
  EXPECT_EQ(bag.GetItem("parcel")->ToString(),
            "[ItemData: ItemConfigId=parcel, Quantity=2, Catergory=parcels, InUse=False, Properties=[]]");
  EXPECT_EQ(Soft(), 100) << "a jar is worth what is in it";
  EXPECT_EQ(Get<ProgressStateModel>().GetProgressValue("dresses"), 4);

  Get<CollectGameElementsSignal>().Dispatch({GameElementData::CreateItem("nothing", 1)});
  EXPECT_FALSE(bag.HasItem("nothing"));
  EXPECT_THAT(TakeLog(), ElementsAre("Attempted to access non existing item config"));
}

TEST_F(PurseAndBagTest, ItemsAreUsedUp) {
  EXPECT_FALSE(bag.SetItemInUse("parcel"));
  bag.SetQuantity("parcel", 2);
  EXPECT_TRUE(bag.SetItemInUse("parcel"));
  EXPECT_FALSE(bag.DecreaseQuantity("parcel", 3));
  EXPECT_THAT(TakeLog(), ElementsAre("Tried to decrease parcel by 3 when only 2 are available"));
  // Using up the last one leaves the item in the bag with quantity 0 and still in use. That is why
  // the saved list has an entry at 0 below.
  EXPECT_TRUE(bag.DecreaseQuantity("parcel", 2));
  EXPECT_TRUE(bag.HasItem("parcel"));
  EXPECT_EQ(bag.GetItemsInUse().size(), 1u);
  bag.SetAllItemsUnUsed();
  EXPECT_FALSE(db.LoadState<InventoryStateData>()->items.at(0)->inUse);
}

TEST_F(PurseAndBagTest, RestrictionsTellWhatIsLacking) {
  std::vector<std::string> lacking;
  Get<RestrictionsNotMetSignal>().AddListener(nullptr, [&](const GameElementList& restrictions) {
    for (const auto& restriction : restrictions) lacking.push_back(restriction->key);
  });
  purse.IncreaseCurrency(CurrenciesType::soft, 50);
  bag.SetQuantity("parcel", 1);
  auto& verifier = Get<RestrictionVerifier>();
  EXPECT_TRUE(verifier.VerifyRestrictions({}));
  EXPECT_TRUE(verifier.VerifyRestrictions({GameElementData::CreateCurrency(CurrenciesType::hard, 0)}));
  EXPECT_TRUE(lacking.empty());
  // The check goes on after the first failure, so soft (50 of 100) and hats are both reported and
  // the parcel is not. A state without a value fails even for 0, whereas 0 hard passed above.
  EXPECT_FALSE(
      verifier.VerifyRestrictions({GameElementData::CreateCurrency(CurrenciesType::soft, 100),
                                   GameElementData::CreateItem("parcel", 1), GameElementData::CreateState("hats", 0)}));
  EXPECT_THAT(lacking, ElementsAre("soft", "hats"));
}

}  // namespace Quarvel
