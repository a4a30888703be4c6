/*
 * Passes an object's pointer hooks on to lists of listeners, one for each kind of event. As it is
 * a press, click and drag handler in one, the search for handlers stops at its object, and taps
 * are caught there even when nobody listens.
 */
#pragma once

#include "engine/inject/signal.h"
#include "engine/touch/pointer_event.h"

namespace Engine {

/// Lets others hear of an object's pointer events; any number of listeners for each kind.
class EventTrigger : public Component, public PressHandler, public ClickHandler, public DragHandler {
 public:
  HandlerList<PointerEvent&> down, up, click, beginDrag, drag, endDrag;

  void OnPointerDown(PointerEvent& event) override { down.Raise(event); }
  void OnPointerUp(PointerEvent& event) override { up.Raise(event); }
  void OnPointerClick(PointerEvent& event) override { click.Raise(event); }
  // Without a listener for drags they go to a handler further up.
  bool TakesDrags() const override { return beginDrag.HasListeners() || drag.HasListeners() || endDrag.HasListeners(); }
  void OnBeginDrag(PointerEvent& event) override { beginDrag.Raise(event); }
  void OnDrag(PointerEvent& event) override { drag.Raise(event); }
  void OnEndDrag(PointerEvent& event) override { endDrag.Raise(event); }

  BOOST_DESCRIBE_CLASS(EventTrigger, (Component, PressHandler, ClickHandler, DragHandler), (), (), ())
};

}  // namespace Engine
