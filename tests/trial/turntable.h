#pragma once

#include "engine/draw/camera.h"
#include "engine/touch/gesture_recogniser.h"
#include "engine/touch/pointer_event.h"

namespace Trial {

using namespace Engine;

/// Lets her be looked at from all sides: a finger turns her, and she swings on a little; two turn, enlarge and lift.
class Turntable : public Component, public DragHandler {
 public:
  void OnStart() override;
  void OnUpdate() override;

  void OnBeginDrag(PointerEvent&) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent&) override { isHeld = false; }

 private:
  void OnTwist(const TwistGesture& gesture);
  void OnPinch(const PinchGesture& gesture);
  void OnLift(const DragGesture& gesture);
  void ShowView();

  Ref<Object> doll;
  Ref<Camera> eye;
  /// Degrees against the way she looks at first.
  float angle = 0;
  /// How much larger than at first, in percent, and how far up the camera went, in centimetres.
  int zoom = 100, height = 0;

  bool isHeld = false;
  float heldAngle = 0, lastAngle = 0, speed = 0;
  float heldZoom = 100, heldGap = 0, heldHeight = 0;
  float wholeView = 0;
  glm::vec3 firstPlace{0};

  BOOST_DESCRIBE_CLASS(Turntable, (Component, DragHandler), (), (), (doll, eye, angle, zoom, height))
};

}  // namespace Trial
