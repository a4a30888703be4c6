#pragma once

#include <glm/glm.hpp>

#include <array>
#include <span>

namespace Engine {

/// Where sounds meet that are too loud together, it turns their sum down just before the peak and slowly up again.
class Limiter {
 public:
  /// What goes in comes out 3 ms later. The length is a multiple of `part`.
  void Hold(std::span<glm::vec2> sound);

  static constexpr size_t part = 128;
  /// Between two samples a device may swing a little higher: with this, to -1 dB.
  static constexpr float loudest = 0.84f;

 private:
  void HoldPart(std::span<glm::vec2, part> sound);

  /// What comes out next.
  std::array<glm::vec2, part> waiting{};
  float waitingPeak = 0, gain = 1;
};

}  // namespace Engine
