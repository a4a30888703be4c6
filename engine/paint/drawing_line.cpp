/*
 * Turns a way of points into meshes that paint it on a surface. Points gather first; Collect then
 * cuts them into runs of `runLength`, and Fill writes each run's stretches into a small texture
 * and picks the triangles that they may touch. `done` counts the points that the runs already
 * hold, so a growing line costs only its last runs.
 */
#include "engine/paint/drawing_line.h"

#include <algorithm>
#include <array>

#include "engine/draw/box.h"

namespace Engine {

namespace {

/// Stretches in one run; the shader goes through all of them for each pixel.
constexpr size_t runLength = 16;

float DistanceTo(const glm::vec3& from, const glm::vec3& to, const glm::vec3& point) {
  const glm::vec3 way = to - from, off = point - from;
  const float length = glm::dot(way, way);
  // A stretch without length divides nothing: its share stays 0 and the distance is that to its
  // one point.
  return glm::length(off - way * (length > 0 ? std::clamp(glm::dot(off, way) / length, 0.0f, 1.0f) : 0.0f));
}

}  // namespace

void DrawingLine::SetPoints(const std::vector<Point>& way, size_t from) {
  // Cut to the shorter of both ways, so that neither is read beyond its end.
  from = std::min({from, way.size(), points.size()});
  points.resize(from);
  points.insert(points.end(), way.begin() + static_cast<ptrdiff_t>(from), way.end());
  done = std::min(done, from);
}

void DrawingLine::Collect(DrawList& list, const Surface& surface, float texel) {
  runs.resize((points.size() + runLength - 1) / runLength);
  // The run in which the first new point falls is filled again from its start: with 20 points
  // done, run 1 starts over at point 16.
  if (done < points.size())
    for (size_t i = done / runLength; i < runs.size(); ++i)
      Fill(runs[i], i * runLength, std::min((i + 1) * runLength, points.size()), surface, texel);
  done = points.size();
  for (auto& run : runs) list.Add({run.mesh, 0, run.material});
}

void DrawingLine::Fill(Run& run, size_t first, size_t last, const Surface& surface, float texel) const {
  // Each point brings the stretch that leads to it.
  if (!run.way) {
    run.way = std::make_shared<Texture>(static_cast<int>(runLength), 2, PixelFormat::Float);
    run.way->smooth = false;
    run.material->Set("_Way", run.way);
    run.material->SetColour(colour);
  }
  // `scale` is picture per surface length, so dividing by it gives lengths on the surface: a width
  // of 0.1 at a scale of 2 has a radius of 0.025.
  const float radius = width / 2 / surface.scale, soft = texel / surface.scale;
  std::array<std::pair<glm::vec3, glm::vec3>, runLength> way;
  Box around{points[first].place, points[first].place};
  for (size_t i = first; i < last; ++i) {
    // A point that begins a line leads from itself to itself, which leaves a round dot. The first
    // stretch of a later run starts at the last point of the run before, so they join without a
    // gap.
    const auto& [from, to] = way[i - first] = {points[points[i].begins || i == 0 ? i : i - 1].place, points[i].place};
    run.way->SetPixel(static_cast<int>(i - first), 0, {from, 1});
    run.way->SetPixel(static_cast<int>(i - first), 1, {to, 1});
    around = around.With({from, from}).With({to, to});
  }
  run.material->Set("_Brush", glm::vec4(radius, soft, last - first, surface.isWoven));
  around.low -= radius + soft;
  around.high += radius + soft;

  auto& mesh = *run.mesh;
  mesh.positions.clear();
  mesh.normals.clear();
  mesh.subMeshes.assign(1, {});
  for (auto& [corners, piece] : surface.triangles) {
    const auto &a = surface.vertices[corners[0]], &b = surface.vertices[corners[1]], &c = surface.vertices[corners[2]];
    const glm::vec3 low = glm::min(glm::min(a.place, b.place), c.place);
    const glm::vec3 high = glm::max(glm::max(a.place, b.place), c.place);
    if (glm::any(glm::greaterThan(low, around.high)) || glm::any(glm::lessThan(high, around.low))) continue;
    // Half the diagonal of its box reaches from the middle to any corner, so a triangle that the
    // line touches isn't left out.
    const float reach = glm::distance(low, high) / 2 + radius + soft;
    const auto isNear = [middle = (low + high) / 2.0f, reach](auto& stretch) {
      return DistanceTo(stretch.first, stretch.second, middle) < reach;
    };
    if (std::none_of(way.begin(), way.begin() + static_cast<ptrdiff_t>(last - first), isNear)) continue;
    for (auto* corner : {&a, &b, &c}) {
      mesh.subMeshes[0].push_back(static_cast<uint32_t>(mesh.positions.size()));
      // The mesh lies flat in the picture, and the place on the surface travels in the normals.
      mesh.positions.emplace_back(corner->uv, 0);
      mesh.normals.push_back(corner->place);
    }
  }
  mesh.Changed();
}

}  // namespace Engine
