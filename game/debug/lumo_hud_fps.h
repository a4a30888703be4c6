#pragma once

#include "engine/touch/pointer_event.h"
#include "engine/ui/text.h"

namespace RezeZedi {

/// How many frames a second the game makes. It can be dragged out of the way, and remembers where.
class LumoHudFPS : public Engine::Component, public Engine::DragHandler {
 public:
  void OnStart() override;
  void OnUpdate() override;
  void OnBeginDrag(Engine::PointerEvent& event) override;
  void OnDrag(Engine::PointerEvent& event) override;
  void OnEndDrag(Engine::PointerEvent& event) override;

 private:
  glm::vec3 PointOf(const Engine::PointerEvent& event) const;

  Ref<Engine::Text> label;
  /// Seconds over which they are counted.
  float frequency = 0.5f;

  float accum = 0;
  int frames = 0;
  glm::vec3 grip{0};

  BOOST_DESCRIBE_CLASS(LumoHudFPS, (Engine::Component, Engine::DragHandler), (), (), (label, frequency))
};

}  // namespace RezeZedi
