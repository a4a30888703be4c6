#pragma once

#include "engine/paint/canvas_painter.h"

namespace Engine {

/// Makes the `RawImage` on its object a sheet to draw on.
class SheetPainter : public Component, public CanvasPainter {
 public:
  int textureSize = 512;
  glm::vec4 colour{1};
  /// The picture is shown so many times along each side, and a stroke goes over from one to the next.
  int tiles = 1;

  void OnCreate() override;

  std::optional<CanvasPoint> HitMesh(const glm::vec2& screen) const override;
  glm::vec2 ScreenOf(const CanvasPoint& point) const override;
  /// The place on the sheet that is nearest to a point of the screen.
  glm::vec2 TrimInDrawableArea(const glm::vec2& screen) const;

  BOOST_DESCRIBE_CLASS(SheetPainter, (Component, CanvasPainter), (textureSize, colour, tiles), (), ())
};

}  // namespace Engine
