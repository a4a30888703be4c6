#pragma once

#include <array>
#include <cstddef>

#include "engine/draw/mesh.h"

namespace Engine {

/// A mesh on the GPU. Of a changed mesh only those parts are sent again that are not the same.
class MeshCopy {
 public:
  static const MeshCopy& Of(const Mesh& mesh);
  ~MeshCopy();

  /// Draws one list of triangles and says how many they are.
  int Draw(int subMesh) const;

  Box bounds;

 private:
  void Update(const Mesh& mesh);
  void Send(int part, const void* data, size_t size);

  unsigned version = 0, vertexArray = 0;
  // One for each kind of vertex data, and the triangles.
  std::array<unsigned, 7> buffers{};
  std::array<size_t, 7> sizes{}, marks{};
  // Where each list begins in the one buffer of all.
  std::vector<size_t> starts;
};

}  // namespace Engine
