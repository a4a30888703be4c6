/*
 * Checks the player's progress: levels, scores, experience, ranks and counters, the restrictions
 * verified against them, and the results kept for single levels. The fixture writes down each
 * rank, score and level signal as text in told, so a test can check what was announced, and in
 * which order.
 */
#include "framework/data/models/progress_state_model.h"

#include <gmock/gmock.h>

#include "framework/data/models/level_state_model.h"
#include "framework/data/models/rank_config_model.h"
#include "tests/framework/data/models/model_fixture.h"

namespace Quarvel {

using testing::ElementsAre;
using Type = GameElementType;

// Described to Boost so that its name can be had as text: "stars" is the key of the counter that
// the level test looks up.
enum class Reached { stars };
BOOST_DESCRIBE_ENUM(Reached, stars)

class ProgressStateModelTest : public ModelFixture {
 protected:
  ProgressStateModel& MakeProgress() {
    context.BindShared<RankConfigModel, RankUpSignal, TopScoreSignal, FirstWinInLevelSignal,
                       SocialProgressUpdatedSignal>();
    const auto listen = [this](auto signal, const char* name) {
      signal->AddListener(nullptr, [this, name](int value) { told.push_back(fmt::format("{} {}", name, value)); });
    };
    // The listeners are in place before the model is made, so nothing it announces is missed.
    listen(context.Get<RankUpSignal>(), "rank");
    listen(context.Get<TopScoreSignal>(), "score");
    listen(context.Get<FirstWinInLevelSignal>(), "level");
    return Make<ProgressStateModel>();
  }

  std::vector<std::string> told;
  // Has to come after told, since members are initialised in this order and the listeners added
  // here write to it.
  ProgressStateModel& progress = MakeProgress();
};

TEST_F(ProgressStateModelTest, OnlyGrows) {
  EXPECT_TRUE(progress.ReportLevel(4));
  EXPECT_FALSE(progress.ReportLevel(4));
  // A better score is kept and returns true, but with false as the second argument no signal
  // follows: told has 71 and not 70.
  EXPECT_TRUE(progress.ReportScore(70, false));
  EXPECT_TRUE(progress.ReportScore(71, true));
  EXPECT_FALSE(progress.ReportScore(71, true));
  EXPECT_TRUE(progress.IncreaseXp(150));
  // Takes the experience from 150 down to 50, yet the rank of 2 reached before stays and isn't
  // announced again.
  EXPECT_TRUE(progress.IncreaseXp(-100));
  EXPECT_EQ(progress.GetRank(), 2);
  EXPECT_THAT(told, ElementsAre("level 4", "score 71", "rank 2"));
  EXPECT_EQ(db.LoadState<ProgressStateData>()->xp, 50);
}

TEST_F(ProgressStateModelTest, ResetsTheRankAlsoWhereNoneIsFree) {
  for (int rank = 1; rank <= 10; ++rank) {
    const std::string id = fmt::format("rank_{:02}", rank);
    // Index and experience are set apart on purpose: rank_01 has index 3 at 0 xp, and rank_03 has
    // index 5 at 200 xp. So 250 xp gives rank 5, and a reset goes back to 3, not to 1.
    SaveConfig("rank_config", id, fmt::format(R"({{"id":"{}","index":{},"xp":{}}})", id, rank + 2, (rank - 1) * 100));
  }
  context.Get<SyncConfigsSignal>()->Dispatch({"rank_config"});
  progress.IncreaseXp(250);
  EXPECT_EQ(progress.GetRank(), 5);
  EXPECT_TRUE(progress.ResetRank());
  EXPECT_EQ(progress.GetRank(), 3);
}

TEST_F(ProgressStateModelTest, KeepsCountersByTypeAndKey) {
  progress.IncreaseProgress({Type::Item, "stars", 2});
  // Without a type this makes a second counter beside the Item one. A lookup by key alone finds
  // the first, hence 2 and not 3.
  progress.IncreaseProgress("stars", 1);
  EXPECT_EQ(progress.GetProgressValue("stars"), 2) << "the first of that key";
  EXPECT_EQ(progress.GetState()->progress.size(), 2u);
  progress.SetProgress("stars", 9, Type::Currency);
  EXPECT_EQ(progress.GetProgress("stars")->type, Type::Item);
  EXPECT_TRUE(progress.ResetProgress("stars", 1));
  EXPECT_EQ(progress.GetProgress("stars")->type, Type::State);
  // A key without a counter is not created by a reset, so the lookup after it finds nothing.
  EXPECT_FALSE(progress.ResetProgress("moons", 1));
  EXPECT_EQ(progress.GetProgress("moons"), nullptr);
}

TEST_F(ProgressStateModelTest, VerifiesRestrictions) {
  progress.ReportLevel(7);
  progress.ReportScore(100, false);
  progress.IncreaseProgress("dresses", 3);
  // A value that is just reached counts as met, 100 of 100 but not 101. "hats" fails even at 0
  // because it has no counter, and "dresses" fails as an Item because it was counted as a State.
  const struct {
    Type type;
    const char* key;
    int value;
    bool isMet;
  } cases[] = {
      {Type::State, "topScore", 100, true}, {Type::State, "topScore", 101, false}, {Type::State, "maxLevel", 7, true},
      {Type::State, "dresses", 3, true},    {Type::State, "dresses", 4, false},    {Type::State, "hats", 0, false},
      {Type::Item, "dresses", 1, false},
  };
  for (const auto& row : cases)
    EXPECT_EQ(progress.VerifyRestriction({row.type, row.key, row.value}), row.isMet) << row.key << " " << row.value;
}

TEST_F(ProgressStateModelTest, LevelsKeepTheirBestResult) {
  auto& levels = Make<LevelStateModel>();
  const auto level = levels.GetLevel("12");
  EXPECT_EQ(level->status, MatchStatus::Lost);
  // Asking for an unknown level gives a new one marked Lost but stores nothing; that is left to
  // SetLevel.
  EXPECT_TRUE(levels.GetAllSharedState().empty());
  level->status = MatchStatus::Won;
  level->itemsInUse.push_back(std::make_shared<ItemData>(ItemData{"scissors", 1, "", true, {}}));
  level->progress.push_back(GameElementData::CreateState("stars", 3));
  EXPECT_TRUE(levels.SetLevel(*level));
  EXPECT_EQ(levels.GetLevel("12")->itemsInUse.at(0)->itemConfigId, "scissors");
  EXPECT_EQ(levels.GetLevelProgress("12", Reached::stars)->value, 3);
  // A level without a stored result still gives a counter of 0, not a null pointer.
  EXPECT_EQ(levels.GetLevelProgress("13", Reached::stars)->value, 0);
}

}  // namespace Quarvel
