/*
 * Checks which awards go out to the social service and who may be signed in to it. AwardsTest
 * binds a recording service in place of a real one, so counts given to GameCenterData come back as
 * the store ids it reported. The rows of the first test share one GameCenterData and run in order,
 * each building on the counts before it. Expected names pass through AchievementsConfigModel,
 * since the reports carry ids and not names.
 */
#include <gmock/gmock.h>

#include "framework/data/models/achievements_config_model.h"
#include "framework/net/leaderboard_config_model.h"
#include "framework/net/social/null_social_provider.h"
#include "game/awards/game_center_data.h"
#include "game/awards/game_center_record_model.h"
#include "game/awards/lumo_gc_gpgs_service.h"
#include "game/data/game_record_state_model.h"
#include "tests/framework/data/models/model_fixture.h"

namespace Game {
namespace {

/// Writes down what is reported.
class Reports : public Quarvel::NullSocialProvider {
 public:
  void Authenticate() override { onAuthenticateEvent.Raise(true); }
  void ReportProgress(const std::string& achievementId, double progress) override {
    EXPECT_EQ(progress, 100) << achievementId;
    awards.push_back(achievementId);
  }
  // Handing out the list also empties it, so a row sees just the reports made since the row
  // before.
  std::vector<std::string> Take() { return std::exchange(awards, {}); }

 private:
  std::vector<std::string> awards;

  BOOST_DESCRIBE_CLASS(Reports, (NullSocialProvider), (), (), ())
};

class AwardsTest : public Quarvel::ModelFixture {
 protected:
  AwardsTest() {
    // One singleton answers to both types: the awards report through ISocialService, and the test
    // reads the same object as Reports.
    context.Bind<Quarvel::ISocialService, Reports>().To<Reports>().ToSingleton();
    context.BindShared<Quarvel::AchievementsConfigModel, Quarvel::LeaderboardConfigModel, GameRecordStateModel,
                       GameCenterRecordModel, LumoGcGpgsService, GameCenterData>();
  }
  std::vector<std::string> StoreIds(const std::vector<std::string>& names) {
    std::vector<std::string> ids;
    for (const auto& name : names)
      ids.push_back(context.Get<Quarvel::AchievementsConfigModel>()->GetAchievementId(name));
    return ids;
  }
};

TEST_F(AwardsTest, EachAwardIsGivenOnce) {
  auto awards = context.Get<GameCenterData>();
  auto reports = context.Get<Reports>();
  const auto likes = [&](int count) { awards->ReachCount("achievement_diyguru", count); };
  const auto cut = [&](std::vector<std::string> lines) { awards->AddItems("achievement_cut", lines); };
  struct Row {
    const char* what;
    std::function<void()> act;
    std::vector<std::string> awards;
  };
  const Row rows[] = {
      {"too few", [&] { likes(99); }, {}},
      {"two at once", [&] { likes(1050); }, {"achievement_diyguru1", "achievement_diyguru2"}},
      {"nothing new", [&] { likes(1060); }, {}},
      {"two cuts",
       [&] {
         // The repeated a counts once, which makes two items. The next row adds c and d to them,
         // four in all, and that brings the first award.
         cut({"a", "b", "a"});
       },
       {}},
      {"two more",
       [&] {
         cut({"b", "c", "d"});
       },
       {"achievement_cut1"}},
      {"the same again",
       [&] {
         cut({"a", "d"});
       },
       {}},
  };
  for (const auto& row : rows) {
    row.act();
    EXPECT_EQ(reports->Take(), StoreIds(row.awards)) << row.what;
  }
  EXPECT_THAT(log.All(), testing::IsSupersetOf({"Achievement achievement_diyguru2 = achievement_diyguru2",
                                                "Achievement achievement_cut1 = 4"}));
  awards->ReportAgain();
  // The three are achievement_diyguru1, achievement_diyguru2 and achievement_cut1; reporting again
  // sends them although each was sent before.
  EXPECT_EQ(reports->Take().size(), 3u) << "all that she has";
}

TEST_F(AwardsTest, OnlyWhoIsOldEnoughIsSignedIn) {
  auto service = context.Get<LumoGcGpgsService>();
  EXPECT_FALSE(service->AgeGateAgeSelected());
  for (const int age : {11, 12, 13}) {
    service->SetAgeGateAge(age);
    EXPECT_TRUE(service->AgeGateAgeSelected());
    // Having chosen an age is not enough: 11 and 12 are refused, 13 is let in.
    EXPECT_EQ(service->IsGcGpgsAllowed(), age > 12) << age;
  }
}

}  // namespace
}  // namespace Game
