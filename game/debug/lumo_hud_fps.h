#pragma once

#include "engine/touch/pointer_event.h"
#include "engine/world/component.h"

namespace RezeZedi {

/// A small window for the number of frames a second. It can be dragged out of the way, and remembers where.
class LumoHudFPS : public Engine::Component, public Engine::DragHandler {
 public:
  void OnStart() override;
  void OnBeginDrag(Engine::PointerEvent& event) override;
  void OnDrag(Engine::PointerEvent& event) override;
  void OnEndDrag(Engine::PointerEvent& event) override;

 private:
  glm::vec3 PointOf(const Engine::PointerEvent& event) const;

  glm::vec3 grip{0};

  BOOST_DESCRIBE_CLASS(LumoHudFPS, (Engine::Component, Engine::DragHandler), (), (), ())
};

}  // namespace RezeZedi
