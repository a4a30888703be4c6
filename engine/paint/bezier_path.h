#pragma once

#include <glm/glm.hpp>

#include <span>
#include <utility>
#include <vector>

namespace Engine {

/// A smooth curve through points: straight stretches of it come back as few points, bends as many.
class BezierPath {
 public:
  /// `scale`: how far the curve goes on straight at each point, as a share of the way to the next one.
  void Interpolate(std::span<const glm::vec3> points, float scale);
  /// A way of one's own: each curve's ends with the two points between them that it leans to. The end of one begins the
  /// next; what makes no whole curve is left out.
  void SetControlPoints(std::vector<glm::vec3> points) { controls = std::move(points); }
  const std::vector<glm::vec3>& GetControlPoints() const { return controls; }

  /// One curve lies between each point and the next.
  int CurveCount() const { return controls.empty() ? 0 : static_cast<int>(controls.size() - 1) / 3; }
  std::vector<glm::vec3> Sample(int curve) const;
  /// All of it, each curve in ten steps, bent or not.
  std::vector<glm::vec3> GetDrawingPoints0() const;
  /// All of it.
  std::vector<glm::vec3> GetDrawingPoints2() const;

 private:
  glm::vec3 At(int curve, float t) const;
  void Refine(int curve, float from, float to, std::vector<glm::vec3>& points) const;

  std::vector<glm::vec3> controls;
};

}  // namespace Engine
