#pragma once

#include <glm/glm.hpp>

#include "engine/world/object.h"

namespace Engine {

class Camera;

/// What a finger or the mouse does, as handlers hear of it. Points on the screen are pixels from the lower left.
struct PointerEvent {
  int id = 0;
  glm::vec2 position{0}, pressPosition{0};
  /// Since the last event of this pointer.
  glm::vec2 delta{0};
  /// What is under it now, through which camera, and where in the world.
  Ref<Object> over;
  Ref<Camera> camera;
  glm::vec3 point{0};
  /// What was under it when it went down.
  Ref<Object> pressed;
  bool isDragged = false;
  /// Off, as when it only stops a list: what lies there hears nothing of it unless it drags.
  bool taps = true;
};

/// Hears when a pointer goes down on it or on something below it, and when that pointer is lifted, wherever it is.
class PressHandler {
 public:
  virtual ~PressHandler() = default;
  virtual void OnPointerDown(PointerEvent&) {}
  virtual void OnPointerUp(PointerEvent&) {}
};

/// Hears of a pointer that went down and came up on it.
class ClickHandler {
 public:
  virtual ~ClickHandler() = default;
  virtual void OnPointerClick(PointerEvent& event) = 0;
};

/// Hears of a pointer that went down on it and then moved.
class DragHandler {
 public:
  virtual ~DragHandler() = default;
  /// False leaves the drag to somebody further up.
  virtual bool TakesDrags() const { return true; }
  /// The pointer went down; whether a drag follows is not known yet.
  virtual void OnDragPossible(PointerEvent&) {}
  virtual void OnBeginDrag(PointerEvent&) {}
  virtual void OnDrag(PointerEvent&) {}
  virtual void OnEndDrag(PointerEvent&) {}
};

/// Hears of the mouse wheel while the pointer is over it.
class WheelHandler {
 public:
  virtual ~WheelHandler() = default;
  virtual void OnWheel(float steps) = 0;
};

/// Something that scripts and guides find by its key.
class Keyed {
 public:
  virtual ~Keyed() = default;
  virtual std::string FindKey() const = 0;
};

}  // namespace Engine
