#pragma once

#include <glm/glm.hpp>

#include <map>

#include "engine/inject/signal.h"
#include "engine/world/object.h"

namespace Quarvel {

/// Tells when a finger or the mouse has left the place where it went down.
class GestureController : public Engine::Component {
 public:
  void OnUpdate() override;

  HandlerList<> OnSwipeEvent;
  /// In pixels.
  float dragThreshold = 0.05f;

 private:
  void UpdateTouches();
  void UpdateMouse();
  void OnSwipeDetected();

  /// Where each finger went down.
  std::map<int, glm::vec2> touchPositions;
  glm::vec2 firstMousePosition{0};
  bool isMouseDown = false, isDrag = false;

  BOOST_DESCRIBE_CLASS(GestureController, (Engine::Component), (dragThreshold), (), ())
};

}  // namespace Quarvel
