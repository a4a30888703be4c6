/*
 * Puts lines and pictures on a drawing canvas and reads colours back from its texture, to see that
 * paint crosses the edge of a sheet or tile without a break. The fixture prepares a 64-pixel
 * texture and a repeated sheet. Each test puts in one item and then samples through Painted, which
 * asks the canvas for its texture at each call. The last test takes a plain surface instead and
 * lets the picture itself repeat.
 */
#include "engine/paint/drawing_line.h"
#include "engine/paint/drawing_picture.h"
#include "tests/engine/draw/drawing_test.h"

namespace Engine {
namespace {

constexpr glm::ivec4 painted{255, 0, 0, 255}, blank{255, 255, 255, 255};

class RepeatedSheetTest : public DrawingTest {
 protected:
  RepeatedSheetTest() {
    canvas.textureSize = 64;
    canvas.surface = std::make_shared<Surface>(Surface::Repeated(3));
  }
  // Adding a half before the cast cuts off the fraction rounds to the nearest step: 0.5 gives
  // 127.5 + 0.5 = 128.
  glm::ivec4 Painted(float u, float v) { return glm::ivec4(canvas.GenerateTexture()->Sample(u, v) * 255.0f + 0.5f); }

  DrawingCanvas& canvas = Add<DrawingCanvas>();
};

TEST_F(RepeatedSheetTest, ALineGoesOnAtTheOtherSide) {
  auto line = std::make_shared<DrawingLine>(glm::vec4(1, 0, 0, 1), 0.2f);
  // From the first tile over the edge into the second.
  for (float x : {0.8f, 1.3f}) line->AddPoint({{{glm::fract(x), 0.5f}, {x, 0.5f, 0}}, x < 1});
  canvas.PutInItem(line);
  // Paint is a little uneven.
  for (float u : {0.85f, 0.97f, 0.03f, 0.25f})
    EXPECT_LT(glm::distance(glm::vec4(Painted(u, 0.5f)), glm::vec4(painted)), 20) << u;
  // Drawn straight through the texture, from 0.8 back to 0.3, the line would cover these two
  // places.
  for (float u : {0.5f, 0.6f}) EXPECT_THAT(Painted(u, 0.5f), IsNear(blank)) << u;
}

TEST_F(RepeatedSheetTest, APictureInTheCornerIsInAllFour) {
  auto texture = std::make_shared<Texture>(1, 1);
  texture->SetPixel(0, 0, {1, 0, 0, 1});
  auto picture = std::make_shared<DrawingPicture>();
  picture->sprite = Sprite::Of(texture);
  picture->scale = 0.3f;
  // A width of 0.3 around 0.98 reaches from 0.83 to 1.13, so the picture comes in again as far as
  // 0.13 on both axes.
  picture->uv = {0.98f, 0.98f};
  canvas.PutInItem(picture);
  for (const glm::vec2 at : {glm::vec2(0.9f), glm::vec2(0.9f, 0.05f), glm::vec2(0.05f, 0.9f), glm::vec2(0.05f)})
    EXPECT_THAT(Painted(at.x, at.y), IsNear(painted)) << at.x << " " << at.y;
  EXPECT_THAT(Painted(0.5f, 0.5f), IsNear(blank));
}

TEST_F(RepeatedSheetTest, PrintedClothShowsNoSeamBetweenItsTiles) {
  canvas.surface = std::make_shared<Surface>();
  auto texture = std::make_shared<Texture>(64, 64, PixelFormat::Rgba32, true);
  for (int y = 0; y < 64; ++y)
    for (int x = 0; x < 64; ++x) {
      // Red from 11 to 53, which leaves a white rim of ten or eleven pixels where tiles meet.
      const bool isMiddle = std::abs(x - 32) < 22 && std::abs(y - 32) < 22;
      texture->SetPixel(x, y, isMiddle ? glm::vec4(1, 0, 0, 1) : glm::vec4(1));
    }
  auto picture = std::make_shared<DrawingPicture>();
  picture->sprite = Sprite::Of(texture);
  picture->tiles = 4;
  picture->scale = 1.0f / 256;
  // An edge between two pixels that are drawn together.
  picture->uv = glm::vec2(0.5f + 1.0f / 64);
  canvas.PutInItem(picture);
  EXPECT_THAT(Painted(0.375f, 0.375f), IsNear(painted));
  // The picture's centre, 33/64, is where two tiles meet. These are pixels 31 to 34, two on either
  // side, all within the white rim.
  for (int i = -1; i < 3; ++i) EXPECT_THAT(Painted(0.5f + (i + 0.5f) / 64, 0.375f), IsNear(blank)) << i;
}

}  // namespace
}  // namespace Engine
