/*
 * Checks the reckoning of likes, the course of contests and the timers. The fixture's config uses
 * equal minimum and maximum factors, so results can be worked out exactly, while its statistics
 * start with two contests won and four pieces finished. Flags collected in the statistics decide a
 * contest's place and bonus, and committing the result pays the likes to the leaderboard and
 * clears the flags. Timers are driven by moving the clock and stepping the game.
 */
#include <gtest/gtest.h>

#include <limits>

#include "engine/base/random.h"
#include "game/social/gld_leaderboard_unit.h"
#include "game/social/gld_like_unit.h"
#include "game/social/gld_statistics_unit.h"
#include "game/social/gld_timer_unit.h"
#include "game/social/gld_vote_unit.h"
#include "tests/game/social/social_fixture.h"

namespace Game::GLD {
namespace {

using Flag = GLDStatisticsFlagType;

/// A player with a history, and numbers that are easy to reckon with.
class SocialUnitsTest : public SocialFixture {
 protected:
  SocialUnitsTest() {
    Engine::Random::Shared().Seed(7);
    // With the history below, a film starts from 160 + 2 * 10 + 4 * 5 = 200 likes.
    likes.VideoLikeConfigData = {.BaseLikes = 160,
                                 .ContestAddedLikes = 10,
                                 .DIYAddedLikes = 5,
                                 .MissionStepBonusFactor = 10,
                                 .MissionCompleteBonusFactor = 20};
    likes.VideoDislikeConfigData = {.MinBaseFactor = 0.1f, .MaxBaseFactor = 0.1f, .IncompleteAddedFactor = 0.2f};
    likes.VideoViewConfigData = {.MinFactor = 3, .MaxFactor = 3};
    likes.ContestConfigData = {.MinRandomFactor = 1,
                               .MaxRandomFactor = 1,
                               .StylingBonusFactor = 0.1f,
                               .PlaceConfigDatas = {{GLDVotePlace::First, 1000, 50}, {GLDVotePlace::Second, 500, 0}}};
    for (int i = 0; i < 2; ++i) life->StatisticsUnit().IncreaseCount(GLDStatisticsCountType::WinContest);
    for (int i = 0; i < 4; ++i) life->StatisticsUnit().IncreaseCount(GLDStatisticsCountType::CompleteDIY);
  }

