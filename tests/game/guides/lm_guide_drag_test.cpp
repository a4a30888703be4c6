#include "game/guides/lm_guide_drag.h"

#include "game/guides/lm_guide_manager.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

class LMGuideDragTest : public GameFixture {};

TEST_F(LMGuideDragTest, ItKeepsItsWayWhenAllAroundItIsHidden) {
  auto& guide = *LMGuideManager::Create();
  guide.ShowFinger(glm::vec3(0), glm::vec3(5, 0, 0), true);
  ASSERT_TRUE(StepUntil([&] { return guide.Finger().Position().x > 1; }));
  guide.GetObject().SetActive(false);
  Wait(1);
  EXPECT_NEAR(guide.Finger().Position().x, 5, 0.01f);
}

TEST_F(LMGuideDragTest, RoundACornerItIsOverBeforeItIsShownAgain) {
  auto& guide = *LMGuideManager::Create();
  const auto way = LMGuideManager::WayOut(glm::vec3(0), glm::vec3(1, 5, 0));
  ASSERT_EQ(way.size(), 3u);
  guide.ShowFinger(way, false);
  Wait(6.9);
  EXPECT_FALSE(guide.Finger().IsActive());
}

}  // namespace
}  // namespace Game
