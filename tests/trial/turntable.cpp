/*
 * Turns the doll by dragging and twisting, and moves the camera by pinching and lifting. Gestures
 * change the angle, zoom and height; OnUpdate puts the angle on the doll and ShowView puts the
 * other two on the camera. Drag, pinch and lift count from values noted when they began.
 */
#include "tests/trial/turntable.h"

#include <cmath>

#include "engine/draw/screen.h"
#include "engine/touch/input.h"
#include "engine/world/world.h"

namespace Trial {
namespace {

constexpr float degreesPerScreen = 400;
/// What is left of the swing after a second.
constexpr float swing = 0.05f;
/// Degrees a second, below which she stands.
constexpr float slowest = 20;

float InScreens(float pixelsUp) { return pixelsUp / static_cast<float>(Screen::Size().y); }

}  // namespace

LUMO_CLASS(Turntable);

void Turntable::OnStart() {
  wholeView = eye->fieldOfView;
  firstPlace = eye->GetObject().LocalPosition();
  Get<TwistRecogniser>()->recognised.AddListener(this, &Turntable::OnTwist);
  Get<PinchRecogniser>()->recognised.AddListener(this, &Turntable::OnPinch);
  Get<DragRecogniser>()->recognised.AddListener(this, &Turntable::OnLift);
}

void Turntable::OnUpdate() {
  const float seconds = GetWorld().clock.Delta();
  // A stopped clock gives 0, by which the speed below would be divided.
  if (seconds <= 0) return;
  if (isHeld) {
    // Smooths out uneven frames: at 0.02 seconds the new speed counts half, from 0.04 on fully.
    speed = glm::mix(speed, (angle - lastAngle) / seconds, std::min(1.0f, seconds * 25));
  } else if (std::abs(speed) > slowest) {
    angle += speed * seconds;
    speed *= std::pow(swing, seconds);
  }
  lastAngle = angle;
  doll->SetLocalAngles({0, angle, 0});
}

void Turntable::OnBeginDrag(PointerEvent&) {
  isHeld = true;
  // With lastAngle set too, the first held frame measures just this drag.
  heldAngle = lastAngle = angle;
  speed = 0;
}

void Turntable::OnDrag(PointerEvent& event) {
  if (Input::Touches().size() > 1) return;
  angle = heldAngle - InScreens(event.position.x - event.pressPosition.x) * degreesPerScreen;
}

void Turntable::OnTwist(const TwistGesture& gesture) {
  angle += gesture.delta;
  speed = 0;
}

void Turntable::OnPinch(const PinchGesture& gesture) {
  if (gesture.phase == GesturePhase::Started) {
    heldZoom = static_cast<float>(zoom);
    // The gap before the first movement. From 200 at zoom 100, a gap of 300 gives zoom 150, and a
    // view of 60 degrees narrows to 40.
    heldGap = gesture.gap - gesture.delta;
  }
  if (heldGap <= 0) return;
  zoom = std::clamp(static_cast<int>(std::lround(heldZoom * gesture.gap / heldGap)), 100, 400);
  ShowView();
}

void Turntable::OnLift(const DragGesture& gesture) {
  if (gesture.phase == GesturePhase::Started) heldHeight = static_cast<float>(height);
  // A quarter of a screen upwards takes off 50, which lowers the camera by 0.5.
  height = std::clamp(static_cast<int>(std::lround(heldHeight - InScreens(gesture.totalMove.y) * 200)), -60, 80);
  ShowView();
}

void Turntable::ShowView() {
  // Worked out from the view and place noted at the start, so repeated gestures don't add up
  // errors.
  eye->fieldOfView = wholeView * 100 / static_cast<float>(zoom);
  eye->GetObject().SetLocalPosition(firstPlace + glm::vec3(0, static_cast<float>(height) / 100, 0));
}

}  // namespace Trial
