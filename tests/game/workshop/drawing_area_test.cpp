/*
 * Captures a part of the interface as a tiled picture and checks its size, its pixels and the
 * bounds of the area.
 */
#include "game/workshop/board/drawing_area.h"

#include "tests/engine/ui/ui_fixture.h"

namespace DrawingBoard {
namespace {

TEST_F(UiFixture, AnAreaOfTheInterfaceBecomesCloth) {
  auto& board = Box("Board", {100, 0}, {584, 584});
  auto& area = board.Add<DrawingArea>();
  // The left half of what is taken.
  Box("Drawn", {-130.5f, 9}, {261, 522}, &board).Get<Engine::Image>()->colour = {1, 0, 0, 1};
  area.captureTileCount = 2;
  // A button of the interface.
  Box("Over", {100, 0}, {600, 600}).Get<Engine::Image>()->colour = {0, 1, 0, 1};
  Step();
  const auto cloth = area.CaptureContent();
  ASSERT_EQ(cloth->Width(), 256);
  ASSERT_EQ(cloth->Height(), 256);
  // Two by two tiles of 128 fill the 256. Each is red on its left and white on its right, and the
  // green button shows in none.
  for (int tile = 0; tile < 4; ++tile) {
    const int x = tile % 2 * 128, y = tile / 2 * 128;
    EXPECT_EQ(cloth->Pixel(x + 3, y + 124), glm::vec4(1, 0, 0, 1));
    EXPECT_EQ(cloth->Pixel(x + 124, y + 3), glm::vec4(1));
  }
  EXPECT_EQ(Engine::Canvas::Of(board), canvas);
  // Half of 584 is 292: the left edge belongs to the area, the right one doesn't.
  EXPECT_TRUE(area.IsInContentRect({-292, 0}));
  EXPECT_FALSE(area.IsInContentRect({292, 0}));
}

}  // namespace
}  // namespace DrawingBoard