  GLDLikeUnitConfigData likes;
};

TEST_F(SocialUnitsTest, FilmsAreLikedForWhatAnOrderAsked) {
  const GLDLikeUnit unit(life->StatisticsUnit(), likes);
  struct Case {
    int steps, done, likes, dislikes;
  };
  // Likes are 200 plus the bonus: three of three steps give 200 * 1.5 = 300. Dislikes are a share
  // of the likes that shrinks with the steps done: 0.1 without an order, 0.1 + 0.2 = 0.3 with none
  // of two done, and for one of three 220 * 0.2 = 44.
  for (const auto& [steps, done, wanted, dislikes] : std::vector<Case>{
           {0, 0, 200, 20},  // No order.
           {3, 3, 300, 0},   // 10 % a step, and 20 % for all.
           {3, 1, 220, 44},  // Two thirds of 0.3.
           {2, 0, 200, 60},
       }) {
    const auto status = unit.GenerateVideoStatusData(steps, done);
    EXPECT_EQ(status.Likes, wanted) << done << " of " << steps;
    EXPECT_EQ(status.Dislikes, dislikes) << done << " of " << steps;
    EXPECT_EQ(status.Views, 3 * (wanted + dislikes));
  }
}

TEST_F(SocialUnitsTest, AContestPaysForPlaceVictoriesAndStyling) {
  const GLDLikeUnit unit(life->StatisticsUnit(), likes);
  // 1000 for the place and 50 for each of the two victories.
  EXPECT_EQ(unit.GenerateContestLikes(GLDVotePlace::First), 1100);
  life->StatisticsUnit().CompleteFlag(Flag::DressUp | Flag::Hair | Flag::UseRV);
  // Three flags are set but two count as styling: 1100 * 1.2 = 1320.
  EXPECT_EQ(unit.GenerateContestLikes(GLDVotePlace::First), 1320);
  // Second place has no bonus for victories: 500 * 1.2 = 600.
  EXPECT_EQ(unit.GenerateContestLikes(GLDVotePlace::Second), 600);
  // Third place has no entry in this config and so pays nothing.
  EXPECT_EQ(unit.GenerateContestLikes(GLDVotePlace::Third), 0);
}

TEST_F(SocialUnitsTest, CareBringsMoreThanLuckInAContest) {
  auto& unit = life->LikeUnit();
  // The two start at opposite ends so that the first draw replaces each of them.
  int lucky = 0, careful = std::numeric_limits<int>::max();
  for (int i = 0; i < 500; ++i) lucky = std::max(lucky, unit.GenerateContestLikes(GLDVotePlace::First));
  life->StatisticsUnit().CompleteFlag(Flag::AllStyling);
  for (int i = 0; i < 500; ++i) careful = std::min(careful, unit.GenerateContestLikes(GLDVotePlace::Third));
  // Compares the worst of 500 styled third places with the best of 500 unstyled first places,
  // under the game's own numbers.
  EXPECT_GT(careful, lucky);
}

TEST_F(SocialUnitsTest, ThePlaceInAContestFollowsWhatSheDidBefore) {
  // An order that was done wins, a special piece comes second.
  const GLDVoteUnitConfigData places{{{GLDVotePlace::First, 100, 100, 0, 0}, {GLDVotePlace::Second, 0, 0, 100, 0}}};
  auto& statistics = life->StatisticsUnit();
  GLDVoteUnit unit(*context.Get<GLDStateModel>(), statistics, life->LikeUnit(), life->LeaderboardUnit(),
                   *context.Get<GLDVoteResultGeneratedSignal>(), places);
  // The order matters: the first contest ends second even with every condition met, and the same
  // flags win the next one.
  const std::vector<std::pair<Flag, GLDVotePlace>> contests{
      {Flag::AllVoteCondition, GLDVotePlace::Second},  // Her first.
      {Flag::AllVoteCondition, GLDVotePlace::First},
      {Flag::CompleteRequest | Flag::AllStyling, GLDVotePlace::First},
      {Flag::UseRV, GLDVotePlace::Second},
      {Flag::None, GLDVotePlace::Third},
  };
  for (auto [flags, place] : contests) {
    statistics.CompleteFlag(flags);
    const auto result = unit.CurrResultData();
    EXPECT_EQ(result.Place, place) << static_cast<int>(flags);
    // Asking again must return the result already drawn, not a new one.
    EXPECT_EQ(unit.CurrResultData().Likes, result.Likes);

    const int before = life->LeaderboardUnit().mainRoleRankData().Likes;
    unit.CommitContestResult();
    // The second commit must pay nothing and count no further contest.
    unit.CommitContestResult();
    EXPECT_EQ(life->LeaderboardUnit().mainRoleRankData().Likes, before + result.Likes);
    // Flags left over would help her in the next contest; the last case, without flags, would then
    // not end third.
    EXPECT_EQ(statistics.FlagTypes(), Flag::None);
  }
  EXPECT_EQ(statistics.GetCount(GLDStatisticsCountType::FinishContest), 5);
  // Two victories from the fixture and two from the first places above.
  EXPECT_EQ(statistics.GetCount(GLDStatisticsCountType::WinContest), 2 + 2);
}

TEST_F(SocialUnitsTest, ATimerTellsOnceThatItsTimeHasCome) {
  int told = 0;
  auto count = [&](GLDTimerID) { ++told; };
  context.Get<GLDTimerTargetReachedSignal>()->AddListener(life, count);
  auto& timers = life->TimerUnit();
  const auto toldAfter = [&](double hours) {
    Pass(hours);
    // Moving the clock alone sends no signal; the game has to run for the timer to be looked at.
    Step(120);
    // Returns the count and sets it to 0, so each call reports just its own stretch of time.
    return std::exchange(told, 0);
  };
  EXPECT_EQ(toldAfter(100), 0) << "it was never started";
  for (int round = 0; round < 2; ++round) {
    timers.StartTimer(GLDTimerID::DailyGift);
    EXPECT_EQ(toldAfter(23.9), 0);
    // 23.9 + 0.2 hours is just past the 24 that this timer waits, and a further day brings no
    // second signal until it is started again.
    EXPECT_EQ(toldAfter(0.2), 1);
    EXPECT_EQ(toldAfter(24), 0);
  }
  timers.FinishTimer(GLDTimerID::DailyGift);
  // A finished timer must ignore this and send nothing.
  timers.ReachTargetNow(GLDTimerID::DailyGift);
  EXPECT_EQ(toldAfter(1), 0) << "it doesn't run";
  EXPECT_FALSE(timers.StartTimer(GLDTimerID::None));
}

TEST_F(SocialUnitsTest, AClockThatIsBehindShortensAWaitButSendsNothing) {
  life->TimerUnit().StartTimer(GLDTimerID::DailyGift);
  db.GetOutdatedData();
  // What StartTimer saved is marked as updated, so any row found outdated below would come from
  // the tick.
  db.SetSyncStatus(Quarvel::SyncStatus::InProgress, Quarvel::SyncStatus::Updated);
  Pass(-0.1);
  life->TimerUnit().TimerTick();
  // With the clock 6 minutes behind, 24.1 hours would be left; the tick brings the target down to
  // a full wait of 24 from now.
  EXPECT_EQ(db.LoadState<GLDStateData>()->TimerDic[GLDTimerID::DailyGift].TargetTime,
            Engine::UtcTime::Now() + Engine::TimeSpan::Hours(24));
  EXPECT_TRUE(db.GetOutdatedData().playerData.empty()) << "her likes of another phone would be lost";
}

}  // namespace
}  // namespace Game::GLD
