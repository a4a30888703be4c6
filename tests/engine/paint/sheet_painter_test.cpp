/*
 * Checks how points on the screen become places on a painted sheet and back, and how a brush
 * stroke breaks off where it leaves the sheet.
 */
#include "engine/paint/sheet_painter.h"

#include "engine/paint/brush_stroke.h"
#include "engine/ui/raw_image.h"
#include "tests/engine/ui/ui_fixture.h"

namespace Engine {
namespace {

class SheetPainterTest : public UiFixture {};

TEST_F(SheetPainterTest, TheLineIsInterruptedBesideTheSheet) {
  auto& object = Box("Sheet", {100, 50}, {300, 400});
  world.Destroy(*object.Get<Image>());
  Step();
  auto& image = object.Add<RawImage>();
  // Only the middle of the picture is shown.
  image.uv = {0.125f, 0, 0.75f, 1};
  auto& sheet = object.Add<SheetPainter>();

  // The box is 300 wide around 100, so -50 is its left edge, where the shown part of the picture
  // begins at 0.125.
  const auto hit = sheet.HitMesh(Pixel({-50, 50}));
  ASSERT_TRUE(hit);
  EXPECT_LT(glm::distance(hit->uv, {0.125f, 0.5f}), 0.001f);
  EXPECT_LT(glm::distance(sheet.ScreenOf(*hit), Pixel({-50, 50})), 0.01f);

  BrushStroke stroke(sheet, glm::vec4(1), 0.02f);
  EXPECT_FALSE(stroke.Start(Pixel({-60, 50})));
  EXPECT_TRUE(stroke.Start(Pixel({0, 50})));
  // Out over the left edge, down beside the sheet and in again: one line begins at the start, the
  // other on the return.
  stroke.Move(Pixel({-100, 50}));
  stroke.Move(Pixel({-100, 100}));
  stroke.Move(Pixel({0, 100}));
  int lines = 0;
  for (auto& point : stroke.Points()) {
    lines += point.begins;
    EXPECT_GT(point.uv.x, 0.124f);
  }
  EXPECT_EQ(lines, 2);
}

}  // namespace
}  // namespace Engine
