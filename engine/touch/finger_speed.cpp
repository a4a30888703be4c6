#include "engine/touch/finger_speed.h"

#include <algorithm>

#include "engine/touch/input.h"

namespace Engine {

void FingerSpeed::Begin(const PointerEvent& event, const glm::vec2& place) {
  finger = event.id;
  way.clear();
  const auto* touch = Input::Find(finger);
  if (!touch) return;
  // It may have passed that point on its way.
  const float since = glm::distance(touch->position, event.position) / std::max(glm::length(touch->delta), 1.0f);
  way.push_back({touch->time - touch->took * std::min(since, 1.0f), place});
}

glm::vec2 FingerSpeed::Follow(const glm::vec2& place) {
  constexpr double moments = 0.07;
  const auto* touch = Input::Find(finger);
  if (!touch || way.empty()) return glm::vec2(0);
  const double then = touch->time - moments;
  way.push_back({touch->time, place});
  while (way.size() > 2 && way[1].time <= then) way.erase(way.begin());
  auto& [time, from] = way.front();
  if (time < then) {
    from += (way[1].place - from) * static_cast<float>((then - time) / (way[1].time - time));
    time = then;
  }
  const double passed = touch->time - time;
  return passed > 0 ? (place - from) / static_cast<float>(passed) : glm::vec2(0);
}

}  // namespace Engine
