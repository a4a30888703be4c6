#pragma once

#include "engine/inject/signal.h"
#include "engine/touch/pointer_event.h"
#include "engine/ui/rect.h"

namespace Engine {

/// A number set by sliding a handle from left to right.
class Slider : public Component, public PressHandler, public DragHandler {
 public:
  void OnEnable() override;
  void OnPointerDown(PointerEvent& event) override { Follow(event); }
  void OnDrag(PointerEvent& event) override { Follow(event); }

  HandlerList<float> changed;
  bool interactable = true;

  float Value() const { return value; }
  /// Kept within its limits.
  void SetValue(float wanted);
  void SetLimits(float newLowest, float newHighest);

 private:
  void Follow(const PointerEvent& event);
  void Show();

  float value = 0, lowest = 0, highest = 1;
  bool wholeNumbers = false;
  /// Both are tied to the slider's own rectangle.
  Ref<Rect> handle, filled;

  BOOST_DESCRIBE_CLASS(Slider, (Component, PressHandler, DragHandler), (interactable), (),
                       (value, lowest, highest, wholeNumbers, handle, filled))
};

}  // namespace Engine
