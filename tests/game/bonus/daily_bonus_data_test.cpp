/*
 * Tests the daily gift: when it is due, which day of five it belongs to, and what the other boxes
 * hold. The fixture moves the test clock through SocialFixture and then calls CheckProgress, which
 * brings the bonus up to date. Start builds the bonus anew over the same saved data, so the tests
 * can tell what was stored from what was only in memory.
 */
#include "game/bonus/daily_bonus_data.h"

#include <gmock/gmock.h>

#include <map>

#include "game/data/game_record_state_model.h"
#include "game/roles/catalogue/lumo_dress_holders.h"
#include "game/social/gld_leaderboard_unit.h"
#include "game/social/gld_timer_unit.h"
#include "tests/framework/data/database/faults.h"
#include "tests/game/social/social_fixture.h"

namespace Game {
namespace {

/// A player and the rules.
class DailyBonusDataTest : public GLD::SocialFixture {
 protected:
  DailyBonusDataTest() { MakeBonus(); }

  void Start() {
    SocialFixture::Start();
    MakeBonus();
  }
  void Leave(double hours) {
    SocialFixture::Leave(hours);
    bonus->CheckProgress();
  }
  void Pass(double hours) {
    SocialFixture::Pass(hours);
    bonus->CheckProgress();
  }

  std::shared_ptr<DailyBonusData> bonus;

 private:
  void MakeBonus() {
    // Without the new binding, Make would hand the bonus the record model that is already in
    // memory, and a restart would not read what was saved.
    context.Unbind<GameRecordStateModel>();
    context.Bind<GameRecordStateModel>().ToSingleton();
    bonus = context.Make<DailyBonusData>();
  }
};

TEST_F(DailyBonusDataTest, GivesOneGiftADayForFiveDaysAndBeginsAnew) {
  bonus->CheckProgress();
  for (int day : {1, 2, 3, 4, 5, 1, 2}) {
    EXPECT_EQ(bonus->CurDailyProgress(), day);
    EXPECT_TRUE(bonus->DailyGiftAvailable());
    bonus->RecordTime();
    bonus->CheckProgress();
    EXPECT_FALSE(bonus->DailyGiftAvailable()) << "a second gift on day " << day;
    // On day 5 this reads 6 for a while; the count goes back to 1 when the next gift falls due.
    EXPECT_EQ(bonus->CurDailyProgress(), day + 1) << "its tick stays until the next gift";
    Pass(23.9);
    EXPECT_FALSE(bonus->DailyGiftAvailable());
    // 23.9 and 0.2 hours make 24.1, just past the day that a gift takes.
    Leave(0.2);
  }
}

TEST_F(DailyBonusDataTest, NoClockBringsAGiftEarlyOrKeepsItAway) {
  bonus->RecordTime();
  world.clock.SetZoneOffset(std::chrono::hours(-11));
  EXPECT_FALSE(bonus->DailyGiftAvailable()) << "she flew west";
  for (double hours : {-2, -1000}) {
    Pass(hours);
    life->TimerUnit().TimerTick();
    EXPECT_FALSE(bonus->DailyGiftAvailable()) << hours;
  }
  Start();
  Pass(24);
  EXPECT_TRUE(bonus->DailyGiftAvailable());
}

TEST_F(DailyBonusDataTest, BeginsAnewForWhoWasAwayForTwoDays) {
  const std::map<double, int> dayAfterHours{{47, 3}, {48, 1}};
  for (auto [hours, day] : dayAfterHours) {
    // RecordTime moves the day from 2 to 3. After 47 hours day 3 is still open, after 48 the count
    // begins at 1.
    context.Get<GameRecordStateModel>()->SetData("Daily_Progress", 2);
    bonus->RecordTime();
    Leave(hours);
    EXPECT_EQ(bonus->CurDailyProgress(), day) << hours;
    EXPECT_TRUE(bonus->DailyGiftAvailable()) << hours;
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
  life->LeaderboardUnit().CommitMainRoleLikes(1250, true, false);
  bonus->RecordTime();
  Start();
  EXPECT_EQ(life->LeaderboardUnit().mainRoleRankData().Likes, 1250);
  EXPECT_EQ(bonus->CurDailyProgress(), 2);
  EXPECT_FALSE(bonus->DailyGiftAvailable());
  Pass(24);
  EXPECT_TRUE(bonus->DailyGiftAvailable());
}

TEST_F(DailyBonusDataTest, DayAndTimerAreSavedAsAWhole) {
  using Engine::Files;
  for (const auto fault : {Files::Fault::ProcessEnds, Files::Fault::ActsFail}) {
    // Each round fails one database act later than the last, until the save gets through and the
    // day is 2.
    for (int acts = 0; bonus->CurDailyProgress() == 1; ++acts) {
      ASSERT_LT(acts, 100);
      gameDB.Terminate();
      InProcess([&] {
        Quarvel::CountDatabaseActs();
        Files::SetFault(fault, acts);
        bonus->RecordTime();
        return true;
      });
      Start();
      // Either both parts were saved or neither was: day 1 with a gift still due, or day 2 with
      // the timer running.
      EXPECT_EQ(bonus->DailyGiftAvailable(), bonus->CurDailyProgress() == 1) << "after act " << acts;
    }
    // After 100 hours away the day is 1 again, which the loop needs for the next kind of fault.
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
    // Six boxes of gold and two of clothing make the eight, and InitItemRate fills them anew for
    // the second round.
    EXPECT_THAT(coins, testing::UnorderedElementsAre(10, 20, 20, 30, 40, 60));
    EXPECT_EQ(dresses, 2);
  }
  // Who has everything finds gold in their place.
  bonus->InitItemRate({});
  for (int box = 0; box < 8; ++box) EXPECT_GT(bonus->GetRandomReward().CoinNum, 0);
}

}  // namespace
}  // namespace Game
