#pragma once

#include <optional>
#include <vector>

#include "engine/paint/drawing_canvas.h"

namespace Engine {

/// Where a finger meets something that can be painted.
struct CanvasPoint : SurfacePoint {
  Ref<DrawingCanvas> canvas;
  /// On a mesh, as `RayHit` counts them.
  int triangle = -1;
  glm::vec2 shares{0};
  /// In the world.
  glm::vec3 point{0}, normal{0};
};

/// Something that a finger can paint on.
class CanvasPainter {
 public:
  virtual ~CanvasPainter() = default;
  virtual std::optional<CanvasPoint> HitMesh(const glm::vec2& screen) const = 0;
  /// Where a place that was hit is seen now.
  virtual glm::vec2 ScreenOf(const CanvasPoint& point) const = 0;

  const std::vector<Ref<DrawingCanvas>>& Canvases() const { return canvases; }

 protected:
  std::vector<Ref<DrawingCanvas>> canvases;
};

}  // namespace Engine
