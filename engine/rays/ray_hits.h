#pragma once

#include <optional>
#include <vector>

#include "engine/rays/collider.h"

namespace Engine {

/// All layers but 2, which rays pass.
inline constexpr unsigned rayLayers = ~(1u << 2);

// What rays meet in the scene. Colliders of gone or inactive objects are passed over.
std::optional<RayHit> NearestHit(const Ray& ray, float length = anyDistance, unsigned layers = rayLayers);
/// One for each collider, nearest first.
std::vector<RayHit> AllHits(const Ray& ray, float length = anyDistance, unsigned layers = rayLayers);

/// How far the ray's direction has to be followed until it enters the box; 0 when it begins inside.
std::optional<float> RayMeetsBox(const Ray& ray, const Box& box);

}  // namespace Engine
