#include "engine/touch/mouse_fingers.h"

#include <cmath>

#include "engine/draw/screen.h"

namespace Engine {
namespace {

constexpr int ids[]{-2, -3};
/// At a screen height of 768. They are so far apart that no wheel brings them together.
constexpr float gapAtFirst = 4000, gapPerStep = 60;
/// A turned wheel rests between its steps; the gesture goes on as long.
constexpr float restSeconds = 0.3f;
/// How quickly they follow the wheel.
constexpr float pace = 20;

struct State {
  bool isHeld = false;
  glm::vec2 middle{0};
  float gap = gapAtFirst, wantedGap = gapAtFirst, restLeft = 0;
  std::vector<Touch> touches;
} state;

}  // namespace

void MouseFingers::Hold(bool down, const glm::vec2& point) {
  state.isHeld = down;
  if (down) state.middle = point;
}

void MouseFingers::Spread(float steps, const glm::vec2& point) {
  if (state.touches.empty()) state.middle = point;
  state.wantedGap += steps * gapPerStep;
  state.restLeft = restSeconds;
}

const std::vector<Touch>& MouseFingers::Step(float seconds) {
  auto& touches = state.touches;
  if (!touches.empty() && touches.front().IsOver()) touches.clear();
  const bool isWanted = Input::multiTouch && (state.isHeld || state.restLeft > 0);
  if (touches.empty() && !isWanted) {
    state.gap = state.wantedGap = gapAtFirst;
    state.restLeft = 0;
    return touches;
  }

  const bool begins = touches.empty();
  if (begins) touches = {{ids[0]}, {ids[1]}};
  else state.gap += (state.wantedGap - state.gap) * (1 - std::exp(-pace * seconds));
  state.restLeft -= seconds;
  const float reach = state.gap / 2 * static_cast<float>(Screen::Size().y) / 768;
  for (auto& touch : touches) {
    const glm::vec2 place = state.middle + glm::vec2(touch.id == ids[0] ? -reach : reach, 0);
    touch.delta = begins ? glm::vec2(0) : place - touch.position;
    touch.position = place;
    touch.phase = begins ? TouchPhase::Began : isWanted ? TouchPhase::Moved : TouchPhase::Ended;
  }
  return touches;
}

void MouseFingers::Reset() { state = {}; }

}  // namespace Engine
