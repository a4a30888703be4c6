#pragma once

#include <memory>
#include <vector>

#include "engine/paint/canvas_painter.h"
#include "engine/paint/drawing_line.h"

namespace Engine {

/// What one finger paints from going down to being lifted. The line follows it in the same frame, without gaps at any
/// speed, rounds its corners, and stays where it is when a mesh moves on.
class BrushStroke {
 public:
  /// The width is a share of the canvas's.
  BrushStroke(CanvasPainter& painter, const glm::vec4& colour, float width);

  /// False, and nothing is painted, when the finger is beside it.
  bool Start(const glm::vec2& screen);
  /// Beside it the line is interrupted.
  void Move(const glm::vec2& screen);

  /// All that it went through, for who wants to paint it again.
  const std::vector<DrawingLine::Point>& Points() const { return points; }
  const glm::vec4& Colour() const { return colour; }
  float Width() const { return width; }
  /// One for each canvas.
  const std::vector<std::shared_ptr<DrawingLine>>& Lines() const { return lines; }

 private:
  struct Stop {
    glm::vec2 screen;
    std::optional<CanvasPoint> hit;
  };

  Stop At(const glm::vec2& screen) const { return {screen, painter->HitMesh(screen)}; }
  /// Paints what lies between, in steps that are small enough for the surface's bends and edges.
  void Connect(const Stop& from, const Stop& to);
  void Add(const CanvasPoint& point, bool begins);

  Ref<CanvasPainter> painter;
  glm::vec4 colour;
  float width;
  /// The last places of the finger; the line between the last two may still change.
  std::vector<Stop> stops;
  std::vector<DrawingLine::Point> points;
  size_t settled = 0, first = 0;
  std::vector<std::shared_ptr<DrawingLine>> lines;
};

}  // namespace Engine
