#include "engine/touch/finger_speed.h"

#include <algorithm>
#include <utility>

#include "engine/base/clock.h"
#include "engine/touch/input.h"

namespace Engine {
namespace {

double FrameEnd() { return Clock::Seconds(Clock::Current().FrameReal()); }
double FrameStart() { return FrameEnd() - Clock::Current().RealDelta(); }

/// The finger, if this frame is its last.
const Touch* Lifted(int finger) {
  const auto* touch = Input::Find(finger);
  return touch && touch->IsOver() ? touch : nullptr;
}

}  // namespace

void FingerSpeed::Begin(int id, const glm::vec2& place) {
  finger = id;
  places = 0;
  setsOut = true;
  way = {{FrameStart(), place, 0}};
}

double FingerSpeed::TimeSinceLift(int came) const {
  const auto* touch = Lifted(finger);
  if (!touch || setsOut) return 0;
  // Places side by side tell how fast it was, not for how long it moved.
  if (glm::length(touch->delta) <= 1.5f * static_cast<float>(came)) return 0;
  // A moving finger is heard of at an even pace.
  const double pace = (places - way.front().places) / (FrameStart() - way.front().time);
  return pace > 0 ? std::max(FrameEnd() - FrameStart() - came / pace, 0.0) : 0;
}

glm::vec2 FingerSpeed::Follow(const glm::vec2& place) {
  constexpr double moments = 0.07;
  auto seen = Input::WayOf(finger);
  seen.erase(std::ranges::unique(seen).begin(), seen.end());
  const auto came = static_cast<int>(seen.size());
  const double now = FrameEnd() - TimeSinceLift(came);
  places += came;
  // Its last frame may bring next to nothing of its way.
  const size_t least = Lifted(finger) ? 2 : 1;
  while (way.size() > least && now - way.front().time > moments) way.erase(way.begin());
  const glm::vec2 speed = (place - way.front().place) / static_cast<float>(now - way.front().time);
  // The frame in which it sets out may leave most of the way to the next one.
  if (!std::exchange(setsOut, false)) way.push_back({now, place, places});
  return speed;
}

}  // namespace Engine
