/*
 * Exercises the ranking in which the player competes with rivals whose likes grow while she is
 * away. Most tests set up rows, add to her likes with CommitMainRoleLikes, let time go by with
 * Leave or Pass and call Start, which reads the saved record and settles what the rivals gained.
 * Throughout, rows must stay sorted by likes with places counted from 1, and each row remembers an
 * earlier place so that a move can be shown. ShouldShowRanking tells that such a move is still
 * waiting to be seen.
 */
#include <gtest/gtest.h>

#include <limits>

#include "engine/base/random.h"
#include "game/social/gld_leaderboard_config.h"
#include "game/social/gld_leaderboard_unit.h"
#include "game/social/gld_like_unit.h"
#include "game/social/gld_statistics_unit.h"
#include "game/social/gld_timer_unit.h"
#include "game/social/gld_vote_unit.h"
#include "tests/game/social/social_fixture.h"

namespace Game::GLD {
namespace {

class LeaderboardTest : public SocialFixture {
 protected:
  // Rivals gain at random, so a fixed seed makes the bounds below give the same result on each
  // run.
  LeaderboardTest() { Engine::Random::Shared().Seed(7); }

  GLDLeaderboardUnit& Board() { return life->LeaderboardUnit(); }
  const GLDLeaderboardRoleRankData& Her() { return Board().mainRoleRankData(); }
  /// Ranked rows: `{{"ava", 500}, {"lumo", 400}}`.
  void Put(const std::vector<std::pair<std::string, int>>& rows) {
    // Edits the saved rows in place, so the running unit sees them without a Start. Rows must be
    // given from most likes to fewest, as nothing here sorts them.
    auto& saved = Saved().LeaderboardStateData.RankDatas;
    saved.clear();
    for (auto& [id, likes] : rows) {
      // Taken before the row is added, so the first gets place 1. It fills both the present and
      // the remembered place.
      const int place = static_cast<int>(saved.size()) + 1;
      saved.push_back({id, likes, place, place});
    }
  }
  /// All names, with the places that they remember.
  std::string Order() {
    std::string order;
    for (auto& row : Board().RoleRankDatas()) order += fmt::format("{}{} ", row.RoleId, row.LastRanking);
    return order;
  }
  void ExpectInOrder() {
    const auto& rows = Board().RoleRankDatas();
    for (size_t i = 0; i < rows.size(); ++i) {
      EXPECT_EQ(rows[i].Ranking, static_cast<int>(i) + 1);
      // The first row is compared with itself, which keeps the index from running below zero.
      EXPECT_GE(rows[i ? i - 1 : 0].Likes, rows[i].Likes) << rows[i].RoleId;
    }
  }
  /// A garment that somebody ordered, and a contest for which she was styled.
  void PlayADay() {
    // The flags must be set before the contest result is drawn, as they decide it, and the result
    // is drawn before it is committed.
    auto& done = life->StatisticsUnit();
    Board().CommitMainRoleLikes(life->LikeUnit().GenerateVideoStatusData(3, 3).Likes, true);
    done.IncreaseCount(GLDStatisticsCountType::CompleteDIY);
    done.CompleteFlag(GLDStatisticsFlagType::AllStyling | GLDStatisticsFlagType::CompleteRequest);
    life->VoteUnit().CurrResultData();
    life->VoteUnit().CommitContestResult();
  }
  std::map<std::string, int> LikesOfRivals() {
    std::map<std::string, int> likes;
    for (auto& row : Board().RoleRankDatas())
      if (!Board().IsMainRole(row.RoleId)) likes[row.RoleId] = row.Likes;
    return likes;
  }
};

TEST_F(LeaderboardTest, ANewPlayerStandsLastAndOneFromBeforeWhereHerLikesBelong) {
  EXPECT_EQ(Her().Ranking, std::ssize(LikesOfRivals()) + 1);
  EXPECT_EQ(Her().Likes, 0);

  // As it was saved before there were rivals.
  gameDB.UpdateState("gameGLDState", R"({"TimerDic": {"DailyGift": {"IsTiming": true, "FinishCount": 3}},
    "LeaderboardStateData": {"RankDatas": [{"RoleId": "lumo", "Likes": 4890}]}})");
  Start();
  EXPECT_EQ(Her().Likes, 4890);
  // Ten of the rivals that Start added have more than 4890 likes.
  EXPECT_EQ(Her().Ranking, 11);
  EXPECT_FALSE(Board().ShouldShowRanking);
  // Adding the rivals must leave the other parts of the saved state alone.
  EXPECT_EQ(life->TimerUnit().GetTimerData(GLDTimerID::DailyGift)->FinishCount, 3);
  ExpectInOrder();
  // A second start must not add the rivals again or move her.
  Start();
  EXPECT_EQ(Her().Ranking, 11);
}

TEST_F(LeaderboardTest, HerLikesDecideHerPlace) {
  struct Case {
    int has, gains;
    bool updateLast;
    std::string order;
    bool moved;
  };
  // Her remembered place stays 4 in each case, as that is where she started. With 250 more she has
  // 350 and passes c; with 300 more she has 400, equals b and goes in before her. A loss of 50
  // counts as 0.
  for (const auto& [has, gains, updateLast, order, moved] : std::vector<Case>{
           {100, 0, true, "a1 b2 c3 lumo4 ", false},
           {100, 250, true, "a1 b2 lumo4 c3 ", true},
           {100, 300, true, "a1 lumo4 b2 c3 ", true},  // Before her equals.
           {100, 900, false, "lumo4 a1 b2 c3 ", true},
           {100, -50, true, "a1 b2 c3 lumo4 ", false},
       }) {
    Put({{"a", 500}, {"b", 400}, {"c", 300}, {"lumo", has}});
    Board().ShouldShowRanking = false;
    Board().CommitMainRoleLikes(gains, updateLast);
    EXPECT_EQ(Order(), order) << gains;
    EXPECT_EQ(Board().ShouldShowRanking, moved) << gains;
    EXPECT_EQ(Her().Likes, has + std::max(gains, 0));
    ExpectInOrder();
  }
}

TEST_F(LeaderboardTest, TheWayOfAWholeContestIsRemembered) {
  Put({{"a", 500}, {"b", 400}, {"c", 300}, {"lumo", 100}});
  Board().ResetRoleLastRankings();
  // From 100 she goes to 300, level with c and so third, then to 400, level with b and so second.
  // The last commit moves nothing, yet the ranking must still be shown, with the 4 from which she
  // set out.
  Board().CommitMainRoleLikes(200, false);
  Board().CommitMainRoleLikes(100, false);
  Board().CommitMainRoleLikes(0, false);
  EXPECT_TRUE(Board().ShouldShowRanking);
  EXPECT_EQ(Order(), "a1 lumo4 b2 c3 ");
}

TEST_F(LeaderboardTest, WhereSheCameFromIsKeptUntilSheHasSeenTheRanking) {
  Put({{"a", 500}, {"b", 400}, {"c", 300}, {"lumo", 100}});
  // 350 likes lift her from place 4 to 3. The next 10 leave her there, and the 4 must not be
  // overwritten with 3 although an update is asked for.
  Board().CommitMainRoleLikes(250, true);
  Board().CommitMainRoleLikes(10, true);
  // A contest begins.
  Board().ResetRoleLastRankings();
  // 460 likes bring her to place 2, still remembered as coming from 4, because the ranking hasn't
  // been shown yet.
  Board().CommitMainRoleLikes(100, true);
  EXPECT_EQ(Her().LastRanking, 4);
  Board().ShouldShowRanking = false;
  // Now the old move counts as seen, so 560 likes take her to first with 2 as the place she came
  // from.
  Board().CommitMainRoleLikes(100, true);
  EXPECT_EQ(Her().LastRanking, 2);
}

TEST_F(LeaderboardTest, WhoWasPassedIsOnHerWayDown) {
  Put({{"a", 500}, {"b", 400}, {"lumo", 390}});
  // 410 likes put her just ahead of b, who has 400 and gets thirty days to pass her again.
  Board().CommitMainRoleLikes(20, true);
  ASSERT_EQ(Her().Ranking, 2);
  Leave(30 * 24);
  Start();
  ASSERT_EQ(Her().Ranking, 3);
  EXPECT_EQ(Her().LastRanking, 2);
}

TEST_F(LeaderboardTest, RivalsMoveOnlyWhileSheIsAway) {
  struct Case {
    const char* what;
    std::string left, back;
    /// How many gain at least and at most: on a new day, and two in 24 hours.
    int least, most;
  };
  for (const auto& [what, left, back, least, most] : std::vector<Case>{
           {"an hour", "2026-03-10T12:00", "2026-03-10T13:00", 0, 1},
           {"an evening", "2026-03-10T08:00", "2026-03-10T20:00", 1, 1},
           {"over midnight", "2026-03-10T23:50", "2026-03-11T00:10", 3, 7},
           {"a year", "2026-03-10T12:00", "2027-03-10T12:00", 3, 54},
           {"a clock that was turned back", "2026-03-10T12:00", "2025-03-10T12:00", 0, 0},
       }) {
    SCOPED_TRACE(what);
    const auto set = [this](const std::string& time) {
      const auto local = Engine::DateTime::Parse(time, "yyyy-MM-ddTHH:mm");
      // Moves the clock by the distance between the wanted local time and the local time now, so
      // the zone of the machine doesn't matter.
      world.clock.SetNow(world.clock.Now() +
                         std::chrono::duration_cast<Engine::Nanoseconds>(
                             std::chrono::duration<double>((*local - Engine::DateTime::Now()).TotalSeconds())));
    };
    set(left);
    // The stay away is reckoned from this pause. Setting the clock afterwards changes no likes
    // until Start runs.
    life->OnPause(true);
    const auto before = LikesOfRivals();
    set(back);
    EXPECT_EQ(LikesOfRivals(), before) << "while the game runs";
    Start();
    int gained = 0;
    for (auto& [id, likes] : LikesOfRivals()) {
      EXPECT_GE(likes, before.at(id));
      // Counts the rivals who gained, not how much they gained.
      gained += likes > before.at(id);
    }
    EXPECT_GE(gained, least);
    EXPECT_LE(gained, most);
    ExpectInOrder();
  }
}

TEST_F(LeaderboardTest, AYearAwayCostsAPlaceOrTwoAndAFlightNone) {
  Board().CommitMainRoleLikes(9000, true);
  const int place = Her().Ranking;
  Leave(365 * 24);
  Start();
  EXPECT_GE(Her().Ranking, place);
  EXPECT_LE(Her().Ranking, place + 4);

  // Twelve hours later by the clock on the wall, and none by any other.
  world.clock.SetZoneOffset(std::chrono::hours(-6));
  // She pauses under an offset of -6 hours and returns under +6, so a reckoning by local time
  // would see half a day go by.
  life->OnPause(true);
  const auto before = LikesOfRivals();
  world.clock.SetZoneOffset(std::chrono::hours(6));
  Start();
  EXPECT_EQ(LikesOfRivals(), before);
}

TEST_F(LeaderboardTest, AYearOfLookingInLeavesTheFirstAndTheNextWithinReach) {
  // Taken before the year begins, as the measure for how far the leader may grow.
  const int first = Board().RoleRankDatas()[0].Likes;
  for (int day = 0; day < 365; ++day) {
    Leave(24);
    Start();
  }
  ExpectInOrder();
  EXPECT_LT(Board().RoleRankDatas()[0].Likes, 4 * first);
  // She has earned nothing all year, so five days of play must be enough to bring her to place 18
  // or better.
  for (int day = 0; day < 5; ++day) PlayADay();
  EXPECT_LT(Her().Ranking, 19);
}

TEST_F(LeaderboardTest, AClockThatWasSetForthAndBackHoldsNothingUp) {
  for (const double days : {1, 3650}) {
    SCOPED_TRACE(days);
    Put({{"a", 500}, {"b", 400}, {"lumo", 100}});
    Leave(days * 24);
    Start();
    // She comes first in the future.
    Board().CommitMainRoleLikes(1'000'000, true);
    Leave(-days * 24);
    const auto before = LikesOfRivals();
    Start();
    EXPECT_EQ(LikesOfRivals(), before);
    // Ends as soon as somebody passes her. A time of leaving that stayed in the future would hold
    // the rivals still for up to 3650 days, far longer than these thirty.
    for (int day = 0; day < 30 && Her().Ranking == 1; ++day) {
      Leave(24);
      Start();
    }
    EXPECT_EQ(Her().Ranking, 2) << "nobody dares to pass her";
    ExpectInOrder();
  }
}

TEST_F(LeaderboardTest, LikesDoNotTurnOver) {
  constexpr int most = std::numeric_limits<int>::max();
  Put({{"lumo", most - 10}, {"a", most - 20}});
  // A plain sum would overflow by 990; the likes stop at the largest int instead. No rival can
  // then have more than she has, so she stays first.
  Board().CommitMainRoleLikes(1000, true);
  EXPECT_EQ(Her().Likes, most);
  for (int day = 0; day < 20; ++day) {
    Leave(24);
    Start();
    ExpectInOrder();
  }
  EXPECT_EQ(Her().Ranking, 1);
}

TEST_F(LeaderboardTest, ADamagedRecordBeginsAnew) {
  // The place of a new player, to which each damaged record must bring her back.
  const int last = Her().Ranking;
  // The last record says that the unit was set up already although its rows can't be read, so that
  // flag alone can't decide whether rivals are needed.
  for (const std::string damaged :
       {"", "null", "[]", "{\"LeaderboardStateData\": {\"RankDatas\": [{\"RoleId\"", "{\"LeaderboardStateData\": 5}",
        R"({"UnitInitDic":{"GLDLeaderboardUnit":true},"LeaderboardStateData":5})"}) {
    SCOPED_TRACE(damaged);
    gameDB.UpdateState("gameGLDState", damaged);
    Start();
    TakeLog();
    EXPECT_EQ(Her().Ranking, last);
    // Starting anew isn't enough: the new record must also be saved in a form that the next Start
    // can read.
    Board().CommitMainRoleLikes(3000, true);
    Start();
    EXPECT_EQ(Her().Likes, 3000) << "it isn't kept";
    ExpectInOrder();
  }
}

TEST_F(LeaderboardTest, TheServerCannotTakeHerLikes) {
  Board().CommitMainRoleLikes(3000, true);
  for (const std::string ranking :
       {"null", R"({"a":[1]})", R"({"RankDatas":null})", R"({"RankDatas":[{"a":1}]})", R"({"RankDatas":[{}, 5]})"}) {
    SCOPED_TRACE(ranking);
    gameDB.SetSyncStatus(Quarvel::SyncStatus::Outdated, Quarvel::SyncStatus::Updated);
    // The row as a whole is accepted, but its unreadable ranking must not replace the 3000 likes
    // stored here. Some of the rankings are lists in which just the rows are wrong.
    EXPECT_TRUE(gameDB.SyncState(
        "gameGLDState", R"({"UnitInitDic":{"GLDLeaderboardUnit":true},"LeaderboardStateData":)" + ranking + "}"));
    Start();
    EXPECT_EQ(Her().Likes, 3000);
    TakeLog();
  }
}

TEST_F(LeaderboardTest, WhoseRowWasLostBeginsBelowHerRivals) {
  // Her own row is left out, so Start has to add it, below the two rivals and with its place
  // remembered.
  Put({{"a", 500}, {"b", 400}});
  life->OnPause(true);
  Start();
  EXPECT_EQ(Order(), "a1 b2 lumo3 ");
}

/// With the numbers that the game has.
TEST_F(LeaderboardTest, WhoPlaysADayClimbsAndNobodyStaysFirst) {
  constexpr int players = 5, days = 60;
  /// From that day on she stands at least there.
  const std::map<int, int> places{{1, 16}, {7, 10}, {20, 5}};
  int evenings = 0, first = 0;
  for (int player = 0; player < players; ++player) {
    // Each player begins with an empty record, so the one before her leaves nothing behind.
    gameDB.UpdateState("gameGLDState", "{}");
    Start();
    for (int day = 1; day <= days; ++day) {
      PlayADay();
      // Finds the last milestone at or before the day: for day 10 upper_bound gives 20 and the one
      // before it is 7, so place 10 is the limit. The entry for day 1 makes sure that there is
      // one.
      EXPECT_LE(Her().Ranking, std::prev(places.upper_bound(day))->second) << "day " << day;
      evenings += day > days / 2;
      first += day > days / 2 && Her().Ranking == 1;
      Leave(24);
      Start();
    }
  }
  // Days 31 to 60 of five players make 150 evenings, so she must be first on more than 30 and
  // fewer than 120 of them.
  EXPECT_GT(first, evenings / 5);
  EXPECT_LT(first, evenings * 4 / 5);
}

TEST_F(LeaderboardTest, WhoNeverLeftFindsHerRivalsAsTheyWere) {
  const auto before = LikesOfRivals();
  // Hours that pass without a pause earn the rivals nothing at the next Start.
  Pass(1000);
  // The game was killed on the first day.
  Start();
  EXPECT_EQ(LikesOfRivals(), before);
}

TEST_F(LeaderboardTest, ACrashDoesNotMakeTheSameDaysPassTwice) {
  Leave(10 * 24);
  Start();
  Board().CommitMainRoleLikes(10, true);
  const auto before = LikesOfRivals();
  // The ten days were settled by the first Start, and no pause lies between, so they must not be
  // counted again.
  Start();
  EXPECT_EQ(LikesOfRivals(), before);
}

TEST_F(LeaderboardTest, AloneOnTheBoardNothingMoves) {
  Put({{"lumo", 100}});
  Leave(100);
  Start();
  EXPECT_EQ(Order(), "lumo1 ");
}

TEST_F(LeaderboardTest, WhoIsFirstForLongIsPassedMoreAndMoreOften) {
  // Below 6 hours nobody may pass her, and from 48 hours on the chance no longer grows.
  const std::map<double, int> percentAfterHours{{5.9, 0}, {6, 14}, {12, 24}, {24, 49}, {36, 59}, {48, 74}, {9000, 74}};
  for (auto [hours, percent] : percentAfterHours) {
    int passed = 0;
    constexpr int rounds = 400;
    for (int round = 0; round < rounds; ++round) {
      Put({{"a", 500}, {"lumo", 100}});
      Board().CommitMainRoleLikes(500, true, false);
      // Cleared so that the flag checked below can come only from CheckFirstStay.
      Board().ShouldShowRanking = false;
      const auto now = world.clock.Now();
      Pass(hours);
      Board().CheckFirstStay();
      // Puts the clock back so that each round begins at the same moment.
      world.clock.SetNow(now);
      passed += Her().Ranking == 2;
      EXPECT_EQ(Board().ShouldShowRanking, Her().Ranking == 2);
    }
    // Over 400 rounds the share strays by at most about 2.5 points as a standard error, so 8
    // leaves room for chance. Where 0 is expected, no single pass is allowed.
    EXPECT_NEAR(100.0 * passed / rounds, percent, percent ? 8 : 0) << hours;
  }
}

TEST_F(LeaderboardTest, HerFellowsInAContestAreTwoDifferentGirls) {
  for (int round = 0; round < 50; ++round) {
    const auto fellows = Board().GetRandomRoleConfigDatas(2);
    ASSERT_EQ(fellows.size(), 2u);
    EXPECT_NE(fellows[0].RoleId, fellows[1].RoleId);
  }
  // Asking for more than there may be must return those there are, and each of them needs
  // something to wear.
  const auto all = Board().GetRandomRoleConfigDatas(100);
  EXPECT_GT(all.size(), 2u);
  EXPECT_TRUE(std::ranges::none_of(all, &std::vector<std::string>::empty, &GLDLeaderboardRoleConfigData::Wears));
}

}  // namespace
}  // namespace Game::GLD
