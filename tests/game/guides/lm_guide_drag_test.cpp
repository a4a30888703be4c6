/*
 * Checks the finger that shows a drag: how it starts over, how it ends when hidden or led round a
 * corner, and whether its two pictures agree on where the tip is.
 */
#include "game/guides/lm_guide_drag.h"

#include "engine/content/resources.h"
#include "engine/draw/sprite.h"
#include "game/guides/lm_guide_manager.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

class LMGuideDragTest : public GameFixture {};

TEST_F(LMGuideDragTest, ItKeepsItsWayWhenAllAroundItIsHidden) {
  auto& guide = *LMGuideManager::Create();
  const auto hasLeft = [&] { return guide.Finger().Position().x > 1; };
  guide.ShowFinger(glm::vec3(0), glm::vec3(5, 0, 0), true);
  ASSERT_TRUE(StepUntil(hasLeft));
  guide.ShowFinger(glm::vec3(0), glm::vec3(5, 0, 0), true);
  Wait(0.2);
  EXPECT_EQ(guide.Finger().Position().x, 0) << "it begins anew";
  ASSERT_TRUE(StepUntil(hasLeft));
  // Hidden on its way, the finger must still end at x = 5 and not stay where it was.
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

TEST_F(LMGuideDragTest, ItsFingerTipStaysInPlaceWhenItPresses) {
  const auto heightOfTip = [](const char* name) {
    const auto sprite = Engine::Resources::Load<Engine::Sprite>(name);
    const auto picture = sprite->At(1);
    const glm::vec2 size(picture.texture->Width(), picture.texture->Height());
    const glm::ivec2 low = picture.uvLow * size, high = picture.uvHigh * size;
    // Turns the picture's share of the texture into pixels, then goes down one column, 0.354 of
    // the width from the left, to the first pixel that is at least half opaque.
    const int x = low.x + static_cast<int>(0.354f * sprite->size.x);
    int y = high.y - 1;
    while (y > low.y && picture.texture->Pixel(x, y).a < 0.5f) --y;
    return y - low.y;
  };
  // Rules out a column with nothing in it, where both heights would be 0 and agree.
  EXPECT_GT(heightOfTip("hand"), 80);
  EXPECT_NEAR(heightOfTip("hand-press"), heightOfTip("hand"), 1);
}

}  // namespace
}  // namespace Game
