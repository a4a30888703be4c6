#pragma once

#include "engine/touch/pointer_event.h"
#include "engine/world/object.h"

namespace Game {

/// Turns her to the finger's drag; let go, she glides back.
class MapTurntable : public Engine::Component, public Engine::DragHandler {
 public:
  void OnUpdate() override;
  void OnBeginDrag(Engine::PointerEvent& event) override;
  void OnDrag(Engine::PointerEvent& event) override;
  void OnEndDrag(Engine::PointerEvent& event) override;

 private:
  Ref<Engine::Object> heroine;
  /// Degrees that she has to turn to, and those that she has reached.
  float wanted = 0, angle = 0;
  float damping = 0;

  BOOST_DESCRIBE_CLASS(MapTurntable, (Engine::Component, Engine::DragHandler), (), (), (heroine))
};

}  // namespace Game
