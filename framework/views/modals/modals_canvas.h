#pragma once

#include "engine/inject/signal.h"
#include "engine/touch/pointer_event.h"
#include "engine/world/object.h"

namespace Quarvel {

/// The mask that darkens the game behind pop-ups.
class ModalsCanvas : public Engine::Component {
 public:
  void OnCreate() override;

  /// Somebody taps beside the pop-up.
  HandlerList<> MaskClickEvent;

  bool IsMaskShown() const { return mask && mask->IsActive(); }
  void ShowMask();
  /// It fades, unless something else takes its place.
  void HideMask(bool fades = true);

 private:
  void OnClick(Engine::PointerEvent&) { MaskClickEvent.Raise(); }

  /// Bears an event trigger.
  Ref<Engine::Object> mask;
  /// Looks like the mask, fades by itself when it is switched on, and is in nobody's way.
  Ref<Engine::Object> fadingMask;

  BOOST_DESCRIBE_CLASS(ModalsCanvas, (Engine::Component), (), (), (mask, fadingMask))
};

}  // namespace Quarvel
