/*
 * Casts rays from a camera through a screen point and reports which colliders they meet. The
 * variants differ in whether all colliders or a single one is tested, and in how far the ray
 * reaches. Those that use the main camera find nothing while there is none.
 */
#include "shell/toolkit/lm_collider.h"

#include "engine/touch/input.h"
#include "shell/toolkit/main_camera.h"

using Engine::Camera;
using Engine::Collider;
using Engine::Input;
using Engine::RayHit;
using RezeZedi::MainCamera;

std::optional<RayHit> LMCollider::GetTouchHit() {
  const auto* camera = MainCamera();
  return camera ? Engine::NearestHit(camera->RayThrough(Input::PointerPosition())) : std::nullopt;
}

std::vector<RayHit> LMCollider::GetHitList(const glm::vec2& screenPoint) {
  const auto* camera = MainCamera();
  return camera ? Engine::AllHits(camera->RayThrough(screenPoint), far) : std::vector<RayHit>();
}

std::optional<RayHit> LMCollider::GetColliderHit(Collider& collider, const glm::vec2& screenPoint) {
  const auto* camera = MainCamera();
  // Here `near` is the ray's full reach, not a distance at which it begins.
  return camera ? collider.Hit(camera->RayThrough(screenPoint), near) : std::nullopt;
}

std::optional<RayHit> LMCollider::GetColliderHit(const Camera& camera, Collider& collider,
                                                 const glm::vec2& screenPoint) {
  return collider.Hit(camera.RayThrough(screenPoint), far);
}

bool LMCollider::IsTouchCollider(const Camera& camera, Collider& collider) {
  return GetColliderHit(camera, collider, Input::PointerPosition()).has_value();
}

bool LMCollider::IsTouchUICollider(Collider& collider, const glm::vec3& place) {
  // The ray runs along z from 100 before the place to 100 behind it: for a z of 50, from -50 to
  // 150. Only x and y decide within that span.
  return collider.Hit({place - glm::vec3(0, 0, near), {0, 0, 1}}, 2 * near).has_value();
}
