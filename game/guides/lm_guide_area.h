#pragma once

#include "engine/ui/rect.h"

/// Keeps touches away from all of the screen but a window.
class LMGuideArea : public Engine::Component {
 public:
  /// Its middle in the world, its size in reference pixels.
  void SetArea(const glm::vec3& position, const glm::vec2& size);
  /// Only this can be touched, wherever it goes.
  void LeaveFree(const Engine::Object& thing);
  void OnLateUpdate() override;

 private:
  Ref<Engine::Rect> Collider_Up, Collider_Down, Collider_Left, Collider_Right;
  /// A picture around the window, and how wide its edge is. It may be left out.
  Ref<Engine::Rect> frame;
  float frameEdge = 0;
  Ref<const Engine::Object> free;

  BOOST_DESCRIBE_CLASS(LMGuideArea, (Engine::Component), (), (),
                       (Collider_Up, Collider_Down, Collider_Left, Collider_Right, frame, frameEdge))
};
