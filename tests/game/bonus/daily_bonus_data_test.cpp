#include "game/bonus/daily_bonus_data.h"

#include <gmock/gmock.h>

#include <map>

#include "tests/framework/data/database/faults.h"
#include "tests/framework/data/models/model_fixture.h"

namespace Game {
namespace {

using Engine::TimeSpan;

/// A player and the rules, with the device's clock in the test's hand.
class DailyBonusDataTest : public Quarvel::ModelFixture {
 protected:
  DailyBonusDataTest() {
    Engine::Context::FillComponentsOf(world);
    Start();
  }

  /// The game starts on what was saved.
  void Start() {
    if (life) world.Destroy(*life);
    context.Unbind<GLD::GLDStateModel>();
    context.Unbind<GLD::GLDControl>();
    context.Unbind<GameRecordStateModel>();
    context.Bind<GLD::GLDStateModel>().ToSingleton();
    context.Bind<GameRecordStateModel>().ToSingleton();
    life = &world.Create("life");
    auto& social = life->Add<GLD::GLDControl>();
    social.Startup();
    context.Bind<GLD::GLDControl>().ToValue(social);
    bonus = context.Make<DailyBonusData>();
  }
  /// Puts the game aside, and takes it up so much later.
  void Leave(double hours) {
    life->Get<GLD::GLDControl>()->OnPause(true);
    Pass(hours);
  }
  void Pass(double hours) {
    world.clock.SetNow(world.clock.Now() + std::chrono::seconds(std::llround(hours * 3600)));
    bonus->CheckProgress();
  }

  Engine::Object* life = nullptr;
  std::shared_ptr<DailyBonusData> bonus;
};

TEST_F(DailyBonusDataTest, GivesOneGiftADayForFiveDaysAndBeginsAnew) {
  bonus->CheckProgress();
  for (int day : {1, 2, 3, 4, 5, 1, 2}) {
    EXPECT_EQ(bonus->CurDailyProgress(), day);
    EXPECT_TRUE(bonus->DailyGiftAvailable());
    bonus->RecordTime();
    bonus->CheckProgress();
    EXPECT_FALSE(bonus->DailyGiftAvailable()) << "a second gift on day " << day;
    Pass(23.9);
    EXPECT_FALSE(bonus->DailyGiftAvailable());
    Leave(0.2);
  }
}

TEST_F(DailyBonusDataTest, BeginsAnewForWhoWasAwayForTwoDays) {
  const std::map<double, int> dayAfterHours{{47, 3}, {48, 1}, {-72, 3}};
  for (auto [hours, day] : dayAfterHours) {
    context.Get<GameRecordStateModel>()->SetData("Daily_Progress", 2);
    bonus->RecordTime();
    Leave(hours);
    EXPECT_EQ(bonus->CurDailyProgress(), day) << hours;
    EXPECT_EQ(bonus->DailyGiftAvailable(), std::abs(hours) > 24) << hours;
  }
}

TEST_F(DailyBonusDataTest, ComingBackGivesOneGiftNotOneForEachLook) {
  Leave(100);
  bonus->RecordTime();
  bonus->CheckProgress();
  EXPECT_FALSE(bonus->DailyGiftAvailable());
  EXPECT_EQ(bonus->CurDailyProgress(), 2);
}

TEST_F(DailyBonusDataTest, KeepsGoldDayAndTimer) {
  bonus->CheckProgress();
  bonus->RecordTime();
  Start();
  EXPECT_EQ(life->Get<GLD::GLDControl>()->LeaderboardUnit().mainRoleRankData().Likes, 1250);
  EXPECT_EQ(bonus->CurDailyProgress(), 2);
  EXPECT_FALSE(bonus->DailyGiftAvailable());
  Pass(24);
  EXPECT_TRUE(bonus->DailyGiftAvailable());
}

TEST_F(DailyBonusDataTest, DayAndTimerAreSavedAsAWhole) {
  using Engine::Files;
  for (const auto fault : {Files::Fault::ProcessEnds, Files::Fault::ActsFail}) {
    for (int acts = 0; bonus->CurDailyProgress() == 1; ++acts) {
      ASSERT_LT(acts, 100);
      gameDB.Terminate();
      Quarvel::InProcess([&] {
        Quarvel::CountDatabaseActs();
        Files::SetFault(fault, acts);
        bonus->RecordTime();
        return true;
      });
      Start();
      EXPECT_EQ(bonus->DailyGiftAvailable(), bonus->CurDailyProgress() == 1) << "after act " << acts;
    }
    Pass(100);
    gameDB.Terminate();
    Start();
  }
}

TEST_F(DailyBonusDataTest, OtherBoxesHoldEachAmountOnceAndTwoPiecesOfClothing) {
  RezeZedi::LumoDressItemHolder gown;
  for (int round = 0; round < 2; ++round) {
    bonus->InitItemRate({&gown});
    std::vector<int> coins;
    int dresses = 0;
    for (int box = 0; box < 8; ++box) {
      const auto reward = bonus->GetRandomReward();
      if (reward.type == DailyRewardType::Gold) coins.push_back(reward.CoinNum);
      else dresses += reward.itemData == &gown;
    }
    EXPECT_THAT(coins, testing::UnorderedElementsAre(30, 50, 50, 100, 200, 300));
    EXPECT_EQ(dresses, 2);
  }
  // Who has everything finds gold in their place.
  bonus->InitItemRate({});
  for (int box = 0; box < 8; ++box) EXPECT_GT(bonus->GetRandomReward().CoinNum, 0);
}

}  // namespace
}  // namespace Game
