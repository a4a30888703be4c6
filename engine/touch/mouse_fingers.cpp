/*
 * Plays two fingers left and right of a middle, from the right mouse button and the wheel. Press,
 * Move, Lift and Spread only note what is wanted; Step, meant for once a frame, makes touches of
 * it that begin, move and end like real ones.
 */
#include "engine/touch/mouse_fingers.h"

#include <cmath>

#include "engine/draw/screen.h"

namespace Engine {
namespace {

// Apart from Input::mouseId, which is -1.
constexpr int ids[]{-2, -3};
/// At a screen height of 768. They are so far apart that no wheel brings them together.
constexpr float gapAtFirst = 4000, gapPerStep = 60;
/// A turned wheel rests between its steps; the gesture goes on as long.
constexpr float restSeconds = 0.3f;
/// How quickly they follow the wheel.
constexpr float pace = 20;

struct MouseState {
  bool isHeld = false;
  glm::vec2 middle{0};
  float gap = gapAtFirst, wantedGap = gapAtFirst, restLeft = 0;
  std::vector<Touch> touches;
} mouse;

}  // namespace

void MouseFingers::Press(const glm::vec2& point) {
  mouse.isHeld = true;
  mouse.middle = point;
}

void MouseFingers::Move(const glm::vec2& point) {
  if (mouse.isHeld) mouse.middle = point;
}

void MouseFingers::Lift() { mouse.isHeld = false; }

void MouseFingers::Spread(float steps, const glm::vec2& point) {
  // During a gesture the middle stays, so turning the wheel does not make it jump.
  if (mouse.touches.empty()) mouse.middle = point;
  mouse.wantedGap += steps * gapPerStep;
  mouse.restLeft = restSeconds;
}

const std::vector<Touch>& MouseFingers::Step(float seconds) {
  auto& touches = mouse.touches;
  if (!touches.empty() && touches.front().IsOver()) touches.clear();
  const bool isWanted = Input::multiTouch && (mouse.isHeld || mouse.restLeft > 0);
  if (touches.empty() && !isWanted) {
    // The next gesture starts from the first gap again.
    mouse.gap = mouse.wantedGap = gapAtFirst;
    mouse.restLeft = 0;
    return touches;
  }

  // They first appear at the old gap, so that the spreading shows as movement. At 60 frames a
  // second, about 28 percent of what is left follows in each.
  const bool begins = touches.empty();
  if (begins) touches = {{ids[0]}, {ids[1]}};
  else mouse.gap += (mouse.wantedGap - mouse.gap) * (1 - std::exp(-pace * seconds));
  mouse.restLeft -= seconds;
  const float reach = mouse.gap / 2 * static_cast<float>(Screen::Size().y) / 768;
  for (auto& touch : touches) {
    const glm::vec2 place = mouse.middle + glm::vec2(touch.id == ids[0] ? -reach : reach, 0);
    touch.delta = begins ? glm::vec2(0) : place - touch.position;
    touch.position = place;
    touch.phase = begins ? TouchPhase::Began : isWanted ? TouchPhase::Moved : TouchPhase::Ended;
  }
  return touches;
}

void MouseFingers::Reset() { mouse = {}; }

}  // namespace Engine
