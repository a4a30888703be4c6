#include "engine/paint/drawing_picture.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/mesh.h"

namespace Engine {

glm::vec2 DrawingPicture::Size() const {
  return sprite ? sprite->size * scale * static_cast<float>(tiles) : glm::vec2(0);
}

glm::vec2 DrawingPicture::ToPicture(const glm::vec2& around) const {
  const float turn = glm::radians(angle), s = std::sin(turn), c = std::cos(turn);
  return glm::vec2(around.x * c + around.y * s, around.y * c - around.x * s) / Size() + 0.5f;
}

std::vector<Surface::Laid> DrawingPicture::Lay(const Surface& surface) const {
  const int first = triangle < 0 ? surface.TriangleAt(uv) : triangle;
  return tiles > 1 ? surface.LayUpright(uv, first) : surface.LayAround(uv, first, glm::length(Size()) / 2);
}

std::optional<SurfacePoint> DrawingPicture::Root(const Surface& surface) const {
  // Printed cloth is laid piece by piece, and a flat sheet lies over nothing.
  const int first = triangle < 0 ? surface.TriangleAt(uv) : triangle;
  if (tiles > 1 || !surface.isWoven || first < 0) return {};
  const auto& corner = surface.vertices[surface.triangles[first].corners[0]];
  return SurfacePoint{corner.uv - uv, corner.place};
}

bool DrawingPicture::Covers(const glm::vec2& point, const Surface& surface) const {
  const int there = surface.TriangleAt(point);
  if (there < 0) return false;
  const auto root = Root(surface);
  const auto place = *surface.PointAt(point);
  const auto laid = Lay(surface);
  return std::any_of(laid.begin(), laid.end(), [&](auto& one) {
    const glm::vec2 around = one(point), at = ToPicture(around);
    return one.piece == surface.triangles[there].piece && at == glm::clamp(at, 0.0f, 1.0f) &&
           (&one == &laid.front() || !root || surface.Strays(*root, {around, place.place}) <= 0);
  });
}

void DrawingPicture::Collect(DrawList& list, const Surface& surface, float texel) {
  if (!sprite || colour.a <= 0 || tiles < 1 || scale <= 0) return;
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
  std::vector<uint32_t> numbers;
  const auto laid = Lay(surface);
  const auto root = Root(surface);
  const auto strays = [&](const Surface::Laid& one, const SurfacePoint& point) {
    return &one == &laid.front() || !root ? -1 : surface.Strays(*root, {one(point.uv), point.place});
  };
  for (auto& one : laid) {
    const auto other =
        std::find_if(laid.begin(), laid.end(), [&](auto& two) { return two.piece == one.piece && &two != &one; });
    numbers.assign(surface.vertices.size(), none);
    const auto numberOf = [&](uint32_t vertex) {
      if (numbers[vertex] != none) return numbers[vertex];
      const SurfacePoint& point = surface.vertices[vertex];
      const glm::vec2 around = one(point.uv);
      // Above 0 it is left out: there the picture doesn't reach, or lies nearer to its middle the other way round.
      float out = strays(one, point);
      if (other != laid.end()) {
        const glm::vec2 behind = (*other)(point.uv);
        out = std::max(out, std::min(glm::dot(around, around) - glm::dot(behind, behind), -strays(*other, point)));
      }
      mesh->uv2.emplace_back(out, 0);
      mesh->uv.push_back(ToPicture(around));
      mesh->positions.emplace_back(point.uv, 0);
      return numbers[vertex] = static_cast<uint32_t>(mesh->positions.size() - 1);
    };
    for (auto& [corners, piece] : surface.triangles) {
      if (piece != one.piece) continue;
      const uint32_t a = numberOf(corners[0]), b = numberOf(corners[1]), c = numberOf(corners[2]);
      const glm::vec2 low = glm::min(glm::min(mesh->uv[a], mesh->uv[b]), mesh->uv[c]);
      const glm::vec2 high = glm::max(glm::max(mesh->uv[a], mesh->uv[b]), mesh->uv[c]);
      // A little beyond its edges they still fade.
      if (glm::all(glm::lessThan(low, glm::vec2(1.01f))) && glm::all(glm::greaterThan(high, glm::vec2(-0.01f))))
        mesh->subMeshes[0].insert(mesh->subMeshes[0].end(), {a, b, c});
    }
  }
  mesh->Changed();
}

}  // namespace Engine
