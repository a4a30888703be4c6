/*
 * Checks which reward comes next, when it may be taken, how large it is and how mystery boxes are
 * opened. A scheme is a reward_config row, and its rewards are reward_item_config rows that point
 * to it. Tests write these rows, send SyncConfigsSignal where models may already have read older
 * ones, and move the clock with SetTime. Box tests go through the signals bound in the
 * constructor, so the commands, the bag and the purse work together.
 */
#include "engine/base/random.h"
#include "framework/economy/rewards/mystery_box_commands.h"
#include "tests/framework/economy/economy_fixture.h"

namespace Quarvel {

using testing::ElementsAre;

class RewardsTest : public EconomyFixture {
 protected:
  RewardsTest() {
    context.BindShared<OpenMysteryBoxSignal, MysteryBoxOpenedSignal, DoubleUpMysteryBoxSignal>();
    context.On<OpenMysteryBoxSignal>().Run<CollectMysteryBoxCommand>();
    context.On<DoubleUpMysteryBoxSignal>().Run<DoubleUpMysteryBoxCommand>();
  }
  /// A scheme with rewards "0", "1", ...
  void SaveScheme(const std::string& json, int count, const std::string& reward = R"("weight":1)") {
    // Both JSON arguments are fragments without outer braces. A row replaces the one with the same
    // id and leaves others in place, so a smaller count does not remove rewards saved earlier.
    SaveRows("reward_config", {{"scheme", json}});
    for (int index = 0; index < count; ++index)
      SaveRows("reward_item_config",
               {{std::to_string(index), fmt::format(R"("rewardConfigId":"scheme","index":{},{})", index, reward)}});
  }
  std::string Next() { return Get<RewardStateModel>().NextReward("scheme")->id; }
  void Claim(const std::string& id) { EXPECT_TRUE(Get<RewardStateModel>().ClaimReward("scheme", id)); }
};

TEST_F(RewardsTest, ASequenceGoesRound) {
  SaveScheme(R"("rewardType":2,"delays":[24])", 3);
  for (const char* expected : {"0", "1", "2", "0"}) {
    EXPECT_EQ(Next(), expected);
    // Next is asked twice in each round: asking does not move the sequence on, claiming does.
    Claim(Next());
  }
  const auto history = db.LoadState<RewardStateData>()->rewards;
  ASSERT_EQ(history.size(), 1u) << "it begins anew when a reward repeats";
  // The date is kept in UTC. The tests' clock starts at 12 in SetTime's hours, which is 11:00 UTC.
  EXPECT_EQ(history[0]->rewardDate, "2027-01-04T11:00:00Z");
}

TEST_F(RewardsTest, ACalendarGoesOnWithTheTime) {
  // Reward "1" is claimed at 12 and four rewards exist. With a delay of 24, 50 hours hold two
  // whole delays, so 1 + 2 gives "3", and 73 hold three, so 4 wraps round to "0". After 1 hour the
  // next is already "2". With delayType 1 the step to "3" lies between 71 and 79 on the clock. A
  // delay of 0 skips nothing.
  const struct {
    const char* scheme;
    double hours;
    const char* next;
  } cases[] = {{R"("delays":[24])", 1, "2"},
               {R"("delays":[24])", 50, "3"},
               {R"("delays":[24])", 73, "0"},
               {R"("delays":[1],"delayType":1)", 43, "2"},
               {R"("delays":[1],"delayType":1)", 59, "2"},
               {R"("delays":[1],"delayType":1)", 67, "3"},
               {R"("delays":[0])", 50, "2"}};
  SaveScheme(cases[0].scheme, 4);
  for (const auto& row : cases) {
    SaveRows("reward_config", {{"scheme", row.scheme}});
    // The models were built in an earlier round, so they must be told that the table has changed.
    Get<SyncConfigsSignal>().Dispatch({"reward_config"});
    SetTime(12);
    Claim("1");
    SetTime(12 + row.hours);
    EXPECT_EQ(Next(), row.next) << row.scheme << " after " << row.hours;
  }
}

TEST_F(RewardsTest, AGiftComesOnceADay) {
  SaveRows("reward_config", {{"gifts", R"("rewardType":1,"delays":[1],"delayType":1)"}});
  Get<SyncConfigsSignal>().Dispatch({"reward_config"});
  auto& service = Get<RewardService>();
  // The visits add 50, nothing, 80, 120 and 50. At 13 the day's gift is already taken. The last
  // visit comes 48 hours after the one before, so a day was missed and the gifts start again with
  // the first.
  const struct {
    double hours;
    int soft;
  } visits[] = {{12, 50}, {13, 50}, {36, 130}, {60, 250}, {12 + 96, 300}};
  for (const auto& visit : visits) {
    SetTime(visit.hours);
    service.CollectReward("gifts");
    EXPECT_EQ(Soft(), visit.soft) << visit.hours;
  }
}

TEST_F(RewardsTest, HelpersMultiplyTheAmounts) {
  const struct {
    const char* factors;
    int amount;
    bool video, friends;
    // Without doubleFactor the video's 2 wins over the friends' 1.5, and 10 becomes 20. With it
    // both apply: 10 * 2 * 1.5 = 30. Halves go to the even number, so 12.5 becomes 12 and 7.5
    // becomes 8.
    int expected;
  } cases[] = {
      {R"("rvFactor":2,"socialFactor":1.5)", 10, true, true, 20},
      {R"("rvFactor":2,"socialFactor":1.5,"doubleFactor":true)", 10, true, true, 30},
      {R"("rvFactor":2,"socialFactor":1.5)", 10, false, true, 15},
      {R"("rvFactor":2.5)", 5, true, false, 12},
      {R"("rvFactor":1.5)", 5, true, false, 8},
  };
  for (const auto& row : cases) {
    SaveScheme(row.factors, 1,
               fmt::format(R"("allowSocialFactor":true,"allowRVFactor":true,"rewards":[{{"key":"soft","value":{}}}])",
                           row.amount));
    Get<SyncConfigsSignal>().Dispatch({"reward_config", "reward_item_config"});
    // A new service for each row, so that a factor switched on for one row does not reach the
    // next.
    const auto service = context.Make<RewardService>();
    if (row.video) service->ActivateRVFactor("scheme");
    if (row.friends) service->ActivateSocialFactor();
    EXPECT_EQ(service->ClaimItemConfigId("0")[0]->value, row.expected) << row.factors;
    if (row.friends) continue;
    EXPECT_EQ(service->ClaimItemConfigId("0")[0]->value, row.amount) << "one video, one reward";
  }
}

TEST_F(RewardsTest, ChanceFollowsTheWeights) {
  SaveScheme(R"("rewardType":3,"delayType":3)", 3);
  // Replaces two of the three rows, so the weights are now 1, 3 and 0.
  SaveRows("reward_item_config", {{"1", R"("rewardConfigId":"scheme","index":1,"weight":3)"},
                                  {"2", R"("rewardConfigId":"scheme","index":2,"weight":0)"}});
  // The fixed seed makes the draws repeatable. Reward "1" has 3 of 4 parts, so about 150 of 200
  // draws, and weight 0 keeps "2" out, which leaves two different ids.
  Engine::Random::Shared().Seed(1);
  auto& service = Get<RewardService>();
  std::map<std::string, int> drawn;
  for (int draw = 0; draw < 200; ++draw) ++drawn[service.CollectRandomReward("scheme").rewardItemId];
  EXPECT_EQ(drawn.size(), 2u);
  EXPECT_NEAR(drawn["1"], 150, 20);
  // Naming "2" brings it out in spite of its weight of 0.
  EXPECT_EQ(service.CollectRandomReward("scheme", {"2"}, true).rewardItemId, "2");
  EXPECT_EQ(service.CollectRandomReward("scheme", 0).rewardItemId, "");
}

TEST_F(RewardsTest, ABoxIsOpenedOnlyForAPrize) {
  auto& bag = Get<InventoryStateModel>();
  auto& open = Get<OpenMysteryBoxSignal>();
  MysteryBoxData prize;
  const int& opened = Count<MysteryBoxOpenedSignal>();
  Get<MysteryBoxOpenedSignal>().AddListener(nullptr, [&](const MysteryBoxData& box) { prize = box; });
  const auto parcel = *Get<ItemConfigModel>().GetItem("parcel");

  open.Dispatch(parcel);
  EXPECT_THAT(TakeLog(), ElementsAre("The player has no mystery box with id : parcel"));

  bag.SetQuantity("parcel", 2);
  open.Dispatch(parcel);
  EXPECT_EQ(bag.GetQuantity("parcel"), 1);
  ASSERT_EQ(opened, 1);
  const int won = Soft();
  EXPECT_EQ(won, prize.rewards.at(0)->value);
  Get<CurrencyStateModel>().DecreaseCurrency(CurrenciesType::soft, 40);
  Get<DoubleUpMysteryBoxSignal>().Dispatch(prize);
  // Doubling adds the prize once more and does not double the balance. After 40 were spent in
  // between, that gives 2 * won - 40 and not 2 * won - 80.
  EXPECT_EQ(Soft(), 2 * won - 40);

  // With a delay of 24 hours and no time passed since the last box, opening must leave the parcel
  // in the bag.
  SaveRows("reward_config", {{"parcel", R"("rewardType":4,"delays":[24])"}});
  Get<SyncConfigsSignal>().Dispatch({"reward_config"});
  open.Dispatch(parcel);
  EXPECT_EQ(bag.GetQuantity("parcel"), 1) << "it waits until its time has come";
  EXPECT_EQ(opened, 1);
}

TEST_F(RewardsTest, WhatIsNoBoxIsRefused) {
  const struct {
    ItemType type;
    const char *scheme, *error;
  } cases[] = {{ItemType::Item, "parcel", "CollectMysteryBox - input item is not of reward type : box"},
               {ItemType::Reward, "none", "Cannot find reward with id : none"},
               {ItemType::Reward, "gifts",
                "Attempted to collect mystery box using a reward of a different type. Reward Id: gifts"}};
  // No item "box" was put in the bag, yet the errors speak of the type and the scheme. Those are
  // checked before ownership.
  for (const auto& row : cases) {
    ItemConfigData box;
    box.id = "box";
    box.itemType = row.type;
    box.itemTypeKey = row.scheme;
    Get<OpenMysteryBoxSignal>().Dispatch(box);
    EXPECT_THAT(TakeLog(), ElementsAre(row.error));
  }
}

}  // namespace Quarvel
