#pragma once

#include "engine/world/object.h"

class LMGuideManager;

/// Where a hint points to: a point of the world as the overlay's camera sees it, or the middle of something, wherever
/// that is by now.
class LMGuidePlace {
 public:
  LMGuidePlace(const glm::vec3& point) : point(point) {}
  LMGuidePlace(const LMGuideManager& guide, const Engine::Object& target);

  operator glm::vec3() const { return Now(); }
  glm::vec3 Now() const;
  /// What it points to is there, and no list has taken it out of sight.
  bool IsInSight() const;
  /// Beside it, by so much.
  LMGuidePlace operator+(const glm::vec3& way) const;

 private:
  Ref<const LMGuideManager> guide;
  Ref<const Engine::Object> target;
  glm::vec3 offset{0};
  /// Also where it was last, once the target is gone.
  mutable glm::vec3 point{0};
};
