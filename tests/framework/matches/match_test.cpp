#include "framework/data/models/item_config_model.h"
#include "framework/data/models/level_state_model.h"
#include "framework/data/models/progress_state_model.h"
#include "framework/data/models/rank_config_model.h"
#include "framework/economy/inventory_state_model.h"
#include "framework/matches/latency_data.h"
#include "framework/matches/match_state_model.h"
#include "framework/net/report_max_progress_command.h"
#include "framework/publishing/analytics/analytics_service.h"
#include "tests/framework/data/models/model_fixture.h"

namespace Quarvel {

// ReportMaxProgress overwrites without comparing, so a test that expects the higher number to stay
// checks the caller and not this class.
class NoSync : public ISyncService {
 public:
  int GetMaxProgress() override { return progress; }
  void ReportMaxProgress(int reached) override { progress = reached; }
  void SyncData() override { ++uploads; }
  void GetServerTime() override {}
  int uploads = 0, progress = 0;
};

class NoReports : public Analytics::NullAnalyticsProvider {
 public:
  void LevelReport(const std::string& level, bool won, bool firstTime, bool firstWin, int score) override {
    last = fmt::format("{} {} {} {} {}", level, won, firstTime, firstWin, score);
  }
  std::string last;
};

class MatchTest : public ModelFixture {
 protected:
  // The two members below have their initialisers run before this body, so both pointers are set
  // when they are bound.
  MatchTest() {
    context.Bind<ISyncService>().ToValue(sync.get());
    context.Bind<Analytics::IWexoAnalyticsProvider>().ToValue(reports.get());
    context.BindShared<MatchStartSignal, MatchEndSignal, MatchScoreUpdatedSignal, SocialProgressUpdatedSignal,
                       RankUpSignal, FirstWinInLevelSignal, TopScoreSignal, SocialImageReadySignal,
                       CurrencyIncreasingSignal, CurrencyDecreasingSignal, UpdateCurrencySignal,
                       InsufficientCurrencySignal, ItemConfigModel, RankConfigModel, ProgressStateModel,
                       CurrencyStateModel, InventoryStateModel, SocialStateModel, LevelStateModel>();
  }
  const std::shared_ptr<NoSync> sync = std::make_shared<NoSync>();
  const std::shared_ptr<NoReports> reports = std::make_shared<NoReports>();
};

TEST_F(MatchTest, TheBestResultOfALevelStays) {
  auto& match = Make<MatchStateModel>();
  auto levels = context.Get<LevelStateModel>();
  struct Row {
    int stars, score;
    const char* leading;
    int best;
  };
  // Without a leading type the score decides, so 9 stars with 100 points don't replace 3 stars
  // with 150. With "stars" leading, equal stars leave it to the score: 100 loses to 150 and 160
  // wins. Then 4 stars beat 3, even with 10 points against 160.
  const Row rows[] = {
      {3, 150, "", 150}, {9, 100, "", 150}, {3, 100, "stars", 150}, {3, 160, "stars", 160}, {4, 10, "stars", 10}};
  for (const auto& row : rows) {
    match.SetLeadingProgressType(row.leading);
    match.StartMatch("7");
    match.IncreaseScore(row.score);
    match.SetProgress("stars", row.stars, true);
    // Each row has at least 3 stars, so 1 would be a step back and is refused.
    EXPECT_FALSE(match.SetProgress("stars", 1, true));
    match.EndMatch(MatchStatus::Won);
    EXPECT_EQ(levels->GetLevel("7")->score, row.best) << row.score;
  }
  EXPECT_EQ(reports->last, "7 true false false 10");
  EXPECT_EQ(context.Get<ProgressStateModel>()->GetMaxLevel(), 7);
  // The top score is kept apart from the level's result, which has just gone down to 10.
  EXPECT_EQ(context.Get<ProgressStateModel>()->GetTopScore(), 160);
  EXPECT_EQ(sync->uploads, 5);
  match.EndMatch(MatchStatus::Won);
  EXPECT_EQ(TakeLog().size(), 1u) << "it has ended already";
}

TEST_F(MatchTest, TheSameSeedThrowsTheSameDice) {
  auto& match = Make<MatchStateModel>();
  const auto play = [&] {
    match.StartMatch("", 1234);
    std::vector<int> dice;
    for (int i = 0; i < 5; ++i) dice.push_back(match.GetRandValue(0, 1000));
    // Scaled by 1000 and cut to a whole number, so that the fraction fits in the same list.
    dice.push_back(static_cast<int>(match.GetRandValue(-5.0f, 5.0f) * 1000));
    match.EndMatch(MatchStatus::Lost);
    return dice;
  };
  EXPECT_EQ(play(), play());
}

TEST_F(MatchTest, TellsHerBestLevelUnlessHerOtherPhoneCameFarther) {
  context.On<FirstWinInLevelSignal>().Run<ReportMaxProgressCommand>();
  sync->progress = 5;
  // Level 4 is behind the 5 already known and changes nothing; level 7 is ahead and replaces it.
  for (const auto& [level, told] : {std::pair(4, 5), {7, 7}}) {
    context.Get<FirstWinInLevelSignal>()->Dispatch(level);
    EXPECT_EQ(sync->progress, told);
  }
}

TEST_F(MatchTest, KnowsWhoPlays) {
  auto& match = Make<MatchStateModel>();
  match.StartMatch("7");
  context.Get<MatchScoreUpdatedSignal>()->AddListener(nullptr,
                                                      [&](int before) { EXPECT_EQ(match.GetScore(), before); });
  match.SetScore(20);
  // This is a copy, so a changed score counts once SetPlayer has taken it. The player is found by
  // the id in the profile, and an unknown id is turned down rather than added.
  auto own = *match.GetPlayers().at(0);
  EXPECT_EQ(own.score, 20);
  own.score = 30;
  EXPECT_TRUE(match.SetPlayer(own));
  EXPECT_EQ(match.GetScore(), 30);
  own.playerProfile.playerId = "stranger";
  EXPECT_FALSE(match.SetPlayer(own));
  EXPECT_EQ(match.GetScore("stranger"), 0);
}

TEST(LatencyTest, OneSlowAnswerCountsForNothing) {
  LatencyData latency;
  for (int i = 0; i < 10; ++i) {
    latency.StartSample(i);
    latency.EndSample(i + (i == 4 ? 0.4 : 0.2));
  }
  EXPECT_TRUE(latency.IsFinished());
  // Half of the usual 0.2 there and back is 0.1. With the slow answer in the average it would be
  // 0.22 / 2 = 0.11, far outside the tolerance.
  EXPECT_NEAR(latency.CalcLatency(), 0.1, 1e-9);
}

}  // namespace Quarvel
