#pragma once

#include "engine/rays/ray_hits.h"

namespace RezeZedi {

struct LumoRay {
  // Where a ray comes through the plane at that x, y or z of the world. It must not run along the plane.
  static glm::vec3 GetWorldPosByX(const Engine::Ray& ray, float x) { return Meet(ray, 0, x); }
  static glm::vec3 GetWorldPosByY(const Engine::Ray& ray, float y) { return Meet(ray, 1, y); }
  static glm::vec3 GetWorldPosByZ(const Engine::Ray& ray, float z) { return Meet(ray, 2, z); }

  /// The place that another camera shows at the same point of the screen, and as far away.
  static glm::vec3 ConvertCameraPos(const Engine::Camera& from, const Engine::Camera& to, const glm::vec3& position) {
    return to.ScreenToWorld(from.WorldToScreen(position));
  }

  /// Whether a ray meets a box whose middle moves with the target. The box itself never turns nor grows.
  static bool IsRayInTargetBounds(const Engine::Ray& ray, const Engine::Object& target, const Engine::Box& box) {
    const glm::vec3 move = target.ToWorld(box.Middle()) - box.Middle();
    return Engine::RayMeetsBox(ray, {box.low + move, box.high + move}).has_value();
  }

 private:
  static glm::vec3 Meet(const Engine::Ray& ray, int axis, float place) {
    return ray.origin + ray.direction * ((place - ray.origin[axis]) / ray.direction[axis]);
  }
};

}  // namespace RezeZedi
