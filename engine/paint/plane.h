#pragma once

#include <glm/glm.hpp>

#include <algorithm>
#include <type_traits>

namespace Engine {

// Places in a picture, and the sides between them.

/// Turns one by the other, and enlarges it.
template <class T>
glm::vec<2, T> Times(const glm::vec<2, T>& a, const std::type_identity_t<glm::vec<2, T>>& b) {
  return {a.x * b.x - a.y * b.y, a.x * b.y + a.y * b.x};
}

inline float Cross(const glm::vec2& a, const glm::vec2& b) { return a.x * b.y - a.y * b.x; }

/// How far along a side a place lies: 0 at its beginning, 1 at its end.
inline float ShareOf(const glm::vec2& side, const glm::vec2& place) {
  return glm::dot(side, place) / std::max(glm::dot(side, side), 1e-12f);
}

}  // namespace Engine
