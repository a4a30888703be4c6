#pragma once

#include "engine/draw/texture.h"
#include "engine/ui/graphic.h"

namespace Engine {

/// A texture in the interface: a photo, a film, what a camera sees. Without one it shows nothing.
class RawImage : public Graphic {
 public:
  std::shared_ptr<Texture> texture;
  /// Part of the texture: x, y, width, height from 0 to 1.
  glm::vec4 uv{0, 0, 1, 1};

  void SetNativeSize();
  glm::vec2 PreferredSize(float width = 0) const override;

 protected:
  void Describe(Fingerprint& print) const override;
  void Draw(Shape& shape, const Rect& rect, float scale) const override;

  BOOST_DESCRIBE_CLASS(RawImage, (Graphic), (texture, uv), (), ())
};

}  // namespace Engine
