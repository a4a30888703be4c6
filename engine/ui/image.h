#pragma once

#include "engine/draw/sprite.h"
#include "engine/ui/graphic.h"

namespace Engine {

/// `Plain` is stretched; `Sliced` keeps its corners (a sprite without borders is plain); `Tiled` is repeated; the
/// others show a part, as `fill` says: from the left, or around the middle from the top with the clock.
enum class ImageKind { Plain, Sliced, Tiled, FilledHorizontal, FilledRadial };

/// A sprite in the interface; without one, a plain coloured rectangle. Left without a size by the content it is as
/// large as its sprite.
class Image : public Graphic {
 public:
  void OnCreate() override;

  std::shared_ptr<Sprite> sprite;
  ImageKind kind = ImageKind::Sliced;
  float fill = 1;
  /// From the right, or against the clock.
  bool fillsBackwards = false;
  /// Fits into the rectangle without changing its proportions.
  bool keepsAspect = false;

  void SetNativeSize();
  glm::vec2 PreferredSize(float width = 0) const override;

 protected:
  void Describe(Fingerprint& print) const override;
  void Draw(Shape& shape, const Rect& rect, float scale) const override;

 private:
  /// Kept, so that no other sprite can take its address and pass for it.
  mutable std::shared_ptr<Sprite> drawn;

  BOOST_DESCRIBE_CLASS(Image, (Graphic), (sprite, kind, fill, fillsBackwards, keepsAspect), (), ())
};

BOOST_DESCRIBE_ENUM(ImageKind, Plain, Sliced, Tiled, FilledHorizontal, FilledRadial)

}  // namespace Engine
