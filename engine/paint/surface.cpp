/*
 * Describes what is painted on: triangles that know both where they lie in the picture, `uv`, and
 * on the thing itself, `place`. It is a flat sheet, a sheet with copies around it, or a part of a
 * mesh. For a mesh the order matters: equal vertices are merged, then the scale is measured,
 * FindPieces tells which triangles hang together, and Sew joins the borders of those pieces and
 * adds the hem. The rest are questions about places, and most go through PointIn.
 */
#include "engine/paint/surface.h"

#include <algorithm>
#include <limits>
#include <map>
#include <numeric>

#include "engine/draw/mesh.h"
#include "engine/paint/plane.h"

namespace Engine {

namespace {

/// Shares of the second and third corner.
glm::vec2 SharesAt(const glm::vec2& at, const glm::vec2& a, const glm::vec2& b, const glm::vec2& c) {
  // Twice the triangle's area, with a sign, so shares come out alike for both directions of its
  // corners. For corners (0, 0), (1, 0), (0, 1) the place (0.25, 0.5) has just these shares.
  const float whole = Cross(b - a, c - a);
  // A triangle without area gives -1, which the callers take as outside.
  return whole == 0 ? glm::vec2(-1) : glm::vec2(Cross(at - a, c - a), Cross(b - a, at - a)) / whole;
}

}  // namespace

Surface::Surface() {
  // In squares, so that a small thing need not touch all of it.
  constexpr int squares = 16;
  for (int y = 0; y <= squares; ++y)
    for (int x = 0; x <= squares; ++x) {
      const glm::vec2 uv = glm::vec2(x, y) / float(squares);
      vertices.push_back({uv, {uv, 0}});
    }
  for (uint32_t y = 0; y < squares; ++y)
    for (uint32_t x = 0; x < squares; ++x) {
      // A row has 17 vertices, one more than squares: the square at (1, 1) starts at 18, and the
      // vertex above that is 35.
      const uint32_t a = y * (squares + 1) + x, b = a + squares + 1;
      triangles.push_back({{a, b, b + 1}, 0});
      triangles.push_back({{a, b + 1, a + 1}, 0});
    }
}

Surface Surface::Repeated(int tiles) {
  const Surface sheet;
  Surface repeated = sheet;
  // Those beside it carry lines over the edges; one tile further out, a line that ends there is still round.
  for (int y = -1; y <= tiles; ++y)
    for (int x = -1; x <= tiles; ++x) {
      if (x == 0 && y == 0) continue;
      const auto first = static_cast<uint32_t>(repeated.vertices.size());
      for (auto vertex : sheet.vertices) {
        // Only the place moves. The `uv` stays, so a line that runs on to 1.1 is painted at 0.1 of
        // the same picture.
        vertex.place += glm::vec3(x, y, 0);
        repeated.vertices.push_back(vertex);
      }
      // Different for each copy and never 0, which is the sheet itself. With 2 tiles it goes from
      // 5 at (-1, -1) to 20 at (2, 2).
      const int piece = (y + 2) * (tiles + 2) + x + 2;
      for (auto& [corners, own] : sheet.triangles)
        repeated.triangles.push_back({{corners[0] + first, corners[1] + first, corners[2] + first}, piece});
    }
  // The sheet itself is sewn to itself, left to right and top to bottom, stitch by stitch.
  constexpr int stitches = 16;
  // As many stitches as squares along a side, so each one is an edge of a triangle.
  for (int i = 0; i < stitches; ++i) {
    const float from = float(i) / stitches, to = float(i + 1) / stitches;
    for (const bool upright : {true, false}) {
      const auto at = [&](float along, float across) {
        return upright ? glm::vec2(across, along) : glm::vec2(along, across);
      };
      // Each stitch is there twice, once for each direction in which it can be crossed.
      repeated.seams.push_back({0, 0, at(from, 1), at(to, 1), at(from, 0), at(to, 0)});
      repeated.seams.push_back({0, 0, at(from, 0), at(to, 0), at(from, 1), at(to, 1)});
    }
  }
  return repeated;
}

Surface::Surface(const Mesh& mesh, int part, bool secondUv, float hem) {
  isWoven = true;
  const auto& uv = secondUv ? mesh.uv2 : mesh.uv;
  // What has no coordinates or no such part becomes a surface without triangles.
  if (uv.empty() || part < 0 || part >= static_cast<int>(mesh.subMeshes.size())) return;
  // Vertices that differ only in what is not asked here are one.
  std::map<std::array<float, 5>, uint32_t> known;
  std::vector<uint32_t> numbers(mesh.positions.size());
  const auto& corners = mesh.subMeshes[part];
  for (const auto corner : corners) {
    const auto& place = mesh.positions[corner];
    // Vertices at one place with different `uv` stay apart. That is what makes a border there,
    // which Sew can join again.
    const auto [found, isNew] = known.try_emplace({uv[corner].x, uv[corner].y, place.x, place.y, place.z},
                                                  static_cast<uint32_t>(vertices.size()));
    if (isNew) vertices.push_back({uv[corner], place});
    numbers[corner] = found->second;
  }
  std::vector<float> scales;
  for (size_t i = 0; i + 2 < corners.size(); i += 3) {
    triangles.push_back({{numbers[corners[i]], numbers[corners[i + 1]], numbers[corners[i + 2]]}, 0});
    const auto& a = vertices[numbers[corners[i]]];
    const auto& b = vertices[numbers[corners[i + 1]]];
    // One side of each triangle is enough for a sample; those without length would divide by 0.
    if (const float length = glm::distance(a.place, b.place); length > 0)
      scales.push_back(glm::distance(a.uv, b.uv) / length);
  }
  if (scales.empty()) return;
  // The middle value, so that a few badly stretched triangles don't sway it.
  std::nth_element(scales.begin(), scales.begin() + static_cast<ptrdiff_t>(scales.size() / 2), scales.end());
  // Kept above 0, since others divide by it.
  scale = std::max(scales[scales.size() / 2], 1e-6f);
  // Sew needs the pieces, because edges, seams and the hem take their numbers from the triangles.
  FindPieces();
  Sew(hem);
}

// Each vertex points towards a head, and every triangle puts its corners under one. Triangles (0,
// 1, 2) and (2, 3, 4) share vertex 2, so all five end at 0. The piece is the number of that head:
// equal within a piece, but not counted in a row.
void Surface::FindPieces() {
  std::vector<uint32_t> heads(vertices.size());
  std::iota(heads.begin(), heads.end(), 0);
  auto headOf = [&](uint32_t vertex) {
    while (heads[vertex] != vertex) vertex = heads[vertex] = heads[heads[vertex]];
    return vertex;
  };
  for (auto& [corners, piece] : triangles)
    for (int i = 1; i < 3; ++i) heads[headOf(corners[i])] = headOf(corners[0]);
  // Only now, when all are joined, are the heads final.
  for (auto& [corners, piece] : triangles) piece = static_cast<int>(headOf(corners[0]));
}

std::vector<Surface::Edge> Surface::Border() const {
  std::map<std::pair<uint32_t, uint32_t>, std::optional<Edge>> edges;
  for (auto& [corners, piece] : triangles)
    for (int i = 0; i < 3; ++i) {
      const uint32_t from = corners[i], to = corners[(i + 1) % 3];
      // The smaller number goes first in the key, so two triangles find the same edge whichever
      // way they run along it.
      const auto [found, isNew] = edges.try_emplace(std::minmax(from, to), Edge{from, to, corners[(i + 2) % 3], piece});
      // Stays empty for a third triangle too: only an edge met once is on the border.
      if (!isNew) found->second = std::nullopt;
    }
  std::vector<Edge> border;
  // Edges without length in the picture have no outward direction, and OutOf would divide by 0.
  for (auto& [ends, edge] : edges)
    if (edge && vertices[edge->from].uv != vertices[edge->to].uv) border.push_back(*edge);
  return border;
}

glm::vec2 Surface::OutOf(const Edge& edge) const {
  const glm::vec2 from = vertices[edge.from].uv, way = vertices[edge.to].uv - from;
  const glm::vec2 out = glm::normalize(glm::vec2(-way.y, way.x));
  // The third corner is inside, so a normal that points to its side is turned round.
  return glm::dot(out, vertices[edge.across].uv - from) > 0 ? -out : out;
}

// Pairs border edges that lie at the same place on the thing, notes the seams between them, and
// then lays a strip around the border.
void Surface::Sew(float hem) {
  auto border = Border();
  auto placeOf = [&](uint32_t vertex) { return vertices[vertex].place; };
  // Twice the middle, along x only. It serves to sort, so that just neighbours in that order need
  // to be compared.
  auto middleOf = [&](const Edge& edge) { return placeOf(edge.from).x + placeOf(edge.to).x; };
  std::sort(border.begin(), border.end(), [&](auto& a, auto& b) { return middleOf(a) < middleOf(b); });
  // In the midst of its own picture, where whoever leaves it crosses an odd number of other edges.
  const auto isCovered = [&](const Edge& edge) {
    const glm::vec2 beside = (vertices[edge.from].uv + vertices[edge.to].uv) / 2.0f + OutOf(edge) * 0.003f;
    bool isInside = false;
    for (auto& other : border) {
      const glm::vec2 from = vertices[other.from].uv - beside, to = vertices[other.to].uv - beside;
      // Counts the edges that a ray to the right of `beside` crosses: one from (1, -1) to (1, 1)
      // has a cross product of 2 and rises, so it does.
      if ((from.y > 0) != (to.y > 0) && (Cross(from, to) > 0) == (to.y > from.y)) isInside = !isInside;
    }
    return isInside;
  };
  // So far apart, in the picture's measure, may be what was sewn together.
  const float near = 0.001f / scale;
  // Each end may be off by `near`, hence the sums by twice that. Beyond it no later edge can
  // match, as they are sorted.
  for (size_t i = 0; i < border.size(); ++i)
    for (size_t k = i + 1; k < border.size() && middleOf(border[k]) - middleOf(border[i]) < near * 2; ++k) {
      const Edge &one = border[i], &two = border[k];
      auto meet = [&](uint32_t a, uint32_t b) { return glm::distance(placeOf(a), placeOf(b)) < near; };
      const bool same = meet(one.from, two.from) && meet(one.to, two.to);
      if (!same && !(meet(one.from, two.to) && meet(one.to, two.from))) continue;
      const glm::vec2 from = vertices[one.from].uv, to = vertices[one.to].uv;
      // The other edge is turned if need be, so that its start lies where this one's does.
      const glm::vec2 otherFrom = vertices[same ? two.from : two.to].uv;
      const glm::vec2 otherTo = vertices[same ? two.to : two.from].uv;
      const bool isFolded = meet(one.from, one.to) || isCovered(one) || isCovered(two);
      seams.push_back({one.piece, two.piece, from, to, otherFrom, otherTo, isFolded});
      seams.push_back({two.piece, one.piece, otherFrom, otherTo, from, to, isFolded});
    }

  // The seams are found by now, from the border as it was without the strip.
  if (hem <= 0) return;
  std::vector<glm::vec2> outwards(vertices.size(), glm::vec2(0));
  for (auto& edge : border) {
    const glm::vec2 out = OutOf(edge);
    outwards[edge.from] += out;
    outwards[edge.to] += out;
  }
  std::vector<uint32_t> beyond(vertices.size(), 0);
  auto addBeyond = [&](uint32_t vertex) {
    // 0 means not made yet. No new vertex has that number, since the old ones come first.
    if (beyond[vertex]) return beyond[vertex];
    // Both edges that meet here lie `hem` away, unless that would make a long thorn of a sharp corner.
    const glm::vec2 out = outwards[vertex];
    // At a right corner the sum (1, 1) gives a step of (1, 1), and on a straight border (2, 0)
    // gives (1, 0): both edges move by one hem. A sum shorter than 1 is only doubled, so no step
    // is longer than two.
    const glm::vec2 step = out * (2 / std::max(glm::dot(out, out), 1.0f));
    beyond[vertex] = static_cast<uint32_t>(vertices.size());
    // The place stays that of the edge, so paint that is measured on the surface runs on unchanged
    // over the strip.
    vertices.push_back({vertices[vertex].uv + step * hem, vertices[vertex].place});
    return beyond[vertex];
  };
  for (auto& edge : border) {
    const uint32_t from = addBeyond(edge.from), to = addBeyond(edge.to);
    // Added behind the cloth's own triangles, so TriangleAt finds those first where both hold a
    // place.
    triangles.push_back({{edge.from, edge.to, to}, edge.piece});
    triangles.push_back({{edge.from, to, from}, edge.piece});
  }
}

glm::vec2 Surface::UpOf(int piece) const {
  glm::vec2 up(0);
  for (auto& [corners, its] : triangles) {
    if (its != piece) continue;
    const auto &a = vertices[corners[0]], &b = vertices[corners[1]], &c = vertices[corners[2]];
    const glm::vec2 u = b.uv - a.uv, v = c.uv - a.uv;
    const float rise = b.place.y - a.place.y, otherRise = c.place.y - a.place.y;
    // How height grows over the picture, by the triangle's size.
    up += glm::vec2(rise * v.y - otherRise * u.y, otherRise * u.x - rise * v.x) * (Cross(u, v) < 0 ? -1.0f : 1.0f);
  }
  // Triangles that are mirrored in the picture had their sign turned above, so they don't cancel
  // the others. A piece that lies level has no up of its own and gets the picture's.
  return glm::dot(up, up) > 0 ? glm::normalize(up) : glm::vec2(0, 1);
}

// Where triangles overlap in the picture, the first one counts; the other TriangleAt chooses by
// the place on the surface.
int Surface::TriangleAt(const glm::vec2& uv) const {
  for (int i = 0; i < std::ssize(triangles); ++i)
    if (PointIn(i, uv)) return i;
  return -1;
}

int Surface::TriangleAt(const SurfacePoint& point) const {
  int nearest = -1;
  float least = std::numeric_limits<float>::max();
  for (int i = 0; i < std::ssize(triangles); ++i) {
    const auto own = PointIn(i, point.uv);
    // A triangle that doesn't hold the point gets the least distance so far and is passed over
    // just below.
    const float apart = own ? glm::distance(own->place, point.place) : least;
    if (apart >= least) continue;
    nearest = i;
    least = apart;
  }
  return nearest;
}

std::optional<SurfacePoint> Surface::PointAt(const glm::vec2& uv, int triangle) const {
  const auto own = PointIn(triangle, uv);
  // If no triangle holds it, -1 goes into PointIn, which answers with nothing.
  return own ? own : PointIn(TriangleAt(uv), uv);
}

std::optional<SurfacePoint> Surface::PointIn(int triangle, const glm::vec2& uv) const {
  if (triangle < 0 || triangle >= std::ssize(triangles)) return std::nullopt;
  const auto& corners = triangles[triangle].corners;
  const auto &a = vertices[corners[0]], &b = vertices[corners[1]], &c = vertices[corners[2]];
  const glm::vec2 shares = SharesAt(uv, a.uv, b.uv, c.uv);
  // Asked this way round, shares that are not numbers count as outside too.
  if (!(shares.x >= 0 && shares.y >= 0 && shares.x + shares.y <= 1)) return std::nullopt;
  return SurfacePoint{uv, a.place + (b.place - a.place) * shares.x + (c.place - a.place) * shares.y};
}

bool Surface::Reaches(const glm::vec2& uv, float reach, int triangle) const {
  if (triangle < 0 || triangle >= std::ssize(triangles)) return false;
  const auto& [a, b, c] = triangles[triangle].corners;
  // Measured from a circle around the triangle through its farthest corner. That may let in one
  // that is just missed, but doesn't leave out one that is reached.
  const glm::vec2 middle = (vertices[a].uv + vertices[b].uv + vertices[c].uv) / 3.0f;
  for (const auto corner : {a, b, c})
    if (glm::distance(uv, middle) <= reach + glm::distance(vertices[corner].uv, middle)) return true;
  return false;
}

// The triangle has to exist, as its number isn't checked here.
glm::vec2 Surface::NearestIn(int triangle, const glm::vec2& uv) const {
  const auto& corners = triangles[triangle].corners;
  const auto at = [&](int corner) { return vertices[corners[corner % 3]].uv; };
  const glm::vec2 shares = SharesAt(uv, at(0), at(1), at(2));
  if (shares.x >= 0 && shares.y >= 0 && shares.x + shares.y <= 1) return uv;
  glm::vec2 nearest = at(0);
  for (int i = 0; i < 3; ++i) {
    const glm::vec2 side = at(i + 1) - at(i);
    // Cut to the side's ends: beside the side from (0, 0) to (1, 0), (0.5, -0.2) gives (0.5, 0)
    // and (2, -1) gives (1, 0).
    const glm::vec2 point = at(i) + side * glm::clamp(ShareOf(side, uv - at(i)), 0.0f, 1.0f);
    if (glm::distance(point, uv) < glm::distance(nearest, uv)) nearest = point;
  }
  return nearest;
}

}  // namespace Engine
