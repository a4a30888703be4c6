/*
 * Draws what a group's mesh has gathered into a borrowed picture and returns that as a single
 * quad. The picture covers only the part within the canvas and is drawn again when its place or
 * the mesh's fingerprint differs.
 */
#include "engine/ui/group_picture.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/base/fingerprint.h"
#include "engine/draw/gpu/painter.h"

namespace Engine {

GroupPicture::~GroupPicture() { Release(); }

void GroupPicture::Release() { RenderTarget::GiveBack(std::exchange(picture, nullptr)); }

Shape GroupPicture::Draw(const FlatBox& canvas, float pixelsPerUnit) {
  Shape shape;
  if (mesh.RunCount() == 0) return shape;
  const auto seen = mesh.Bounds().Common(canvas);
  // Rounded outwards so that nothing is cut off: at 2 pixels a unit, 10.3 to 20.2 becomes the
  // pixels from 20 to 41.
  const glm::ivec2 first = glm::floor((seen.low - canvas.low) * pixelsPerUnit);
  const glm::ivec2 size = glm::ivec2(glm::ceil((seen.high - canvas.low) * pixelsPerUnit)) - first;
  if (size.x <= 0 || size.y <= 0) return shape;
  if (!picture || picture->Width() != size.x || picture->Height() != size.y) {
    Release();
    picture = RenderTarget::Borrow(size.x, size.y);
    // A newly borrowed picture shows nothing of this group yet, so the old print must not match.
    drawn = 0;
  }

  // Reckoned back from whole pixels, so that each pixel of the picture covers exactly one of the
  // canvas.
  const auto low = canvas.low + glm::vec2(first) / pixelsPerUnit, high = low + glm::vec2(size) / pixelsPerUnit;
  Fingerprint look;
  look.Add(low).Add(high);
  mesh.Describe(look);
  if (look.Value() != std::exchange(drawn, look.Value())) {
    constexpr float deep = 10000;  // Whatever is turned in space still fits in.
    DrawList list;
    mesh.AddTo(list, {});
    Painter::Begin(*picture, {0, 0, 1, 1}, Clear::Colour, glm::vec4(0));
    Painter::Draw(list, {glm::ortho(low.x, high.x, low.y, high.y, -deep, deep)});
  }
  shape.Add(picture, low, high, {0, 0}, {1, 1});
  return shape;
}

}  // namespace Engine
