#pragma once

#include "engine/inject/signal.h"
#include "engine/touch/pointer_event.h"
#include "engine/ui/rect.h"

namespace Engine {

class ToggleGroup;

/// A switch that is on or off.
class Toggle : public Component, public ClickHandler {
 public:
  void OnEnable() override;
  void OnDisable() override;
  void OnPointerClick(PointerEvent& event) override;

  HandlerList<bool> changed;
  bool interactable = true;

  bool IsOn() const { return isOn; }
  /// Its group switches the others off before anybody hears of it. The last one that is on may have to stay so.
  void SetOn(bool value);
  ToggleGroup* Group() const { return group.Get(); }
  void SetGroup(ToggleGroup* value);

 private:
  friend class ToggleGroup;
  void Turn(bool value);
  void ShowMark();

  bool isOn = false;
  Ref<ToggleGroup> group;
  /// What is shown while it is on, and while it is off.
  Ref<Object> onMark, offMark;

  BOOST_DESCRIBE_CLASS(Toggle, (Component, ClickHandler), (interactable), (), (isOn, group, onMark, offMark))
};

/// Lets one of its toggles be on at a time.
class ToggleGroup : public Component {
 public:
  bool allowsAllOff = false;

  /// The first that is on, in the order in which they became live; none when all are off.
  Toggle* FirstOn() const;
  /// Each of them tells.
  void SwitchAllOff();

 private:
  friend class Toggle;
  void SwitchOffOthers(const Toggle& chosen);

  BOOST_DESCRIBE_CLASS(ToggleGroup, (Component), (allowsAllOff), (), ())
};

}  // namespace Engine
