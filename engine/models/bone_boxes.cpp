/*
 * Gathers one box for each bone around the vertices that it has a weight on, and later merges
 * these boxes as a pose moves them.
 */
#include "engine/models/bone_boxes.h"

#include "engine/draw/mesh.h"

namespace Engine {

void BoneBoxes::Add(const Mesh& mesh, uint32_t vertex) {
  const auto& point = mesh.positions[vertex];
  auto add = [&](int bone) {
    for (auto& part : parts) {
      if (part.bone != bone) continue;
      part.box = part.box.With({point, point});
      return;
    }
    parts.push_back({bone, {point, point}});
  };
  // A mesh without weights hangs on bone 0 as a whole.
  if (mesh.weights.empty()) return add(0);
  const auto& bound = mesh.weights[vertex];
  // A bone without weight doesn't move the point, and counting it would only make its box too
  // large.
  for (int i = 0; i < 4; ++i)
    if (bound.weights[i] > 0) add(bound.bones[i]);
}

Box BoneBoxes::In(std::span<const glm::mat4> pose) const {
  Box all;
  bool first = true;
  for (auto& part : parts) {
    const Box box = part.bone < static_cast<int>(pose.size()) ? Moved(pose[part.bone], part.box) : part.box;
    // The first box replaces the default one, which must not stretch the result.
    all = first ? box : all.With(box);
    first = false;
  }
  return all;
}

}  // namespace Engine
