#pragma once

#include <string>

#include "engine/paint/drawing_picture.h"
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
  /// Over cloth it lies in the cloth, just as it was seen under the finger.
  void LayOnCloth();

  /// On cloth it is repeated so often along each side.
  int tiles = 1;
  std::shared_ptr<DrawingPicture> print;
  bool isOnBoard = false, isPulled = false, isPrinted = false;
  Ref<ScrollView> list;
  RoutineHandle hold;

  BOOST_DESCRIBE_CLASS(Sticker, (Component, PressHandler, DragHandler), (), (), (tiles))
};

}  // namespace Trial
