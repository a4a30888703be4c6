#pragma once

#include <cmath>

namespace Quarvel {

struct GeomUtils {
  /// Without the turns beyond the first one, in either direction: 725 is 5, and 360 stays 360.
  static float ClampDegrees(float angle) {
    if (std::abs(angle) <= 360) return angle;
    const float rest = std::fmod(angle, 360.0f);
    return rest == 0 ? std::copysign(360.0f, angle) : rest;
  }
};

}  // namespace Quarvel
