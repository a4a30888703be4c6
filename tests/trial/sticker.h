#pragma once

#include <string>

#include "engine/ui/canvas.h"
#include "engine/ui/controls/scroll_view.h"

namespace Trial {

using namespace Engine;

/// A picture in the list that can be pulled out sideways; up and down moves the list. What lies on the board can be
/// moved, and comes off when it is held for a moment or dropped beside it.
class Sticker : public Component, public PressHandler, public DragHandler {
 public:
  void OnPointerDown(PointerEvent& event) override;
  void OnPointerUp(PointerEvent& event) override;
  void OnDragPossible(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;

  void PutOn(Object& sheet);
  void TakeOff();
  bool IsOnBoard() const { return isOnBoard; }

 private:
  Routine ComeOffWhenHeld();
  void PullOut();

  bool isOnBoard = false, isPulled = false;
  Ref<ScrollView> list;
  RoutineHandle hold;

  BOOST_DESCRIBE_CLASS(Sticker, (Component, PressHandler, DragHandler), (), (), ())
};

}  // namespace Trial
