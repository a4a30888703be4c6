#include "engine/paint/bezier_path.h"

namespace Engine {

namespace {

/// Shorter stretches than this, squared, are straight enough.
constexpr float shortest = 0.01f;
/// The cosine between the ways to both ends of a stretch that is nearly straight.
constexpr float straight = -0.99f;

glm::vec3 Direction(const glm::vec3& way) {
  const float length = glm::length(way);
  return length > 0 ? way / length : glm::vec3(0);
}

}  // namespace

void BezierPath::Interpolate(std::span<const glm::vec3> points, float scale) {
  controls.clear();
  if (points.size() < 2) return;
  const size_t last = points.size() - 1;
  for (size_t i = 0; i <= last; ++i) {
    const glm::vec3 before = i > 0 ? points[i] - points[i - 1] : glm::vec3(0);
    const glm::vec3 after = i < last ? points[i + 1] - points[i] : glm::vec3(0);
    const glm::vec3 along = Direction(before + after);
    if (i > 0) controls.push_back(points[i] - along * scale * glm::length(before));
    controls.push_back(points[i]);
    if (i < last) controls.push_back(points[i] + along * scale * glm::length(after));
  }
}

glm::vec3 BezierPath::At(int curve, float t) const {
  const glm::vec3* c = &controls[static_cast<size_t>(curve) * 3];
  const float u = 1 - t;
  return u * u * u * c[0] + 3 * u * u * t * c[1] + 3 * u * t * t * c[2] + t * t * t * c[3];
}

std::vector<glm::vec3> BezierPath::Sample(int curve) const {
  std::vector<glm::vec3> points{At(curve, 0)};
  Refine(curve, 0, 1, points);
  points.push_back(At(curve, 1));
  return points;
}

void BezierPath::Refine(int curve, float from, float to, std::vector<glm::vec3>& points) const {
  const glm::vec3 left = At(curve, from), right = At(curve, to), across = right - left;
  if (glm::dot(across, across) < shortest) return;
  const float half = (from + to) / 2;
  const glm::vec3 middle = At(curve, half);
  // An S passes through the middle of its chord, so the first half is always looked at.
  const bool whole = from == 0 && to == 1;
  if (!whole && glm::dot(Direction(left - middle), Direction(right - middle)) <= straight) return;
  Refine(curve, from, half, points);
  points.push_back(middle);
  Refine(curve, half, to, points);
}

std::vector<glm::vec3> BezierPath::GetDrawingPoints0() const {
  constexpr int steps = 10;
  std::vector<glm::vec3> points;
  for (int curve = 0; curve < CurveCount(); ++curve)
    for (int step = curve > 0; step <= steps; ++step) points.push_back(At(curve, static_cast<float>(step) / steps));
  return points;
}

std::vector<glm::vec3> BezierPath::GetDrawingPoints2() const {
  std::vector<glm::vec3> points;
  for (int curve = 0; curve < CurveCount(); ++curve) {
    const auto some = Sample(curve);
    // Each begins where the one before it ends.
    points.insert(points.end(), some.begin() + (curve > 0), some.end());
  }
  return points;
}

}  // namespace Engine
