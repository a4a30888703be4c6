#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/draw/box.h"

namespace Engine {

class Mesh;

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

}  // namespace Engine
