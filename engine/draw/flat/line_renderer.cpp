/*
 * Turns a row of points into a flat band that faces the camera. `Collect` takes the eye and its
 * direction into the line's own space, compares them, the settings and the points with what the
 * mesh was last made from, and calls `Build` only when something differs. `Build` walks the path
 * and adds corners in pairs, left and right, each pair joined to the one before. Bends get extra
 * pairs, so that the outer side is round.
 */
#include "engine/draw/flat/line_renderer.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/material.h"
#include "engine/draw/mesh.h"

namespace Engine {

namespace {

/// Turns of more than this get an arc of their own on the outer side.
constexpr float arcStep = 0.35f;

}  // namespace

LUMO_CLASS(LineRenderer);

void LineRenderer::Collect(DrawList& list, const Camera& camera) {
  const auto& seer = camera.GetObject();
  // Leads from the world into the space of the points.
  const auto place = inWorld ? glm::mat4(1) : glm::inverse(GetObject().WorldMatrix());
  const bool parallel = camera.orthographic;
  // A parallel view looks the same from everywhere.
  const glm::vec3 eye = parallel ? glm::vec3(0) : glm::vec3(place * glm::vec4(seer.Position(), 1));
  // Normalized again, as an object's scale would change its length.
  const glm::vec3 forward = glm::normalize(glm::mat3(place) * seer.Forward());
  // All that `Build` reads besides the points. A new setting that shapes the mesh must go in here
  // too, or the old mesh stays. A parallel camera that only moves changes none of these.
  const std::array<float, 18> wanted{
      startWidth,  endWidth,    startColour.r, startColour.g, startColour.b,   startColour.a,
      endColour.r, endColour.g, endColour.b,   endColour.a,   eye.x,           eye.y,
      eye.z,       forward.x,   forward.y,     forward.z,     float(parallel), float(texture == LineTexture::Tiled)};
  if (!mesh || wanted != made || points != madePoints) {
    made = wanted;
    madePoints = points;
    Build(eye, forward, parallel);
  }
  // Fewer than two distinct points leave the mesh empty. This also guards `points.front()` below.
  if (mesh->positions.empty()) return;
  if (materials.empty() && !plain) plain = std::make_shared<Material>("Line");
  const auto& object = GetObject();
  list.Add({mesh, 0, materials.empty() ? plain : materials.front(), inWorld ? glm::mat4(1) : object.WorldMatrix(),
            nullptr, sortingLayer, sortingOrder, camera.DepthOf(inWorld ? points.front() : object.Position())});
}

void LineRenderer::Build(const glm::vec3& eye, const glm::vec3& forward, bool parallel) {
  if (!mesh) mesh = std::make_shared<Mesh>();
  mesh->positions.clear();
  mesh->uv.clear();
  mesh->colours.clear();
  mesh->subMeshes.assign(1, {});
  mesh->Changed();

  std::vector<glm::vec3> path;
  // A step without length has no direction to normalize. What stays also makes `whole` more than
  // zero, which is divided by below.
  for (auto& point : points)
    if (path.empty() || glm::distance(point, path.back()) > 1e-5f) path.push_back(point);
  if (path.size() < 2) return;

  auto view = [&](const glm::vec3& point) { return parallel ? forward : point - eye; };
  // At right angles to both the line and the look at it, so that the band shows its full width. A
  // line that runs straight at the eye has no such side and gets zero.
  auto sideways = [&](const glm::vec3& along, const glm::vec3& point) {
    const auto side = glm::cross(view(point), along);
    const float length = glm::length(side);
    return length > 1e-6f ? side / length : glm::vec3(0);
  };

  float whole = 0, gone = 0;
  for (size_t i = 1; i < path.size(); ++i) whole += glm::distance(path[i - 1], path[i]);

  // `share` goes from 0 to 1 along the line. Halfway along a length of 4, `u` is 0.5 when
  // stretched and 2 when tiled.
  auto add = [&](const glm::vec3& left, const glm::vec3& right) {
    const float share = gone / whole, u = texture == LineTexture::Stretched ? share : gone;
    const glm::u8vec4 colour = glm::clamp(glm::mix(startColour, endColour, share), 0.0f, 1.0f) * 255.0f + 0.5f;
    const auto first = static_cast<uint32_t>(mesh->positions.size());
    mesh->positions.insert(mesh->positions.end(), {left, right});
    mesh->uv.insert(mesh->uv.end(), {{u, 1}, {u, 0}});
    mesh->colours.insert(mesh->colours.end(), 2, colour);
    if (first == 0) return;
    auto& corners = mesh->subMeshes[0];
    // Two triangles back to the pair before: for `first` 2 they are 0, 2, 1 and 1, 2, 3.
    corners.insert(corners.end(), {first - 2, first, first - 1, first - 1, first, first + 1});
  };

  for (size_t i = 0; i < path.size(); ++i) {
    if (i > 0) gone += glm::distance(path[i - 1], path[i]);
    const float half = glm::mix(startWidth, endWidth, gone / whole) / 2;
    const auto& at = path[i];
    const bool first = i == 0, last = i + 1 == path.size();
    const auto before = first ? glm::vec3(0) : sideways(glm::normalize(at - path[i - 1]), at);
    // Both ends take the side of their only neighbour and count as straight, so `after` holds for
    // them as well.
    const auto after = last ? before : sideways(glm::normalize(path[i + 1] - at), at);
    // Rounding can bring the product just past 1, where `acos` gives no number.
    const float turn = first || last ? 0 : std::acos(std::clamp(glm::dot(before, after), -1.0f, 1.0f));
    if (turn < 1e-3f) {
      add(at + after * half, at - after * half);
      continue;
    }
    // The inner edges meet in one point; on the outer side the band goes round in an arc.
    const bool toLeft = glm::dot(glm::cross(before, after), view(at)) > 0;
    const float sign = toLeft ? 1.0f : -1.0f;
    const float room = std::min(glm::distance(at, path[i - 1]), glm::distance(at, path[i + 1]));
    const auto middle = before + after;
    // The inner edges meet at `half / cos(turn / 2)`: 1.41 for a half width of 1 and a right
    // angle. The floor keeps this finite when the line turns back, and `room` keeps the point from
    // going past the end of the shorter neighbour.
    const float lean = std::max(std::cos(turn / 2), 0.05f);
    const auto inner = glm::length(middle) > 1e-3f
                           ? at + glm::normalize(middle) * sign * std::min(half / lean, std::hypot(half, room))
                           : at;
    // A right angle is 1.57, so it takes 5 steps and 6 pairs.
    const int steps = std::max(1, static_cast<int>(std::ceil(turn / arcStep)));
    for (int k = 0; k <= steps; ++k) {
      const float angle = turn * k / steps, across = std::sin(turn);
      // Goes from `before` to `after` in equal angles at full length. When the line turns right
      // back the sine is near zero, so the sides just switch halfway.
      const auto side = across > 1e-3f ? (before * std::sin(turn - angle) + after * std::sin(angle)) / across
                                       : (k * 2 < steps ? before : after);
      const auto outer = at - side * half * sign;
      if (toLeft) add(inner, outer);
      else add(outer, inner);
    }
  }
}

}  // namespace Engine
