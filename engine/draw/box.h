/*
 * Axis-aligned boxes given by two corners, which can be joined or carried through a matrix.
 */
#pragma once

#include <glm/glm.hpp>

namespace Engine {

struct Box {
  glm::vec3 low{0}, high{0};
  glm::vec3 Middle() const { return (low + high) * 0.5f; }
  glm::vec3 Size() const { return high - low; }
  Box With(const Box& other) const { return {glm::min(low, other.low), glm::max(high, other.high)}; }
};

/// The box around a box that was moved.
inline Box Moved(const glm::mat4& move, const Box& box) {
  const glm::vec3 half = box.Size() * 0.5f;
  const glm::vec3 middle(move * glm::vec4(box.Middle(), 1));
  // Absolute values find the farthest corner along each axis: a cube of half size 1, turned 45
  // degrees about y, reaches 1.41 along x and z.
  const glm::vec3 reach = glm::abs(glm::vec3(move[0])) * half.x + glm::abs(glm::vec3(move[1])) * half.y +
                          glm::abs(glm::vec3(move[2])) * half.z;
  return {middle - reach, middle + reach};
}

}  // namespace Engine
