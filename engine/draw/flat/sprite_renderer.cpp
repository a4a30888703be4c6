/*
 * Draws one sprite as a single quad or as tiles around its object. `Collect` leaves out what the
 * camera doesn't see, asks the sprite for a picture that suits its size on the screen, and lets
 * `Build` renew the mesh only when something in it would change.
 */
#include "engine/draw/flat/sprite_renderer.h"

#include "engine/draw/camera.h"
#include "engine/draw/flat/quads.h"
#include "engine/draw/gpu/painter.h"
#include "engine/draw/material.h"

namespace Engine {

LUMO_CLASS(SpriteRenderer);

glm::vec2 SpriteRenderer::Size() const {
  if (mode == SpriteMode::Tiled || !sprite) return size;
  // 200 pixels at 100 per unit cover 2 units.
  return sprite->size / sprite->pixelsPerUnit;
}

void SpriteRenderer::Collect(DrawList& list, const Camera& camera) {
  if (!sprite || colour.a <= 0) return;
  const auto& object = GetObject();
  // A close look at something else must not draw it in that size.
  const glm::vec3 half(Size() / 2.0f, 0);
  if (!IsSeen({-half, half}, camera.ProjectionMatrix() * camera.ViewMatrix() * object.WorldMatrix())) return;
  // Mirrored objects have a negative scale. The larger side decides, so that the picture is fine
  // enough for both.
  const auto scale = glm::abs(object.WorldScale());
  const auto picture =
      sprite->At(camera.PixelsPerUnit(object.Position()) * std::max(scale.x, scale.y) / sprite->pixelsPerUnit);
  if (!picture.texture) return;

  Build(picture);
  PutInto(material, picture.texture, "Sprite/Default");
  list.Add({mesh, 0, material, object.WorldMatrix(), nullptr, sortingLayer, sortingOrder,
            camera.DepthOf(object.Position())});
}

void SpriteRenderer::Build(const SpritePicture& picture) {
  const auto half = Size() / 2.0f, tile = sprite->size / sprite->pixelsPerUnit;
  const auto &low = picture.uvLow, &high = picture.uvHigh;
  // Holds all that shapes the mesh, the picture's place in its texture included; a new setting
  // belongs here too.
  const std::array<float, 15> wanted{half.x,   half.y,   tile.x,       tile.y,       low.x,
                                     low.y,    high.x,   high.y,       colour.r,     colour.g,
                                     colour.b, colour.a, float(flipX), float(flipY), float(mode == SpriteMode::Tiled)};
  if (mesh && wanted == made) return;
  made = wanted;
  if (!mesh) mesh = std::make_shared<Mesh>();
  ClearQuads(*mesh);
  if (mode == SpriteMode::Tiled) AddTiled(*mesh, {-half, half}, tile, picture, colour);
  else AddQuad(*mesh, {-half, half}, {low, high}, colour);
  // Moves the corners rather than the texture, so a tiled area is mirrored as a whole, with its
  // cut tiles on the other side.
  if (flipX || flipY)
    for (auto& position : mesh->positions) position *= glm::vec3(flipX ? -1 : 1, flipY ? -1 : 1, 1);
  mesh->Changed();
}

}  // namespace Engine
