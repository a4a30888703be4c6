/*
 * Keeps one line as places copied from the mesh, with a cut growing in from either end. The
 * constructor settles the points, the spacings and the whole length; after that only Cut changes
 * anything, by moving `front` or `back`. Positions, dashes and pushed vertices are worked out
 * afresh from these two and the stored places, so repeated calls don't add up.
 */
#include "game/workshop/cut/diy_mesh_cut_part_line.h"

#include <algorithm>

namespace Game::DIY {

namespace {
/// No cloth gapes wider, in the model's units.
constexpr float widestGap = 0.025f;
}  // namespace

DIYMeshCutPartLine::DIYMeshCutPartLine(int id, const DIYMeshCutPartData& data, const Engine::Mesh& mesh,
                                       float cutOverRatio)
    : id(id), cutOverRatio(cutOverRatio) {
  for (int vertex : data.VertexIndexes)
    if (vertex >= 0 && vertex < static_cast<int>(mesh.positions.size())) {
      // Without a normal, Push finds no sideways direction and leaves the point where it is.
      const glm::vec3 normal = mesh.normals.empty() ? glm::vec3(0) : mesh.normals[vertex];
      points.push_back({vertex, mesh.positions[vertex], normal, {}});
    }
  for (int vertex = 0; vertex < static_cast<int>(mesh.positions.size()) && !points.empty(); ++vertex) {
    const glm::vec3 place = mesh.positions[vertex];
    auto away = [&](const Point& point) { return glm::distance(point.position, place); };
    auto& nearest = *std::ranges::min_element(points, {}, away);
    if (away(nearest) < widestGap && std::ranges::find(data.VertexIndexes, vertex) == data.VertexIndexes.end())
      nearest.beside.emplace_back(vertex, place);
  }
  // A line needs two ends.
  if (points.empty()) points.push_back({0, glm::vec3(0), glm::vec3(0), {}});
  if (points.size() == 1) points.push_back(points.front());
  for (size_t i = 0; i + 1 < points.size(); ++i) {
    spacings.push_back(glm::distance(points[i].position, points[i + 1].position));
    length += spacings.back();
  }
  // A line of no length would otherwise make IsCutOver divide by zero.
  length = std::max(length, 1e-6f);
  back.Index = LastStretch();
}

// Both cuts together can't exceed the line, as `delta` is held to what is left. With spacings of
// 0.1 and 0.2, cutting 0.15 from the front uses up the first stretch and ends with Index 1, Length
// 0.05 and LastLength 0.1. From the back, Index counts down and Length is measured from the
// stretch's far point.
void DIYMeshCutPartLine::Cut(bool forward, float delta) {
  auto& cut = forward ? front : back;
  delta = std::min(delta, Left());
  while (delta > 0) {
    const float rest = spacings[cut.Index] - cut.Length;
    const int next = cut.Index + (forward ? 1 : -1);
    if (delta <= rest || next < 0 || next > LastStretch()) {
      cut.Length += delta;
      return;
    }
    delta -= rest;
    cut = {.Index = next, .Length = 0, .LastLength = cut.LastLength + spacings[cut.Index]};
  }
}

glm::vec3 DIYMeshCutPartLine::PositionAfter(bool forward, float delta) const {
  const auto& cut = CutPoint(forward);
  int stretch = cut.Index;
  float at = cut.Length + delta;
  const int last = forward ? LastStretch() : 0;
  while (stretch != last && at > spacings[stretch]) {
    at -= spacings[stretch];
    stretch += forward ? 1 : -1;
  }
  // Beyond the line's end the place stays at its last point; a stretch of no length counts as
  // passed.
  const float share = spacings[stretch] > 0 ? std::min(at / spacings[stretch], 1.0f) : 1;
  const auto& from = points[forward ? stretch : stretch + 1].position;
  const auto& to = points[forward ? stretch + 1 : stretch].position;
  return glm::mix(from, to, share);
}

glm::vec3 DIYMeshCutPartLine::Direction(bool forward) const {
  const int stretch = CutPoint(forward).Index;
  const glm::vec3 along = points[stretch + 1].position - points[stretch].position;
  const float size = glm::length(along);
  return size > 0 ? along / (forward ? size : -size) : glm::vec3(0, 1, 0);
}

std::vector<glm::vec3> DIYMeshCutPartLine::GetDrawingPoints() const {
  std::vector<glm::vec3> left;
  if (IsCutOver()) return left;
  // So far above the cloth that no fold hides it, in the model's units.
  constexpr float height = 0.006f;
  const auto above = [&](int point) { return points[point].normal * height; };
  left.push_back(Position(true) + above(front.Index));
  // When both cuts stand on the same stretch, no point lies between them.
  for (int i = front.Index + 1; i <= back.Index; ++i) left.push_back(points[i].position + above(i));
  left.push_back(Position(false) + above(back.Index + 1));
  return left;
}

void DIYMeshCutPartLine::Push(Engine::Mesh& mesh, int point, float distance) const {
  // Neighbours may lie so close together that only those beyond them tell which way the line goes.
  const int last = static_cast<int>(points.size()) - 1;
  const glm::vec3 along = points[std::min(point + 2, last)].position - points[std::max(point - 2, 0)].position;
  const auto& pushed = points[point];
  glm::vec3 aside = glm::cross(pushed.normal, along);
  if (glm::length(aside) == 0) return;
  aside = glm::normalize(aside);
  // Set from the stored place, not from the present one, so that many pushes go no further than
  // one. For a distance of 0.01, a neighbour that is already 0.004 out on that side is moved by
  // 0.006, and one past the new edge stays.
  mesh.positions[pushed.vertex] = pushed.position + aside * distance;
  // What lay between the old edge and the new one would stand out like a tooth.
  for (auto& [vertex, place] : pushed.beside)
    mesh.positions[vertex] = place + aside * std::max(0.0f, distance - glm::dot(place - pushed.position, aside));
}

void DIYMeshCutPartLine::UpdateVertexOffsets(Engine::Mesh& mesh, float offsetDistance) const {
  // A point gives way once the cut is half a stretch past it.
  const int fromFront = front.Index + (front.Length >= spacings[front.Index] / 2 ? 1 : 0);
  // With five points and the back cut just past half of stretch 3, this is 3, and only point 4
  // gives way from this side.
  const int fromBack = back.Index + 1 - (back.Length >= spacings[back.Index] / 2 ? 1 : 0);
  for (int i = 0; i < static_cast<int>(points.size()); ++i)
    if (i < fromFront || i > fromBack) Push(mesh, i, offsetDistance);
}

}  // namespace Game::DIY
