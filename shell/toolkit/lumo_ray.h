#pragma once

#include "engine/draw/camera.h"

namespace RezeZedi {

struct LumoRay {
  /// Where a ray comes through the plane at that depth of the world. It must not run along the plane.
  static glm::vec3 GetWorldPosByZ(const Engine::Ray& ray, float z) {
    return ray.origin + ray.direction * ((z - ray.origin.z) / ray.direction.z);
  }
  /// The place that another camera shows at the same point of the screen, and as far away.
  static glm::vec3 ConvertCameraPos(const Engine::Camera& from, const Engine::Camera& to, const glm::vec3& position) {
    return to.ScreenToWorld(from.WorldToScreen(position));
  }
};

}  // namespace RezeZedi
