#pragma once

#include <glm/glm.hpp>

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "engine/models/bone_boxes.h"

namespace Engine {

class Mesh;

/// The triangles of a mesh in runs of neighbours, each in a box. A new pose costs only new boxes; a run is skinned
/// when the first ray comes near it.
class TriangleRuns {
 public:
  struct Hit {
    int triangle;
    /// In lengths of the ray's direction.
    float distance;
    /// Shares of the second and third corner.
    float b, c;
    /// Across the triangle, of any length.
    glm::vec3 normal;
  };

  /// Takes over a mesh, the pose of its bones, and which of its parts count, bit by bit; does nothing when all are as
  /// they were.
  void Follow(const std::shared_ptr<const Mesh>& mesh, std::span<const glm::mat4> pose, unsigned parts = ~0u);
  /// The nearest triangle whose front the ray meets. The direction may have any length.
  std::optional<Hit> Nearest(const glm::vec3& origin, const glm::vec3& direction, float farthest);

  /// Where the bones carry a vertex.
  static glm::vec3 Posed(const Mesh& mesh, uint32_t vertex, std::span<const glm::mat4> pose);

 private:
  static constexpr int runLength = 32;
  using Lanes = std::array<float, runLength>;

  struct Run {
    std::vector<uint32_t> vertices;
    /// Corners as places in `vertices`.
    std::array<std::array<uint8_t, 3>, runLength> corners{};
    std::array<int, runLength> triangles{};
    int count = 0;
    BoneBoxes boxes;
    /// Posed when it equals the pose's number.
    unsigned posed = 0;
    /// First corner and both edges of every triangle, number by number.
    std::array<Lanes, 9> shape;
  };

  void Arrange();
  void Split(std::span<int> triangles, std::span<const glm::vec3> middles);
  void Fill();
  void FitBoxes();
  void Pose(Run& run) const;
  void Test(const Run& run, const glm::vec3& origin, const glm::vec3& direction, std::optional<Hit>& best,
            float& farthest) const;

  std::shared_ptr<const Mesh> mesh;
  unsigned version = 0, parts = 0;
  std::vector<uint32_t> corners;
  /// The triangles that count, as the mesh has them and with neighbours side by side.
  std::vector<int> wanted, order;
  std::vector<Run> runs;
  std::vector<glm::mat4> pose;
  unsigned poseNumber = 1;
  /// Lowest and highest x, y, z of each run's box.
  std::array<std::vector<float>, 6> sides;
  std::vector<std::pair<float, int>> near;
};

}  // namespace Engine
