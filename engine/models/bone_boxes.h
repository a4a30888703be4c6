#pragma once

#include <glm/glm.hpp>

#include <span>
#include <vector>

namespace Engine {

class Mesh;

struct Box {
  glm::vec3 low{0}, high{0};
  glm::vec3 Middle() const { return (low + high) * 0.5f; }
  glm::vec3 Size() const { return high - low; }
};

/// Boxes around what each bone moves of some vertices. A skinned point lies between the places where its bones would
/// carry it, so these say where all of them are without skinning one.
class BoneBoxes {
 public:
  void Add(const Mesh& mesh, uint32_t vertex);
  /// The box around all of it in a pose; without bones, where the mesh has it.
  Box In(std::span<const glm::mat4> pose) const;

 private:
  struct Part {
    int bone;
    Box box;
  };
  std::vector<Part> parts;
};

/// The box around a box that was moved.
Box Moved(const glm::mat4& move, const Box& box);

}  // namespace Engine
