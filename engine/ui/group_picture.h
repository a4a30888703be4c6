#pragma once

#include <memory>

#include "engine/draw/render_target.h"
#include "engine/ui/canvas_mesh.h"
#include "engine/ui/shape.h"

namespace Engine {

/// A fading group as one picture: what overlaps in it must not shine through.
class GroupPicture {
 public:
  GroupPicture() = default;
  GroupPicture(GroupPicture&&) = default;
  ~GroupPicture();

  /// Gathers what the group shows.
  CanvasMesh mesh;
  /// Gives it as a shape of the canvas, whose lower left corner the pixels are counted from. Drawn anew only when it has
  /// changed: a veil may rest half faded while others move.
  Shape Draw(const FlatBox& canvas, float pixelsPerUnit);
  /// Until it fades again.
  void Release();

 private:
  std::shared_ptr<RenderTarget> picture;
  /// What the picture shows.
  uint64_t drawn = 0;
};

}  // namespace Engine
