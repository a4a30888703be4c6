#include "engine/sound/limiter.h"

#include <algorithm>
#include <cmath>

namespace Engine {

void Limiter::Hold(std::span<glm::vec2> sound) {
  for (size_t at = 0; at < sound.size(); at += part) HoldPart(sound.subspan(at).first<part>());
}

void Limiter::HoldPart(std::span<glm::vec2, part> sound) {
  float peak = 0;
  for (auto& sample : sound) peak = std::max({peak, std::abs(sample.x), std::abs(sample.y)});
  // Low enough for what waits and for what follows it, so that it is low enough all the way between them.
  constexpr float recovery = 0.01f;
  const float next = std::min(gain + recovery, loudest / std::max({peak, waitingPeak, loudest}));
  for (size_t i = 0; i < part; ++i) {
    const float now = glm::mix(gain, next, static_cast<float>(i) / part);
    sound[i] = std::exchange(waiting[i], sound[i]) * now;
  }
  gain = next;
  waitingPeak = peak;
}

}  // namespace Engine
