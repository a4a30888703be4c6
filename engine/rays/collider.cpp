/*
 * Keeps the list of enabled colliders, and turns what a subclass finds in Meet into a whole hit in
 * the world.
 */
#include "engine/rays/collider.h"

namespace Engine {

LUMO_CLASS(Collider);

namespace {
std::vector<Collider*> live;
}

void Collider::OnEnable() { live.push_back(this); }
void Collider::OnDisable() { std::erase(live, this); }
const std::vector<Collider*>& Collider::Live() { return live; }

std::optional<RayHit> Collider::Hit(const Ray& ray, float length) {
  const float size = glm::length(ray.direction);
  // Asked this way round, a length that is NaN is turned away like zero.
  if (!(size > 0)) return std::nullopt;
  const Ray straight{ray.origin, ray.direction / size};
  RayHit hit;
  if (!Meet(straight, length, hit)) return std::nullopt;
  hit.collider = this;
  hit.object = &GetObject();
  hit.point = straight.origin + straight.direction * hit.distance;
  return hit;
}

}  // namespace Engine
