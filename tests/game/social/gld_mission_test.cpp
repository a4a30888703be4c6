/*
 * Checks the orders that followers place and the sequence of steps a visit to the workshop gets
 * from them. GenerateRequestContent makes an order from an id, and GenerateSceneStepSequence turns
 * an order, or none, into the steps to play. The first test gives a unit its own small config so
 * that the sequences can be reckoned by hand; the others use the unit and numbers of the game. The
 * seed set in the fixture keeps random choices the same between runs.
 */
#include <gmock/gmock.h>

#include "engine/base/random.h"
#include "game/orders/diy_request_data.h"
#include "game/roles/catalogue/diy_config_data.h"
#include "game/social/gld_mission_unit.h"
#include "game/social/gld_statistics_unit.h"
#include "game/social/gld_timer_unit.h"
#include "game/social/gld_vote_unit.h"
#include "tests/game/social/social_fixture.h"
#include "tests/trial/sticker.h"

namespace Game::GLD {
namespace {

using enum DIY::DIYStepType;
using DIY::DIYSceneType;
using DIY::DIYStepType;
using DIY::Request::DIYRequestContentData;
using testing::ElementsAre;

class MissionTest : public SocialFixture {
 protected:
  MissionTest() {
    Engine::Random::Shared().Seed(7);
    workshop.Init();
  }

  // Builds a unit beside the game's own but on the same statistics, so counts raised in a test
  // reach it. Fill must run before the unit is used, as it supplies what the constructor isn't
  // given.
  GLDMissionUnit Unit(GLDMissionUnitConfigData config) {
    GLDMissionUnit unit(life->StatisticsUnit(), life->LikeUnit(), std::move(config));
    context.Fill(unit);
    return unit;
  }
  static std::vector<DIYStepType> TypesOf(const DIYRequestContentData& order) {
    std::vector<DIYStepType> types;
    for (auto& step : order.StepDatas) types.push_back(step.StepType);
    return types;
  }

  DIY::DIYConfigData workshop;
};

TEST_F(MissionTest, AVisitHasWhatWasOrderedAndWhatIsEasyForABeginner) {
  const GLDMissionUnitConfigData config{.SceneStepMaxCount = 4,
                                        .StepSequence = {Style, Cut, Pattern, Custom, Paint, Sticker},
                                        .RandomScenePool{},
                                        .RandomStepPool = {Pattern, Paint, Sticker, Custom},
                                        .MissionStepGroups{},
                                        .MissionDatas{}};
  const auto unit = Unit(config);
  const auto order = [](std::vector<DIYStepType> steps) {
    DIYRequestContentData order;
    for (auto step : steps) order.StepDatas.push_back({step, "", ""});
    return order;
  };
  const auto small = order({Style, Cut, Paint}), large = order({Pattern, Custom, Paint, Sticker, Decoration});

  // Without an order, two steps from the pool fill the visit up to four. Before her first finished
  // piece these are Custom and Sticker.
  EXPECT_THAT(unit.GenerateSceneStepSequence(nullptr), ElementsAre(Style, Cut, Custom, Sticker));
  life->StatisticsUnit().IncreaseCount(GLDStatisticsCountType::CompleteDIY);
  // Three steps are ordered, so one more is drawn. Pattern lands before Paint because
  // StepSequence, not the draw, sets the order.
  EXPECT_THAT(unit.GenerateSceneStepSequence(&small), ElementsAre(Style, Cut, Pattern, Paint));
  // The limit of four doesn't cut what was ordered: six steps remain. Decoration drops out, as it
  // has no place in StepSequence.
  EXPECT_THAT(unit.GenerateSceneStepSequence(&large), ElementsAre(Style, Cut, Pattern, Custom, Paint, Sticker));
}

TEST_F(MissionTest, TheFirstOrderIsScripted) {
  const auto order = life->MissionUnit().GenerateRequestContent(1, "follower_03");
  EXPECT_EQ(order.FollowerId, "follower_03");
  EXPECT_EQ(order.SceneType, DIYSceneType::Bottom);
  EXPECT_THAT(TypesOf(order), ElementsAre(Style, Pattern, Sticker));
  EXPECT_EQ(order.StepDatas[1].ContentId, "repeat_pattern_dots");
  EXPECT_EQ(order.StepDatas[2].ContentId, "sticker_004");
  // 15 % of 640 for each step, and 20 % for all.
  EXPECT_EQ(order.RewardLikes, 416);
}

TEST_F(MissionTest, EveryOrderCanBeSewn) {
  std::set<DIYSceneType> kinds;
  for (int id = 1; id <= 300; ++id) {
    const auto order = life->MissionUnit().GenerateRequestContent(id, "follower_01");
    SCOPED_TRACE(id);
    EXPECT_TRUE(life->MissionUnit().CanBeSewn(order));
    kinds.insert(order.SceneType);
    const auto* garments = workshop.GetSceneConfigData(order.SceneType);
    ASSERT_TRUE(garments);
    ASSERT_GE(order.StepDatas.size(), 2u);
    ASSERT_LE(order.StepDatas.size(), 3u);
    EXPECT_EQ(order.StepDatas[0].StepType, Style);
    // The Style step names the garment itself, so its content id must be found among the garments
    // of the scene.
    const auto* garment = garments->GetItemData(order.StepDatas[0].ContentId);
    ASSERT_TRUE(garment);
    EXPECT_EQ(order.CategoryName, garment->CategoryName);
    EXPECT_FALSE(order.TitleId.empty());
    EXPECT_GT(order.RewardLikes, 0);
    const auto visit = life->MissionUnit().GenerateSceneStepSequence(&order);
    for (auto& step : order.StepDatas) {
      // A step that the visit lacks would leave the order impossible to complete.
      EXPECT_THAT(visit, testing::Contains(step.StepType));
      // The garment's id belongs to the Style step and to no other; found in another step, it
      // would mean that no content was chosen for it.
      EXPECT_EQ(step.ContentId == garment->Id, step.StepType == Style) << "it asks for nothing";
    }
  }
  // With 300 orders each of the three kinds of garment has to turn up.
  EXPECT_EQ(kinds.size(), 3u);
}

}  // namespace
}  // namespace Game::GLD
