/*
 * Turns the quads of shapes into one mesh, with a sub-mesh for each run of one texture and look.
 * Between Begin and End, Add moves a shape's corners into place, asks FindRun for a run and cuts
 * quads where the clip does not hold the whole shape. AddTo then gives the list one call per run,
 * in the order they were opened. Runs note the boxes drawn in them, by which FindRun knows what a
 * shape may not slip below.
 */
#include "engine/ui/canvas_mesh.h"

#include <algorithm>
#include <array>

#include "engine/base/fingerprint.h"
#include "engine/ui/shape.h"

namespace Engine {
namespace {

constexpr size_t boxesInBlock = 16;
// A graphic that touches its neighbour does not cover it.
constexpr float tolerance = 0.5f;

}  // namespace

// A block's box lies around up to 16 boxes, so one failed test passes over all of them; block 1
// stands for boxes 16 to 31.
bool CanvasMesh::Run::Covers(const FlatBox& box) const {
  for (size_t block = 0; block < blocks.size(); ++block) {
    if (!blocks[block].Overlaps(box)) continue;
    const size_t end = std::min(boxes.size(), (block + 1) * boxesInBlock);
    for (size_t i = block * boxesInBlock; i < end; ++i)
      if (boxes[i].Overlaps(box)) return true;
  }
  return false;
}

void CanvasMesh::Run::Note(const FlatBox& box) {
  if (boxes.size() % boxesInBlock == 0) blocks.push_back(box);
  else blocks.back() = blocks.back().With(box);
  boxes.push_back(box);
}

void CanvasMesh::Begin() {
  // Runs keep their textures and materials, so that FindRun can use a material again when the same
  // pair comes to the same place.
  used = 0;
  mesh->positions.clear();
  mesh->uv.clear();
  mesh->colours.clear();
  for (auto& indexes : mesh->subMeshes) indexes.clear();
}

void CanvasMesh::End() {
  // Pictures that are shown no more are let go.
  for (auto i = static_cast<size_t>(used); i < runs.size(); ++i) {
    runs[i].texture = nullptr;
    runs[i].look = runs[i].material = nullptr;
  }
  mesh->Changed();
}

void CanvasMesh::AddTo(DrawList& list, DrawCall call) {
  call.mesh = mesh;
  for (call.subMesh = 0; call.subMesh < used; ++call.subMesh) {
    auto& run = GetRun(call.subMesh);
    if (run.look) {
      // Its properties may have changed since the last picture.
      run.material = run.look->Copy();
      run.material->Turn(keyword, true);
      run.material->SetMainTexture(run.texture);
    }
    call.material = run.material;
    list.Add(call);
  }
}

void CanvasMesh::Describe(Fingerprint& look) const {
  const auto add = [&](auto& numbers) {
    look.Add(std::string_view(reinterpret_cast<const char*>(numbers.data()), numbers.size() * sizeof(numbers[0])));
  };
  add(mesh->positions);
  add(mesh->uv);
  add(mesh->colours);
  for (size_t i = 0; i < static_cast<size_t>(used); ++i) {
    add(mesh->subMeshes[i]);
    look.Add(runs[i].texture ? runs[i].texture->Version() : 0);
    if (runs[i].look) runs[i].look->Describe(look);
  }
}

int CanvasMesh::FindRun(const std::shared_ptr<Texture>& texture, const std::shared_ptr<Material>& look,
                        const FlatBox& box) {
  // A box from 10 to 20 is tested as 10.5 to 19.5, so a neighbour that starts at 19.8 does not
  // stand in the way.
  const FlatBox inner{box.low + tolerance, box.high - tolerance};
  // Goes back from the newest run. A match is good even where that run covers the place, as later
  // triangles of a run come after its earlier ones; any other run that covers it ends the search,
  // or the shape would land below it.
  for (int i = used - 1; i >= 0; --i) {
    auto& run = GetRun(i);
    if (run.texture == texture && run.look == look) return i;
    if (run.Covers(inner)) break;
  }
  if (static_cast<size_t>(used) == runs.size()) {
    runs.emplace_back();
    if (mesh->subMeshes.size() < runs.size()) mesh->subMeshes.emplace_back();
  }
  auto& run = GetRun(used);
  run.boxes.clear();
  run.blocks.clear();
  if (run.texture != texture || run.look != look || !run.material) {
    run.texture = texture;
    run.look = look;
    run.material = std::make_shared<Material>("UI");
    run.material->Turn(keyword, true);
    run.material->SetMainTexture(texture);
  }
  return used++;
}

void CanvasMesh::Add(const Shape& shape, const FlatBox& box, const glm::mat4& place, const glm::vec2& shift,
                     const glm::vec4& tint, const FlatBox& clip, const std::shared_ptr<Material>& look) {
  if (!clip.Overlaps(box)) return;
  bounds = mesh->positions.empty() ? clip.Common(box) : bounds.With(clip.Common(box));
  const bool whole = clip.Holds(box);
  const glm::vec3 right(place[0]), up(place[1]), origin = glm::vec3(place[3]) + glm::vec3(shift, 0);
  int texture = -1, run = -1;
  for (auto& quad : shape.quads) {
    if (quad.texture != texture) {
      // Quads in a row with one texture stay in one run, and the whole shape's box is noted even
      // for a part of it.
      texture = quad.texture;
      run = FindRun(shape.textures[static_cast<size_t>(texture)], look, box);
      GetRun(run).Note(box);
    }
    std::array<Corner, 4> corners;
    for (size_t i = 0; i < 4; ++i) corners[i] = {origin + right * quad.at[i].x + up * quad.at[i].y, quad.uv[i]};
    // Adding a half rounds to the nearest step: 0.5 becomes 128, and 1 gives 255.5, cut to 255.
    const glm::u8vec4 colour(glm::clamp(quad.colour * tint, 0.0f, 1.0f) * 255.0f + 0.5f);
    if (whole) AddPolygon(run, corners.data(), 4, colour);
    else AddClipped(run, corners.data(), colour, clip);
  }
}

void CanvasMesh::AddPolygon(int run, const Corner* corners, int count, const glm::u8vec4& colour) {
  const auto first = static_cast<uint32_t>(mesh->positions.size());
  for (int i = 0; i < count; ++i) {
    mesh->positions.push_back(corners[i].at);
    mesh->uv.push_back(corners[i].uv);
    mesh->colours.push_back(colour);
  }
  auto& indexes = mesh->subMeshes[static_cast<size_t>(run)];
  // A fan around the first corner: four corners give 0 2 1 and 0 3 2.
  for (uint32_t i = 2; i < static_cast<uint32_t>(count); ++i)
    indexes.insert(indexes.end(), {first, first + i, first + i - 1});
}

void CanvasMesh::AddClipped(int run, const Corner* corners, const glm::u8vec4& colour, const FlatBox& clip) {
  // Each of the four sides adds at most one corner to a convex shape, so 4 + 4 is enough.
  std::array<Corner, 8> shape, cut;
  int count = 4;
  std::copy(corners, corners + 4, shape.begin());
  for (int side = 0; side < 4 && count > 0; ++side) {
    const int axis = side % 2;
    // The sign turns the high sides round, so that inside is zero or more for all four.
    const float edge = side < 2 ? clip.low[axis] : clip.high[axis], sign = side < 2 ? 1.0f : -1.0f;
    int kept = 0;
    for (int i = 0; i < count; ++i) {
      const Corner &from = shape[static_cast<size_t>(i)], &to = shape[static_cast<size_t>((i + 1) % count)];
      const float before = (from.at[axis] - edge) * sign, after = (to.at[axis] - edge) * sign;
      if (before >= 0) cut[static_cast<size_t>(kept++)] = from;
      if ((before >= 0) != (after >= 0)) {
        // From 3 inside to 1 outside the cut lies at 3 / 4 of the way. One is negative and the
        // other not, so the divisor is not 0.
        const float share = before / (before - after);
        cut[static_cast<size_t>(kept++)] = {glm::mix(from.at, to.at, share), glm::mix(from.uv, to.uv, share)};
      }
    }
    shape = cut;
    count = kept;
  }
  if (count > 2) AddPolygon(run, shape.data(), count, colour);
}

}  // namespace Engine
