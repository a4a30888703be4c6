#pragma once

#include <glm/glm.hpp>

#include <cmath>
#include <type_traits>

#include "engine/base/random.h"

namespace RezeZedi {

struct LumoMath {
  /// No more apart than the error range, in any direction.
  template <class T>
  static bool Approximately(const T& a, const T& b, float errorRange) {
    if constexpr (std::is_arithmetic_v<T>) return std::abs(a - b) <= errorRange;
    else return glm::all(glm::lessThanEqual(glm::abs(a - b), T(errorRange)));
  }

  /// Somewhere in the box between two corners.
  template <glm::length_t N>
  static glm::vec<N, float> RandomInRange(const glm::vec<N, float>& one, const glm::vec<N, float>& other) {
    glm::vec<N, float> place;
    for (glm::length_t i = 0; i < N; ++i) place[i] = Engine::Random::Shared().Real(one[i], other[i]);
    return place;
  }
};

}  // namespace RezeZedi
