#pragma once

#include "engine/inject/signal.h"
#include "engine/touch/pointer_event.h"
#include "engine/world/object.h"

namespace Quarvel {

/// A button with two faces: each click shows the other one.
class GoToggle : public Engine::Component {
 public:
  void OnCreate() override;
  void OnStart() override { SetOn(isOn); }

  /// Clicked; it shows its new state already.
  HandlerList<GoToggle&> ToggleEvent;

  bool IsOn() const { return isOn; }
  /// Tells nobody.
  void SetOn(bool value);
  void DoOnClick();

 private:
  void OnClickTrigger(Engine::PointerEvent&) { DoOnClick(); }

  Ref<Engine::Object> selected, unSelected;
  bool isOn = false;

  BOOST_DESCRIBE_CLASS(GoToggle, (Engine::Component), (DoOnClick), (), (selected, unSelected, isOn))
};

}  // namespace Quarvel
