/*
 * Counts, looks up, measures, copies and joins triangle meshes in memory. A triangle's number runs
 * on through all sub-meshes, so lookups subtract the size of each list they pass. Whoever writes
 * to the arrays has to call Changed afterwards, RecomputeNormals included, since the kept bounds
 * are only measured again when the version differs.
 */
#include "engine/draw/mesh.h"

namespace Engine {

int Mesh::TriangleCount() const {
  size_t corners = 0;
  for (auto& part : subMeshes) corners += part.size();
  return static_cast<int>(corners / 3);
}

// With sub-meshes of 10 and 4 triangles, number 12 becomes 2 after the first and lies in sub-mesh
// 1. Negative numbers and those past the end give -1.
int Mesh::SubMeshOf(int triangle) const {
  for (size_t i = 0; i < subMeshes.size(); ++i) {
    int count = static_cast<int>(subMeshes[i].size() / 3);
    if (triangle >= 0 && triangle < count) return static_cast<int>(i);
    triangle -= count;
  }
  return -1;
}

// Counts in indexes, not triangles: with lists of 30 and 12, triangle 12 starts at 36, which is
// index 6 of the second list. Past the end it gives three zeros, so the caller has to keep to
// TriangleCount.
std::array<uint32_t, 3> Mesh::Corners(int triangle) const {
  size_t first = static_cast<size_t>(triangle) * 3;
  for (auto& part : subMeshes) {
    if (first + 2 < part.size()) return {part[first], part[first + 1], part[first + 2]};
    first -= part.size();
  }
  return {};
}

int Mesh::ShapeIndex(std::string_view shape) const {
  for (size_t i = 0; i < blendShapes.size(); ++i)
    if (blendShapes[i].name == shape) return static_cast<int>(i);
  return -1;
}

void Mesh::RecomputeNormals() {
  normals.assign(positions.size(), glm::vec3(0));
  for (auto& part : subMeshes) {
    for (size_t i = 0; i + 2 < part.size(); i += 3) {
      auto a = part[i], b = part[i + 1], c = part[i + 2];
      // Left at its length, which is twice the triangle's area, so that large triangles weigh more
      // in the normals of their corners.
      auto across = glm::cross(positions[b] - positions[a], positions[c] - positions[a]);
      normals[a] += across;
      normals[b] += across;
      normals[c] += across;
    }
  }
  for (auto& normal : normals) {
    float length = glm::length(normal);
    // Vertices in no triangle, or whose triangles cancel out, point up instead of dividing by 0.
    normal = length > 0 ? normal / length : glm::vec3(0, 1, 0);
  }
}

const Box& Mesh::Bounds() const {
  if (boundsVersion == version) return bounds;
  boundsVersion = version;
  bounds = {};
  // Starts at a real position, so that the default box does not count as part of the mesh. Without
  // positions that default is the result.
  if (!positions.empty()) bounds = {positions.front(), positions.front()};
  for (auto& point : positions) bounds = bounds.With({point, point});
  return bounds;
}

// The GPU's copy and the bounds are not taken along; the new mesh has a version of its own.
std::shared_ptr<Mesh> Mesh::Copy() const {
  auto copy = std::make_shared<Mesh>();
  copy->name = name;
  copy->positions = positions;
  copy->normals = normals;
  copy->uv = uv;
  copy->uv2 = uv2;
  copy->colours = colours;
  copy->weights = weights;
  copy->bindPoses = bindPoses;
  copy->blendShapes = blendShapes;
  copy->subMeshes = subMeshes;
  return copy;
}

namespace {
/// Appends what one part has; where only others have it the rest is filled up, so that the arrays stay as long as
/// the positions.
template <class T>
void Append(std::vector<T>& all, const std::vector<T>& some, size_t before, size_t count, const T& filling) {
  if (some.empty() && all.empty()) return;
  // Fills up for earlier parts that had none, and the last line does so for this one. If 4
  // vertices without uv are followed by 3 with it, 4 fillings come first and then the 3.
  all.resize(before, filling);
  all.insert(all.end(), some.begin(), some.end());
  all.resize(before + count, filling);
}
}  // namespace

// Null parts leave no sub-mesh, so later ones move up. Blend shapes are not carried over.
std::shared_ptr<Mesh> Mesh::Combine(std::span<const std::shared_ptr<const Mesh>> parts) {
  auto whole = std::make_shared<Mesh>();
  for (auto& part : parts) {
    if (!part) continue;
    size_t before = whole->positions.size(), count = part->positions.size();
    Append(whole->normals, part->normals, before, count, glm::vec3(0, 1, 0));
    Append(whole->uv, part->uv, before, count, glm::vec2(0));
    Append(whole->uv2, part->uv2, before, count, glm::vec2(0));
    Append(whole->colours, part->colours, before, count, glm::u8vec4(255));
    Append(whole->weights, part->weights, before, count, BoneWeights{{}, {1, 0, 0, 0}});
    // Taken before this part's bind poses are added: after 20 bones, its bone 3 becomes 23.
    // Filled-in weights move too and hang on the first bone from there. All bones together must
    // fit in 16 bits.
    const auto boneCount = static_cast<uint16_t>(whole->bindPoses.size());
    for (size_t i = before; boneCount && i < whole->weights.size(); ++i)
      for (auto& bone : whole->weights[i].bones) bone += boneCount;
    whole->bindPoses.insert(whole->bindPoses.end(), part->bindPoses.begin(), part->bindPoses.end());
    whole->positions.insert(whole->positions.end(), part->positions.begin(), part->positions.end());
    auto& corners = whole->subMeshes.emplace_back();
    for (auto& some : part->subMeshes)
      for (auto corner : some) corners.push_back(corner + static_cast<uint32_t>(before));
  }
  return whole;
}

}  // namespace Engine
