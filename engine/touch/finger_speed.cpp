/*
 * Measures speed over the last 0.07 seconds from timed waypoints, not from the last frame alone.
 * Begin sets the first one and has to come before Follow, which gives zero without it or when the
 * touch is unknown.
 */
#include "engine/touch/finger_speed.h"

#include <algorithm>
#include <utility>

#include "engine/base/clock.h"
#include "engine/touch/input.h"

namespace Engine {

void FingerSpeed::Begin(const PointerEvent& event, const glm::vec2& place) {
  finger = event.id;
  way.clear();
  rests = false;
  const auto* touch = Input::Find(finger);
  if (!touch) return;
  // It may have passed that point on its way.
  const float since = glm::distance(touch->position, event.position) / std::max(glm::length(touch->delta), 1.0f);
  // A finger 40 pixels past the point, after a step of 50 in 0.02 s, was there 0.016 s ago.
  way.push_back({touch->time - touch->took * std::min(since, 1.0f), place});
}

glm::vec2 FingerSpeed::Follow(const glm::vec2& place) {
  constexpr double moments = 0.07;
  const auto* touch = Input::Find(finger);
  if (!touch || way.empty()) return glm::vec2(0);
  double now = touch->time;
  const bool rested = std::exchange(rests, place == way.back().place);
  // Where it was heard of last, it may have been lifted at once.
  if (touch->IsOver() && rests) now = rested ? Clock::Seconds(Clock::Current().FrameReal()) : way.back().time;
  const double then = now - moments;
  way.push_back({now, place});
  while (way.size() > 2 && way[1].time <= then) way.erase(way.begin());
  auto& [time, from] = way.front();
  if (time < then) {
    // Moves the oldest point up to the start of the span. way[1] lies later than that, so the
    // divisor is above zero.
    from += (way[1].place - from) * static_cast<float>((then - time) / (way[1].time - time));
    time = then;
  }
  return now > time ? (place - from) / static_cast<float>(now - time) : glm::vec2(0);
}

}  // namespace Engine
