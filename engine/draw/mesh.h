#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/type_precision.hpp>

#include <array>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/edition.h"
#include "engine/content/asset.h"
#include "engine/draw/box.h"

namespace Engine {

struct BoneWeights {
  std::array<uint16_t, 4> bones{};
  std::array<float, 4> weights{};
};

struct BlendShape {
  std::string name;
  /// Sparse: only the moved vertices.
  std::vector<uint32_t> vertices;
  std::vector<glm::vec3> moves, normalMoves;
};

/// Triangles in memory, for whoever cuts, poses, hits or draws them. Empty arrays are what the mesh does not have.
/// Left-handed, v from the lower edge up.
class Mesh : public Asset {
 public:
  std::vector<glm::vec3> positions, normals;
  std::vector<glm::vec2> uv, uv2;
  std::vector<glm::u8vec4> colours;
  std::vector<BoneWeights> weights;
  std::vector<glm::mat4> bindPoses;
  std::vector<BlendShape> blendShapes;
  /// Three indexes a triangle, one list for each material.
  std::vector<std::vector<uint32_t>> subMeshes;

  // Triangles are counted through all sub-meshes.
  int TriangleCount() const;
  int SubMeshOf(int triangle) const;
  std::array<uint32_t, 3> Corners(int triangle) const;
  /// -1 when there is none of that name.
  int ShapeIndex(std::string_view shape) const;

  /// To be called after writing: copies elsewhere are made anew when they are next needed.
  void Changed() { version = NextEdition(); }
  /// No other mesh has it.
  unsigned Version() const { return version; }

  void RecomputeNormals();
  /// Around all positions.
  const Box& Bounds() const;
  std::shared_ptr<Mesh> Copy() const;
  /// All parts in one mesh, one sub-mesh each, where they stand. The bones of each follow those of the parts before.
  static std::shared_ptr<Mesh> Combine(std::span<const std::shared_ptr<const Mesh>> parts);

  /// The GPU's copy, kept by whoever draws.
  mutable std::shared_ptr<void> gpu;

 private:
  unsigned version = NextEdition();
  mutable Box bounds;
  mutable unsigned boundsVersion = 0;
};

}  // namespace Engine
