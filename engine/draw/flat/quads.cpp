/*
 * Writes rectangles into a mesh's first part, each with four corners of its own and two triangles.
 * `AddTiled` covers an area by repeated calls of `AddQuad`, and `ClearQuads` empties the lists for
 * the next filling.
 */
#include "engine/draw/flat/quads.h"

namespace Engine {

namespace {

// Above this, an area gets one stretched picture instead of tiles.
constexpr int mostTiles = 10000;

}  // namespace

void ClearQuads(Mesh& mesh) {
  mesh.positions.clear();
  mesh.uv.clear();
  mesh.colours.clear();
  mesh.subMeshes.resize(1);
  mesh.subMeshes[0].clear();
}

void AddQuad(Mesh& mesh, const Area& place, const Area& uv, const glm::vec4& colour, float z) {
  if (mesh.subMeshes.empty()) mesh.subMeshes.resize(1);
  const auto first = static_cast<uint32_t>(mesh.positions.size());
  const auto& [low, high] = place;
  // Lower left, upper left, upper right, lower right; the texture places below must keep this
  // order.
  mesh.positions.insert(mesh.positions.end(),
                        {{low.x, low.y, z}, {low.x, high.y, z}, {high.x, high.y, z}, {high.x, low.y, z}});
  mesh.uv.insert(mesh.uv.end(), {uv.low, {uv.low.x, uv.high.y}, uv.high, {uv.high.x, uv.low.y}});
  // The half rounds to the nearest step: 0.5 becomes 128.
  mesh.colours.insert(mesh.colours.end(), 4, glm::u8vec4(glm::clamp(colour, 0.0f, 1.0f) * 255.0f + 0.5f));
  mesh.subMeshes[0].insert(mesh.subMeshes[0].end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

void AddTiled(Mesh& mesh, const Area& place, const glm::vec2& tile, const SpritePicture& picture,
              const glm::vec4& colour) {
  const auto size = place.Size();
  if (tile.x <= 0 || tile.y <= 0 || size.x <= 0 || size.y <= 0) return;
  // Counted in floats before the loops, so tiny tiles can't flood the mesh: 200 by 100 would be
  // 20000.
  if (size.x / tile.x * (size.y / tile.y) > mostTiles)
    return AddQuad(mesh, place, {picture.uvLow, picture.uvHigh}, colour);
  for (float y = 0; y < size.y; y += tile.y)
    for (float x = 0; x < size.x; x += tile.x) {
      // A width of 2.5 with tiles of 1 ends in a piece of 0.5, which shows the left half of the
      // picture.
      const glm::vec2 low(x, y), part = glm::min(tile, size - low);
      AddQuad(mesh, {place.low + low, place.low + low + part},
              {picture.uvLow, picture.uvLow + (picture.uvHigh - picture.uvLow) * part / tile}, colour);
    }
}

}  // namespace Engine
