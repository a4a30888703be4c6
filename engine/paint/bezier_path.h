#pragma once

#include <glm/glm.hpp>

#include <span>
#include <vector>

namespace Engine {

/// A smooth curve through points: straight stretches of it come back as few points, bends as many.
class BezierPath {
 public:
  /// `scale`: how far the curve goes on straight at each point, as a share of the way to the next one.
  void Interpolate(std::span<const glm::vec3> points, float scale);

  /// One curve lies between each point and the next.
  int CurveCount() const { return static_cast<int>(controls.size()) / 3; }
  std::vector<glm::vec3> Sample(int curve) const;
  /// All of it.
  std::vector<glm::vec3> GetDrawingPoints2() const;

 private:
  glm::vec3 At(int curve, float t) const;
  void Refine(int curve, float from, float to, std::vector<glm::vec3>& points) const;

  std::vector<glm::vec3> controls;
};

}  // namespace Engine
