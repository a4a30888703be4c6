#pragma once

#include <glm/glm.hpp>

#include <memory>

#include "engine/draw/texture.h"

namespace Engine {

/// Where a sprite's pixels lie: many small ones share one texture.
struct SpritePicture {
  std::shared_ptr<Texture> texture;
  glm::vec2 uvLow{0}, uvHigh{1};
};

/// A flat picture for the interface and the scene: `Resources::Load<Sprite>("pill@petrol")`, behind the @ another
/// colour family. Drawn from text it is always as sharp as the screen.
class Sprite : public Asset {
 public:
  /// A sprite of a whole texture.
  static std::shared_ptr<Sprite> Of(std::shared_ptr<Texture> texture, float pixelsPerUnit = 100);

  /// In reference pixels (the drawing's own units).
  glm::vec2 size{0};
  /// Left, top, right, bottom, in the same; what stays as it is when the middle is stretched.
  glm::vec4 border{0};
  float pixelsPerUnit = 100;

  /// The picture for being shown with this many screen pixels to a reference pixel.
  virtual SpritePicture At(float scale) = 0;
  /// For one that is wanted later, all at once: what takes long is begun in another thread.
  virtual void Prepare([[maybe_unused]] float scale) {}
};

}  // namespace Engine
