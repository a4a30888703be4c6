#pragma once

#include "engine/ui/rect.h"

/// Keeps touches away from all of the screen but a window.
class LMGuideArea : public Engine::Component {
 public:
  /// Its middle in the world, its size in reference pixels.
  void SetArea(const glm::vec3& position, const glm::vec2& size);

 private:
  Ref<Engine::Rect> Collider_Up, Collider_Down, Collider_Left, Collider_Right;

  BOOST_DESCRIBE_CLASS(LMGuideArea, (Engine::Component), (), (),
                       (Collider_Up, Collider_Down, Collider_Left, Collider_Right))
};
