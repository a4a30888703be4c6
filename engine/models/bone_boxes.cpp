#include "engine/models/bone_boxes.h"

#include "engine/models/mesh.h"

namespace Engine {

void BoneBoxes::Add(const Mesh& mesh, uint32_t vertex) {
  const auto& point = mesh.positions[vertex];
  auto add = [&](int bone) {
    for (auto& part : parts) {
      if (part.bone != bone) continue;
      part.box = {glm::min(part.box.low, point), glm::max(part.box.high, point)};
      return;
    }
    parts.push_back({bone, {point, point}});
  };
  if (mesh.weights.empty()) return add(0);
  const auto& bound = mesh.weights[vertex];
  for (int i = 0; i < 4; ++i)
    if (bound.weights[i] > 0) add(bound.bones[i]);
}

Box BoneBoxes::In(std::span<const glm::mat4> pose) const {
  Box all;
  bool first = true;
  for (auto& part : parts) {
    const Box box = part.bone < static_cast<int>(pose.size()) ? Moved(pose[part.bone], part.box) : part.box;
    all = first ? box : Box{glm::min(all.low, box.low), glm::max(all.high, box.high)};
    first = false;
  }
  return all;
}

Box Moved(const glm::mat4& move, const Box& box) {
  const glm::vec3 half = box.Size() * 0.5f;
  const glm::vec3 middle(move * glm::vec4(box.Middle(), 1));
  const glm::vec3 reach = glm::abs(glm::vec3(move[0])) * half.x + glm::abs(glm::vec3(move[1])) * half.y +
                          glm::abs(glm::vec3(move[2])) * half.z;
  return {middle - reach, middle + reach};
}

}  // namespace Engine
