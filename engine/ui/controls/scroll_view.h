#pragma once

#include "engine/inject/signal.h"
#include "engine/touch/finger_speed.h"
#include "engine/touch/pointer_event.h"
#include "engine/ui/rect.h"

namespace Engine {

/// A window onto something larger that the finger moves. It glides on and stops softly, and the edges give a little.
/// Content that is all in sight stays; what code has put out of sight comes back by itself. Put a `ClipMask` beside it.
class ScrollView : public Component, public DragHandler, public WheelHandler {
 public:
  void OnLateUpdate() override;
  void OnDisable() override;

  bool TakesDrags() const override { return IsLive() && content; }
  void OnDragPossible(PointerEvent& event) override;
  // Code may hand these on too, the first also in the middle of a drag.
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;
  void OnWheel(float steps) override;

  Ref<Rect> content;
  bool horizontal = false, vertical = true;
  bool inertia = true;
  /// Handles inside their tracks; hidden while all is in sight.
  Ref<Rect> horizontalBar, verticalBar;

  /// Told whenever the content has moved.
  HandlerList<> moved;

  /// Units a second.
  glm::vec2 velocity{0};
  void Stop() { velocity = glm::vec2(0); }

  /// From 0 to 1: left to right, and bottom to top.
  glm::vec2 Position() const;
  void SetPosition(const glm::vec2& value);

 private:
  struct Place {
    glm::vec2 low, high;
  };
  Place ContentPlace() const;
  /// How far content in that place has to go to fill the window.
  glm::vec2 WayBack(const Place& place) const;
  glm::vec2 PointOf(const PointerEvent& event) const;
  void Move(const glm::vec2& by);
  void Glide(float seconds);
  void ShowBars();

  bool isDragged = false;
  /// Of several, the one that began last.
  int finger = 0;
  glm::vec2 grip{0}, grippedAt{0}, lastPosition{0};
  bool hasLast = false;
  FingerSpeed pull;

  BOOST_DESCRIBE_CLASS(ScrollView, (Component, DragHandler, WheelHandler),
                       (content, horizontal, vertical, inertia, horizontalBar, verticalBar), (), ())
};

}  // namespace Engine
