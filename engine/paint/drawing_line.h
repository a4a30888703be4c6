#pragma once

#include "engine/draw/mesh.h"
#include "engine/paint/drawing_canvas.h"

namespace Engine {

/// A round line, everywhere as wide on the surface, whatever seams and bends it crosses.
class DrawingLine : public CanvasItem {
 public:
  struct Point : SurfacePoint {
    /// The line is interrupted before it.
    bool begins = false;
    /// Which of the painter's canvases was touched there.
    int canvas = 0;
  };

  /// The width is a share of the whole picture's.
  DrawingLine(const glm::vec4& colour, float width) : colour(colour), width(width) {}

  void AddPoint(const Point& point) { points.push_back(point); }
  /// Takes over a way that is new from a point on; before it, it is as it was.
  void SetPoints(const std::vector<Point>& way, size_t from = 0);
  const std::vector<Point>& Points() const { return points; }
  const glm::vec4& Colour() const { return colour; }
  float Width() const { return width; }
  void SetWidth(float value) {
    width = value;
    done = 0;
  }

  void Collect(DrawList& list, const Surface& surface, float texel) override;

 private:
  /// Some stretches of the way and the triangles near them. What is finished is never looked at again.
  struct Run {
    std::shared_ptr<Mesh> mesh = std::make_shared<Mesh>();
    std::shared_ptr<Material> material = std::make_shared<Material>("Brush");
    std::shared_ptr<Texture> way;
  };
  void Fill(Run& run, size_t first, size_t last, const Surface& surface, float texel) const;

  glm::vec4 colour;
  float width;
  std::vector<Point> points;
  std::vector<Run> runs;
  /// So many points are in the runs as they are now.
  size_t done = 0;
};

}  // namespace Engine
