/*
 * Puts one ray to each live collider whose object's layer bit is set, keeping either the nearest
 * hit or all of them sorted, and measures a ray against a box on its own.
 */
#include "engine/rays/ray_hits.h"

#include <algorithm>

namespace Engine {

std::optional<RayHit> NearestHit(const Ray& ray, float length, unsigned layers) {
  std::optional<RayHit> nearest;
  for (auto* collider : Collider::Live()) {
    if (!collider->IsLive() || !(layers >> collider->GetObject().layer & 1)) continue;
    // The best distance so far is the limit for the next collider, so after a hit at 3 nothing
    // beyond 3 is looked for.
    if (auto hit = collider->Hit(ray, nearest ? nearest->distance : length)) nearest = hit;
  }
  return nearest;
}

std::vector<RayHit> AllHits(const Ray& ray, float length, unsigned layers) {
  std::vector<RayHit> hits;
  for (auto* collider : Collider::Live()) {
    if (!collider->IsLive() || !(layers >> collider->GetObject().layer & 1)) continue;
    if (auto hit = collider->Hit(ray, length)) hits.push_back(*hit);
  }
  std::stable_sort(hits.begin(), hits.end(), [](auto& a, auto& b) { return a.distance < b.distance; });
  return hits;
}

std::optional<float> RayMeetsBox(const Ray& ray, const Box& box) {
  float enter = -anyDistance, leave = anyDistance;
  for (int axis = 0; axis < 3; ++axis) {
    if (ray.direction[axis] == 0) {
      if (ray.origin[axis] < box.low[axis] || ray.origin[axis] > box.high[axis]) return std::nullopt;
      continue;
    }
    const float one = (box.low[axis] - ray.origin[axis]) / ray.direction[axis];
    const float other = (box.high[axis] - ray.origin[axis]) / ray.direction[axis];
    // Sides at 4 and 6 with origin 0 and direction 2 give 2 and 3; a negative direction swaps
    // them, hence min and max.
    enter = std::max(enter, std::min(one, other));
    leave = std::min(leave, std::max(one, other));
  }
  if (enter > leave || leave < 0) return std::nullopt;
  return std::max(enter, 0.0f);
}

}  // namespace Engine
