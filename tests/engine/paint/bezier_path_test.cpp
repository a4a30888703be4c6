/*
 * Checks the points a BezierPath gives for drawing, from curves laid through given points and from
 * control points set directly. Straight parts must need few points, and round ones must stay close
 * to the circle they follow.
 */
#include "engine/paint/bezier_path.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

std::vector<glm::vec3> Smoothed(const std::vector<glm::vec3>& points) {
  BezierPath path;
  path.Interpolate(points, 0.3f);
  return path.GetDrawingPoints2();
}

TEST(BezierPath, StraightWaysTakeFewPoints) {
  const struct {
    std::vector<glm::vec3> points;
    size_t count;
  } rows[] = {{{}, 0}, {{{1, 2, 0}}, 0}, {{{0, 0, 0}, {0.05f, 0, 0}}, 2}, {{{0, 0, 0}, {10, 0, 0}}, 3}};
  for (auto& row : rows) EXPECT_EQ(Smoothed(row.points).size(), row.count);
  EXPECT_EQ(Smoothed({{0, 0, 0}, {10, 0, 0}})[1], glm::vec3(5, 0, 0));
}

TEST(BezierPath, TakesOnesOwnPointsAndEvenSteps) {
  BezierPath path;
  // Two curves, and a point that begins nothing.
  path.SetControlPoints({{0, 0, 0}, {0, 4, 0}, {8, 4, 0}, {8, 0, 0}, {8, -4, 0}, {16, -4, 0}, {16, 0, 0}, {20, 0, 0}});
  const auto points = path.GetDrawingPoints0();
  // Four control points make a curve and neighbours share one, so eight hold two curves and one
  // spare. Ten steps each and the start give 2 * 10 + 1 = 21. Halfway along the first curve x is
  // (0 + 3 * 0 + 3 * 8 + 8) / 8 = 4.
  ASSERT_EQ(points.size(), 21u);
  EXPECT_EQ(points[5], glm::vec3(4, 3, 0));
  EXPECT_EQ(points[10], glm::vec3(8, 0, 0));
  EXPECT_EQ(path.GetDrawingPoints2().back(), glm::vec3(16, 0, 0));
}

TEST(BezierPath, RoundsTheCornersOfAQuickCircle) {
  // Corners stand 30 degrees apart, so the middle of a straight side lies at 100 * cos(15°) =
  // 96.6, outside the allowed 2. The loop below repeats the first corner to close the ring.
  constexpr int corners = 12;
  std::vector<glm::vec3> points;
  for (int i = 0; i <= corners; ++i) {
    const float turn = glm::two_pi<float>() * i / corners;
    points.push_back(glm::vec3(std::cos(turn), std::sin(turn), 0) * 100.0f);
  }
  const auto smoothed = Smoothed(points);
  // Without it the sides would run 3.4 inside.
  for (auto& point : smoothed) EXPECT_NEAR(glm::length(point), 100, 2);
  EXPECT_EQ(smoothed.front(), points.front());
}

}  // namespace
}  // namespace Engine
