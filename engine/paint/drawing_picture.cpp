/*
 * Lays a sprite into a surface and makes the mesh that prints it on the canvas. Lay finds out how
 * the pieces lie around the middle, FindSpots turns that into places for one point, and ToPicture
 * turns those into the sprite's own coordinates. LieAt asks this for a single point, Spread for
 * every vertex of the triangles in question. `spots` is shared scratch that each FindSpots
 * overwrites, so what is needed later has to be copied first.
 */
#include "engine/paint/drawing_picture.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/mesh.h"
#include "engine/paint/plane.h"

namespace Engine {

namespace {

using Spot = Surface::Spot;

/// Above 0 the picture isn't there: cloth doesn't lead there, or is nearer to its middle the other way round.
float Misses(const Spot& one, const std::vector<Spot>& all) {
  // Another spot counts only if its detour is below 0 and its way is shorter. With ways of 0.5 and
  // 0.3 and the other's detour at -0.1, this is at least min(0.2, 0.1) = 0.1, so the other one
  // wins. `one` has to be an element of `all`, as it is told apart by its address.
  float out = one.detour;
  for (auto& other : all)
    if (&other != &one) out = std::max(out, std::min(one.way - other.way, -other.detour));
  return out;
}

}  // namespace

glm::vec2 DrawingPicture::Size() const {
  return sprite ? sprite->size * scale * static_cast<float>(tiles) : glm::vec2(0);
}

glm::vec2 DrawingPicture::ToPicture(const glm::vec2& around) const {
  const float turn = glm::radians(angle), s = std::sin(turn), c = std::cos(turn);
  // Turns back by the angle, then measures in sizes from the middle. At 90 degrees and a size of
  // 0.2 by 0.1, a place 0.1 above the middle becomes (1, 0.5), the middle of the right edge.
  return glm::vec2(around.x * c + around.y * s, around.y * c - around.x * s) / Size() + 0.5f;
}

void DrawingPicture::Lay(const Surface& surface) {
  // The angle is missing here on purpose of reach: half the diagonal, as used below, covers the
  // picture in every turn.
  const auto wanted = std::make_tuple(&surface, uv, triangle, Size(), tiles, meeting.value_or(uv));
  if (wanted == laidFor) return;
  laidFor = wanted;
  const int first = triangle < 0 ? surface.TriangleAt(uv) : triangle;
  printed.clear();
  laid.clear();
  if (tiles > 1) printed = surface.LayUpright(uv, first, meeting.value_or(uv));
  else laid = surface.LayAround(uv, first, glm::length(Size()) / 2);
}

void DrawingPicture::FindSpots(const Surface& surface, int piece, const SurfacePoint& point) {
  spots.clear();
  for (auto& one : printed)
    if (one.piece == piece) spots.push_back({one(point.uv)});
  for (auto& one : laid)
    if (one.piece == piece) spots.push_back(surface.SpotOf(one, point));
}

std::optional<DrawingPicture::Lie> DrawingPicture::LieAt(const glm::vec2& point, const Surface& surface) {
  const int there = surface.TriangleAt(point);
  if (there < 0) return std::nullopt;
  Lay(surface);
  const int piece = surface.triangles[there].piece;
  // There is a value here, since TriangleAt has just found the point in this very triangle.
  SurfacePoint at = *surface.PointAt(point, there);
  FindSpots(surface, piece, at);
  const auto found = std::ranges::find_if(spots, [&](auto& one) {
    const glm::vec2 in = ToPicture(one.place);
    return in == glm::clamp(in, 0.0f, 1.0f) && Misses(one, spots) <= 0;
  });
  if (found == spots.end()) return std::nullopt;
  const auto way = found - spots.begin();
  // Copied, because the next FindSpots clears the list. Its order stays the same, so `way` still
  // names the same spot.
  const glm::vec2 place = found->place;
  // A step to the right tells how the piece is turned.
  at.uv.x += 0.001f;
  FindSpots(surface, piece, at);
  const glm::vec2 right = glm::normalize(spots[way].place - place), back(right.x, -right.y);
  // `back` undoes the turn of the piece. If a step to the right goes up, `right` is (0, 1), and a
  // place of (0.1, 0) gives (0, 0.1) as the way to the middle and 90 degrees less.
  if (tiles == 1) return Lie{Times(-place, back), angle - glm::degrees(std::atan2(right.y, right.x))};
  const glm::vec2 tile = ToPicture(place) * static_cast<float>(tiles);
  const float turn = glm::radians(angle);
  // From the point to the nearest whole tile number: at (2.3, 1.8) it is -0.3 of a tile along and
  // 0.2 up, still to be turned by the angle.
  const glm::vec2 corner = (glm::round(tile) - tile) * sprite->size * scale;
  return Lie{Times(Times(corner, {std::cos(turn), std::sin(turn)}), back), angle};
}

// Needs more than one tile, since only then does Lay fill `printed`, which LieAt has just brought
// up to date.
void DrawingPicture::ShiftPrint(const glm::vec2& point, const glm::vec2& way, const Surface& surface) {
  const auto lie = LieAt(point, surface);
  if (!lie) return;
  const int piece = surface.triangles[surface.TriangleAt(point)].piece;
  const glm::vec2 there = std::ranges::find(printed, piece, &Surface::Upright::piece)->turn, own = printed[0].turn;
  // The shift is known in the piece under the point. It is turned into the common lie of the print
  // and from there into the first piece, in which `uv` is counted.
  uv += Times(Times(way - lie->toMiddle, there), {own.x, -own.y});
}

void DrawingPicture::Collect(DrawList& list, const Surface& surface, float texel) {
  if (!sprite || colour.a <= 0 || tiles < 1 || scale <= 0) return;
  // How many texels of the canvas a reference pixel covers: a scale of 0.001 at texels of 1/512
  // gives about 0.5.
  const auto picture = sprite->At(scale / texel);
  if (!picture.texture) return;
  const std::array<float, 12> wanted{uv.x,
                                     uv.y,
                                     float(triangle),
                                     angle,
                                     scale,
                                     float(tiles),
                                     Size().x,
                                     Size().y,
                                     picture.uvLow.x,
                                     picture.uvLow.y,
                                     picture.uvHigh.x,
                                     picture.uvHigh.y};
  if (!material || material->MainTexture() != picture.texture || material->Colour() != colour) {
    material = std::make_shared<Material>("Print");
    material->SetMainTexture(picture.texture);
    material->SetColour(colour);
    // No wanted set equals this, as its scale is above 0, so the new material surely gets its area
    // and tiles below.
    made = {};
  }
  if (!mesh || wanted != made) {
    made = wanted;
    material->Set("_Area", glm::vec4(picture.uvLow, picture.uvHigh - picture.uvLow));
    material->Set("_Tiles", static_cast<float>(tiles));
    Spread(surface);
  }
  list.Add({mesh, 0, material});
}

void DrawingPicture::Spread(const Surface& surface) {
  if (!mesh) mesh = std::make_shared<Mesh>();
  mesh->positions.clear();
  mesh->uv.clear();
  mesh->uv2.clear();
  mesh->subMeshes.assign(1, {});
  constexpr uint32_t none = ~0u;
  std::vector<uint32_t> numbers(surface.vertices.size(), none);
  // Each vertex is there once for every way in which its piece lies.
  const auto numberOf = [&](uint32_t vertex, int piece) {
    if (numbers[vertex] != none) return numbers[vertex];
    // The first of a row of numbers, one for each spot, so that adding `way` picks the copy for
    // that lie.
    numbers[vertex] = static_cast<uint32_t>(mesh->positions.size());
    const glm::vec2 place = surface.vertices[vertex].uv;
    FindSpots(surface, piece, surface.vertices[vertex]);
    for (auto& one : spots) {
      mesh->uv2.emplace_back(Misses(one, spots), 0);
      mesh->uv.push_back(ToPicture(one.place));
      mesh->positions.emplace_back(place, 0);
    }
    return numbers[vertex];
  };
  // Has to come before the first vertex is numbered, because FindSpots reads what it lays.
  Lay(surface);
  const auto add = [&](const Surface::Triangle& cloth, uint32_t way) {
    const auto& [corners, piece] = cloth;
    const uint32_t a = numberOf(corners[0], piece) + way, b = numberOf(corners[1], piece) + way,
                   c = numberOf(corners[2], piece) + way;
    const glm::vec2 low = glm::min(glm::min(mesh->uv[a], mesh->uv[b]), mesh->uv[c]);
    const glm::vec2 high = glm::max(glm::max(mesh->uv[a], mesh->uv[b]), mesh->uv[c]);
    // A little beyond its edges they still fade.
    if (glm::all(glm::lessThan(low, glm::vec2(1.01f))) && glm::all(glm::greaterThan(high, glm::vec2(-0.01f))))
      mesh->subMeshes[0].insert(mesh->subMeshes[0].end(), {a, b, c});
  };
  for (int i = 0; i < std::ssize(surface.triangles); ++i) {
    const auto& cloth = surface.triangles[i];
    for (auto& one : printed)
      if (one.piece == cloth.piece) add(cloth, 0);
    uint32_t way = 0;
    for (auto& one : laid) {
      if (one.piece != cloth.piece) continue;
      if (surface.Reaches(one.root, one.reach, i)) add(cloth, way);
      // Counted even if the triangle was out of reach, to keep step with the order of the spots.
      ++way;
    }
  }
  mesh->Changed();
}

}  // namespace Engine
