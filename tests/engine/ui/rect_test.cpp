/*
 * Checks how a rect turns anchor, anchored position and size delta into a local position and a
 * size, and how it reckons back when its object is moved. The anchor picks a point or a stretch of
 * the parent, so the same numbers give another place under another parent.
 */
#include "tests/engine/ui/ui_fixture.h"

namespace Engine {

using RectTest = UiFixture;

TEST_F(RectTest, IsTiedToItsParentByAnchors) {
  auto& parent = *Rect::Of(Box("Parent", {0, 0}, {400, 200}));
  auto& rect = *Rect::Of(Box("Child", {0, 0}, {0, 0}, &parent.GetObject()));
  struct Case {
    Anchor anchor;
    glm::vec2 at, size, place, whole;
  };
  // The parent's upper right corner is at (200, 100), so (-30, -20) from it is (170, 80). Where an
  // anchor stretches, the size delta is added to the parent's size: 400 - 20 = 380 and 200 - 10 =
  // 190.
  for (auto& [anchor, at, size, place, whole] :
       std::initializer_list<Case>{{Anchor::Center, {5, 6}, {50, 40}, {5, 6}, {50, 40}},
                                   {Anchor::TopRight, {-30, -20}, {50, 40}, {170, 80}, {50, 40}},
                                   {Anchor::BottomLeft, {30, 20}, {50, 40}, {-170, -80}, {50, 40}},
                                   {Anchor::Fill, {0, 0}, {-20, -10}, {0, 0}, {380, 190}},
                                   {Anchor::FillTop, {0, -15}, {0, 30}, {0, 85}, {400, 30}}}) {
    rect.SetAnchor(anchor);
    rect.SetAnchoredPosition(at);
    rect.SetSizeDelta(size);
    EXPECT_EQ(glm::vec2(rect.GetObject().LocalPosition()), place) << int(anchor);
    EXPECT_EQ(rect.Size(), whole) << int(anchor);
  }
  // The last one, along the upper edge, goes with it.
  parent.SetSize({600, 300});
  EXPECT_EQ(glm::vec2(rect.GetObject().LocalPosition()), glm::vec2(0, 135));
  EXPECT_EQ(rect.Size(), glm::vec2(600, 30));
}

TEST_F(RectTest, FollowsItsObjectAndKeepsItsPlaceUnderANewParent) {
  auto& list = Box("List", {100, 0}, {400, 200});
  auto& root = Box("DragRoot", {-100, 50}, {10, 10});
  auto& item = Box("Item", {0, 0}, {40, 40}, &list);
  auto& rect = *Rect::Of(item);
  rect.SetAnchor(Anchor::TopLeft);
  // Moving the object itself has to update the rect. From the upper left corner at (-200, 100) to
  // (-150, 60) is (50, -40).
  item.SetLocalPosition({-150, 60, 0});
  EXPECT_EQ(rect.AnchoredPosition(), glm::vec2(50, -40));

  const glm::vec3 place = item.Position();
  item.SetParent(&root, Keep::World);
  EXPECT_LT(glm::distance(item.Position(), place), 1e-4f);
  // A frame goes by to show that the rect doesn't pull the item back to where it hung in the old
  // parent.
  Step();
  EXPECT_LT(glm::distance(item.Position(), place), 1e-4f);
  item.SetParent(&list, Keep::Nothing);
  EXPECT_EQ(item.LocalPosition(), glm::vec3(0));
  EXPECT_EQ(rect.Size(), glm::vec2(40));
}

TEST_F(RectTest, ACopyStandsWhereItsAnchorsSayOrWhereItIsPut) {
  auto& item = Box("Item", {0, 0}, {40, 40});
  Rect::Of(item)->SetAnchor(Anchor::TopRight);
  Rect::Of(item)->SetAnchoredPosition({-30, -30});
  auto& small = Box("Small", {0, 0}, {100, 100});
  // Below the small box the same anchor means the corner at (50, 50), and 30 in from there is 20.
  // The second copy is given a place in the world, which wins over the anchors.
  EXPECT_EQ(world.Instantiate(item, &small).LocalPosition(), glm::vec3(20, 20, 0));
  EXPECT_LT(glm::distance(world.Instantiate(item, {1, 2, 0}, {1, 0, 0, 0}, &small).Position(), {1, 2, 0}), 1e-4f);
}

}  // namespace Engine
