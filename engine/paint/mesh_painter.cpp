/*
 * Gives each matching part of a mesh its own canvas and finds the canvas point under a place on
 * the screen. InitCanvases has to come first: it fills `canvases` and `parts`, which go side by
 * side by index, and sets the collider that the other methods ask. ApplyCanvasTextures hands the
 * result to the materials and notes it in PaintedParts, where a later InitCanvases picks it up
 * again. It reads the canvases, so it has to run before CleanCanvas empties them.
 */
#include "engine/paint/mesh_painter.h"

#include <algorithm>
#include <cmath>

#include "engine/rays/mesh_collider.h"
#include "engine/world/world.h"

namespace Engine {

namespace {

/// Pixels by which paint reaches beyond the pieces, for those that a smooth picture takes in at their edges.
constexpr float hemPixels = 1.5f;

}  // namespace

LUMO_CLASS(MeshPainter);
LUMO_CLASS(PaintedParts);

void MeshPainter::InitCanvases() {
  // Doing this twice changes nothing until CleanCanvas has emptied the list.
  if (!target || !target->mesh || !canvases.empty()) return;
  auto& object = target->GetObject();
  unsigned painted = 0;
  const int count = static_cast<int>(std::min(target->materials.size(), target->mesh->subMeshes.size()));
  for (int part = 0; part < count; ++part) {
    if (!target->materials[part] || target->materials[part]->name != material) continue;
    auto& own = target->OwnMaterial(part);
    auto& canvas = object.Add<DrawingCanvas>();
    canvas.textureSize = textureSize;
    // In shares of the picture: 1.5 pixels of 512 are about 0.003.
    const float hem = hemPixels / static_cast<float>(textureSize);
    canvas.surface = std::make_shared<Surface>(*target->mesh, part, secondUv, hem);
    // The picture and the colour are read before the material is given the canvas and turned
    // white; later they would be lost.
    canvas.SetBaseTexture(own.Picture(property));
    if (property == "_MainTex") {
      // Paint keeps its own colour on coloured cloth.
      canvas.colour = own.Colour();
      own.SetColour(glm::vec4(1));
    } else {
      canvas.colour = glm::vec4(0);
    }
    const auto& before = object.GetOrAdd<PaintedParts>().parts[part];
    // The old items come back only if the material still shows the picture that was made from
    // them. If it was given another one since, that becomes the base and they are left out.
    if (!before.items.empty() && before.picture == own.Picture(property)) {
      canvas.SetBaseTexture(before.base);
      canvas.colour = before.colour;
      canvas.settledItems = before.items;
    }
    own.Set(property, canvas.TargetTexture());
    canvases.emplace_back(canvas);
    parts.push_back(part);
    // One bit for each part: parts 0 and 2 make 5.
    painted |= 1u << part;
  }
  if (!painted) return;
  collider = object.GetOrAdd<MeshCollider>();
  collider->parts = painted;
}

void MeshPainter::CleanCanvas() {
  for (auto& canvas : canvases)
    if (canvas) GetWorld().Destroy(*canvas);
  canvases.clear();
  parts.clear();
}

void MeshPainter::CleanCanvasContents() {
  for (auto& canvas : canvases) canvas->CleanContainer();
}

void MeshPainter::ApplyCanvasTextures() {
  for (size_t i = 0; i < canvases.size(); ++i) {
    auto& canvas = *canvases[i];
    auto& own = target->OwnMaterial(parts[i]);
    canvas.SettleItems();
    auto& part = target->GetObject().GetOrAdd<PaintedParts>().parts[parts[i]];
    // The list is compared with the one noted last time, before that is overwritten below. If it
    // is the same, the old picture is kept rather than made again.
    const bool isPlain = canvas.settledItems.empty();
    if (isPlain) part.picture = canvas.BaseTexture();
    else if (canvas.settledItems != part.items) part.picture = canvas.GenerateTexture();
    part.base = canvas.BaseTexture();
    part.colour = canvas.colour;
    part.items = canvas.settledItems;
    own.Set(property, part.picture);
    if (isPlain && !part.base && property == "_MainTex") own.SetColour(canvas.colour);
  }
}

void MeshPainter::CollapseCanvasTextures() {
  for (auto& canvas : canvases) canvas->SettleItems();
}

std::optional<CanvasPoint> MeshPainter::HitMesh(const glm::vec2& screen) const {
  if (!collider || canvases.empty()) return std::nullopt;
  const auto ray = eye->RayThrough(screen);
  const auto hit = collider->Hit(ray, eye->far);
  // Filling is asked only as far as the cloth, so what lies behind that doesn't matter.
  if (!hit || std::ranges::any_of(filling, [&](auto& one) { return one && one->Hit(ray, hit->distance); }))
    return std::nullopt;
  const auto& mesh = *target->mesh;
  // The index in `parts` is also that of the canvas. A triangle of a part without one is no hit.
  const auto found = std::find(parts.begin(), parts.end(), mesh.SubMeshOf(hit->triangle));
  if (found == parts.end()) return std::nullopt;
  const auto [a, b, c] = mesh.Corners(hit->triangle);
  CanvasPoint point;
  point.uv = secondUv ? hit->uv2 : hit->uv;
  // Taken from the mesh's own positions, as the surface was, and not from where it stands now;
  // that is in `point.point`. The first corner gets what the two shares leave.
  point.place = mesh.positions[a] * (1 - hit->shares.x - hit->shares.y) + mesh.positions[b] * hit->shares.x +
                mesh.positions[c] * hit->shares.y;
  point.canvas = canvases[static_cast<size_t>(found - parts.begin())];
  point.triangle = hit->triangle;
  point.shares = hit->shares;
  point.point = hit->point;
  point.normal = hit->normal;
  return point;
}

glm::vec2 MeshPainter::ScreenOf(const CanvasPoint& point) const {
  return eye->WorldToScreen(collider->PlaceOf(point.triangle, point.shares));
}

CanvasPoint MeshPainter::Now(CanvasPoint point) const {
  // Only the point and the normal are renewed. Triangle and shares stay true however the mesh
  // bends.
  point.point = collider->PlaceOf(point.triangle, point.shares);
  const glm::vec3 corner = collider->PlaceOf(point.triangle, {0, 0});
  point.normal = glm::normalize(glm::cross(collider->PlaceOf(point.triangle, {1, 0}) - corner,
                                           collider->PlaceOf(point.triangle, {0, 1}) - corner));
  return point;
}

// Sums over the triangles near the point how the canvas maps to the screen, then draws one turn
// and one size from that.
MeshPainter::Fit MeshPainter::FitAt(const CanvasPoint& point, float reach) const {
  const auto& mesh = *target->mesh;
  const auto& uv = secondUv ? mesh.uv2 : mesh.uv;
  // What a step in the canvas is on the screen, on average, and how much canvas lies on how much surface.
  glm::mat2 step(0);
  float spread = 0, area = 0;
  const auto add = [&](int triangle, const std::array<uint32_t, 3>& corners) {
    const glm::vec2 u = uv[corners[1]] - uv[corners[0]], v = uv[corners[2]] - uv[corners[0]];
    const glm::vec3 a = collider->PlaceOf(triangle, {0, 0}), b = collider->PlaceOf(triangle, {1, 0});
    const glm::vec3 c = collider->PlaceOf(triangle, {0, 1}), across = glm::cross(b - a, c - a);
    // Triangles that face away from the point's normal, like the back of a fold, would spoil the
    // average.
    if (glm::dot(across, point.normal) <= 0) return;
    const glm::vec2 from = eye->WorldToScreen(a);
    const glm::mat2 seen(glm::vec2(eye->WorldToScreen(b)) - from, glm::vec2(eye->WorldToScreen(c)) - from);
    const float size = u.x * v.y - u.y * v.x;
    // This is the screen's sides times the inverse of the canvas's, without dividing by `size`.
    // Left like that, each triangle weighs as much as its area in the canvas; the sign keeps
    // mirrored ones from counting backwards.
    step += seen * glm::mat2(v.y, -u.y, -v.x, u.x) * (size < 0 ? -1.0f : 1.0f);
    spread += std::abs(size);
    // Twice the area, just like `size`, so the two cancel out in the ratio.
    area += glm::length(across);
  };
  // The touched triangle counts even if it is so large that its corners lie beyond `reach`.
  add(point.triangle, mesh.Corners(point.triangle));
  const int part = mesh.SubMeshOf(point.triangle);
  int triangle = 0;
  // Triangles are numbered through all parts, so those of the parts before are skipped.
  for (int i = 0; i < part; ++i) triangle += static_cast<int>(mesh.subMeshes[i].size() / 3);
  const auto& corners = mesh.subMeshes[part];
  for (size_t i = 0; i + 2 < corners.size(); i += 3, ++triangle) {
    const std::array<uint32_t, 3> three{corners[i], corners[i + 1], corners[i + 2]};
    if (std::all_of(three.begin(), three.end(), [&](auto one) { return glm::distance(uv[one], point.uv) < reach; }))
      add(triangle, three);
  }
  if (area <= 0) return {};
  // The turn that comes nearest to what may also be bent and foreshortened.
  const float turn = std::atan2(step[0][1] - step[1][0], step[0][0] + step[1][1]);
  // If the canvas appears turned by 30 degrees, the picture has to be turned by -30. A ratio of 4
  // means 2 of canvas per unit of surface; at 100 pixels per unit, one pixel covers 0.02.
  return {-glm::degrees(turn), std::sqrt(spread / area) / eye->PixelsPerUnit(point.point)};
}

}  // namespace Engine
