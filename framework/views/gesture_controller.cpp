/*
 * Raises OnSwipeEvent when a pointer strays beyond dragThreshold from where it went down. Android
 * and iPhone read touches, other platforms the mouse. A finger is judged when it lifts, the mouse
 * while it is still held.
 */
#include "framework/views/gesture_controller.h"

#include "engine/base/log.h"
#include "engine/device/device.h"
#include "engine/touch/input.h"

namespace Quarvel {

LUMO_CLASS(GestureController);

void GestureController::OnUpdate() {
  const auto& platform = Engine::Device::Facts().platform;
  if (platform == "Android" || platform == "iPhone") UpdateTouches();
  else UpdateMouse();
}

void GestureController::UpdateTouches() {
  for (auto& touch : Engine::Input::Touches()) {
    if (touch.phase == Engine::TouchPhase::Began) touchPositions[touch.id] = touch.position;
    if (touch.phase == Engine::TouchPhase::Cancelled) touchPositions.erase(touch.id);
    if (touch.phase != Engine::TouchPhase::Ended) continue;
    // Takes the entry out, so the id can serve a later touch. An end whose beginning was not seen
    // is passed over.
    const auto began = touchPositions.extract(touch.id);
    if (!began) continue;
    const glm::vec2 way = glm::abs(touch.position - began.mapped());
    // Each axis counts alone here, while the mouse goes by distance: with a threshold of 4.5, a
    // way of (3, 4) is no swipe for a finger, but is one for the mouse at length 5.
    if (way.x > dragThreshold || way.y > dragThreshold) OnSwipeDetected();
  }
}

void GestureController::UpdateMouse() {
  const glm::vec2 position = Engine::Input::PointerPosition();
  if (!isMouseDown) {
    isMouseDown = Engine::Input::WentDown();
    // Follows the pointer until the press, and so ends up holding the place of the press.
    firstMousePosition = position;
  } else if (Engine::Input::WentUp() || !Engine::Input::IsPointerDown()) {
    // Asking for the held state too ends a press whose release fell into an earlier update.
    isMouseDown = isDrag = false;
  } else if (!isDrag && glm::distance(firstMousePosition, position) > dragThreshold) {
    isDrag = true;
    OnSwipeDetected();
  }
}

void GestureController::OnSwipeDetected() {
  Engine::Log::Info("Swipe detected");
  OnSwipeEvent.Raise();
}

}  // namespace Quarvel
