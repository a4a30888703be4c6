#pragma once

#include <optional>
#include <vector>

#include "engine/rays/ray_hits.h"

/// What lies under a point of the screen. Without a camera it is the main one; without a point it is the finger's.
struct LMCollider {
  /// The nearest of all.
  static std::optional<Engine::RayHit> GetTouchHit();
  /// All of them, nearest first.
  static std::vector<Engine::RayHit> GetHitList(const glm::vec2& screenPoint);

  // Only that one counts, whatever lies before it. The main camera sees 100 units far, a given one 1000.
  static std::optional<Engine::RayHit> GetColliderHit(Engine::Collider& collider, const glm::vec2& screenPoint);
  static std::optional<Engine::RayHit> GetColliderHit(const Engine::Camera& camera, Engine::Collider& collider,
                                                      const glm::vec2& screenPoint);
  static bool IsTouchCollider(const Engine::Camera& camera, Engine::Collider& collider);
  /// Whether something at that place of the interface lies before or behind the collider.
  static bool IsTouchUICollider(Engine::Collider& collider, const glm::vec3& place);

  /// Such components of all that lies there.
  template <class T>
  static std::vector<T*> GetComponents(const Engine::Camera& camera, const glm::vec2& screenPoint) {
    std::vector<T*> found;
    for (auto& hit : Engine::AllHits(camera.RayThrough(screenPoint), far))
      if (auto* one = hit.object->template Get<T>()) found.push_back(one);
    return found;
  }

 private:
  static constexpr float near = 100, far = 1000;
};
