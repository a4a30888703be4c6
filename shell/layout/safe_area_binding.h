#pragma once

#include <glm/glm.hpp>

namespace RezeZedi {

/// What notches and round corners leave of the screen.
struct SafeAreaBinding {
  /// In pixels from the lower left: x, y, width, height.
  static glm::vec4 SafeArea();
  /// It is less than the whole screen.
  static bool IsSafeAreaInserts();
};

}  // namespace RezeZedi
