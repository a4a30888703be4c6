/*
 * Builds small trees of boxes, lets Layout::SettleAll place them and compares positions and sizes
 * with sums done by hand. Changes to rects, children and layout components take effect at the next
 * SettleAll, so each check comes after one. Local positions count from the middle of the parent,
 * with y upward.
 */
#include "engine/ui/layout.h"

#include "tests/engine/ui/ui_fixture.h"

namespace Engine {

using LayoutTest = UiFixture;

TEST_F(LayoutTest, GridsPutTheirCells) {
  struct Case {
    GridConstraint constraint;
    int count;
    bool fillsColumns;
    /// Upper left corner of the last of seven cells, and what all need.
    glm::vec2 last, needed;
  };
  auto& object = Box("Grid", {0, 0}, {500, 400});
  auto& grid = object.Add<Grid>();
  grid.cell = {100, 80};
  grid.spacing = {10, 5};
  grid.padding = {20, 30, 20, 30};
  for (int i = 0; i < 7; ++i) Box("Cell", {0, 0}, {1, 1}, &object);
  // Flexible ignores the count: four columns need 4 * 100 + 3 * 10 + 40 = 470 of the 500, and a
  // fifth wouldn't fit. The seventh cell is then third in the second row, at 20 + 2 * 110 = 240
  // and 30 + 85 = 115. Filling columns of two instead puts it at the head of the fourth, at 350
  // and 30.
  for (auto& [constraint, count, fillsColumns, last, needed] :
       std::initializer_list<Case>{{GridConstraint::Flexible, 2, false, {240, 115}, {470, 225}},
                                   {GridConstraint::Columns, 3, false, {20, 200}, {360, 310}},
                                   {GridConstraint::Rows, 2, false, {240, 115}, {470, 225}},
                                   {GridConstraint::Rows, 2, true, {350, 30}, {470, 225}}}) {
    grid.constraint = constraint;
    grid.count = count;
    grid.fillsColumns = fillsColumns;
    Layout::SettleAll();
    const auto& cell = *Rect::Of(*object.Child(6));
    // The corner is turned from the grid's middle with y upward into a distance from its upper
    // left with y downward, which is how the cases are written.
    const glm::vec2 corner = glm::vec2(cell.GetObject().LocalPosition()) + glm::vec2(cell.Low().x, cell.High().y);
    EXPECT_EQ(glm::vec2(corner.x + 250, 200 - corner.y), last) << count << fillsColumns;
    EXPECT_EQ(grid.PreferredSize(), needed) << count << fillsColumns;
  }
}

TEST_F(LayoutTest, PlacesNewChildrenThatTookTheMemoryOfTheOldOnes) {
  auto& list = Box("List", {0, 0}, {300, 300});
  list.Add<Column>().alignment = TextAlignment::UpperLeft;
  for (int i = 0; i < 5; ++i) {
    auto& cell = Box("Cell", {0, 0}, {100, 50}, &list);
    Layout::SettleAll();
    EXPECT_EQ(glm::vec2(cell.LocalPosition()), glm::vec2(-100, 125));
    // The step sweeps the old cell, so the next may get the same address. It must still be seen as
    // new and placed, at -150 + 50 = -100 and 150 - 25 = 125.
    world.Destroy(cell);
    Step();
  }
}

TEST_F(LayoutTest, GoesOnWhenItsRectWasTakenAway) {
  auto& list = Box("List", {0, 0}, {300, 300});
  list.Add<Column>();
  list.Add<ContentFitter>();
  Box("Cell", {0, 0}, {100, 50}, &list);
  world.Destroy(*Rect::Of(list));
  Layout::SettleAll();
  Step();
  EXPECT_TRUE(Rect::Of(list));
}

TEST_F(LayoutTest, WhatIsAsWideAsAColumnStaysSoWhenThatChanges) {
  auto& list = Box("List", {0, 0}, {300, 300});
  list.Add<Column>().alignment = TextAlignment::UpperCenter;
  auto& line = Box("Line", {0, 0}, {100, 50}, &list);
  Rect::Of(line)->SetAnchor(Anchor::FillTop);
  // With this anchor the width is the parent's less 20, so 280 at first and 180 once the list is
  // 200 wide.
  Rect::Of(line)->SetSizeDelta({-20, 50});
  Layout::SettleAll();
  Rect::Of(list)->SetWidth(200);
  Layout::SettleAll();
  EXPECT_EQ(Rect::Of(line)->Size(), glm::vec2(180, 50));
  EXPECT_EQ(glm::vec2(line.LocalPosition()), glm::vec2(0, 125));
}

TEST_F(LayoutTest, AColumnGrowsWithItsContentAndMakesRoomInTheRowAroundIt) {
  auto& outer = Box("Row", {0, 0}, {600, 100});
  auto& row = outer.Add<Row>();
  row.spacing = 10;
  row.alignment = TextAlignment::MiddleCenter;
  auto& inner = Box("Column", {0, 0}, {100, 0}, &outer);
  inner.Add<Column>().spacing = 5;
  inner.Add<ContentFitter>();
  auto& last = Box("Last", {0, 0}, {50, 50}, &outer);
  for (int i = 0; i < 3; ++i) Box("Line", {0, 0}, {100, 20}, &inner);
  // The column needs 3 * 20 + 2 * 5 = 70. The row's content is 100 + 10 + 50 = 160 wide and
  // reaches from -80 to 80, so the last box covers 30 to 80 with its middle at 55.
  Layout::SettleAll();
  EXPECT_EQ(Rect::Of(inner)->Height(), 70);
  EXPECT_EQ(last.LocalPosition(), glm::vec3(55, 0, 0));
  EXPECT_EQ(inner.Child(2)->LocalPosition(), glm::vec3(0, -25, 0));

  // What code moves stays there until the list itself changes.
  last.SetLocalPosition({0, 30, 0});
  Layout::SettleAll();
  EXPECT_EQ(last.LocalPosition().y, 30);
  inner.SetActive(false);
  Layout::SettleAll();
  EXPECT_EQ(last.LocalPosition(), glm::vec3(0));

  // As soon as its end was asked for, nobody reckons with it.
  inner.SetActive(true);
  world.Destroy(inner);
  // No step has swept the column yet. If it still counted, the last box would go back to 55.
  Layout::SettleAll();
  EXPECT_EQ(last.LocalPosition(), glm::vec3(0));
}

}  // namespace Engine
