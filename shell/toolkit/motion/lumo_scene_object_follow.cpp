/*
 * Holds a wanted offset from the focal point to the camera and moves the camera towards it. Init()
 * takes that offset from where the camera stands; Zoom(), Rotate() and ReturnInitPosition() change
 * only the wanted offset. OnLateUpdate() then shortens it at a wall, glides, turns the camera to
 * the focal point and raises the event. Until Init() has run, it does nothing.
 */
#include "shell/toolkit/motion/lumo_scene_object_follow.h"

#include <algorithm>
#include <glm/gtx/quaternion.hpp>

#include "engine/rays/ray_hits.h"
#include "engine/world/world.h"
#include "shell/toolkit/values/lumo_math.h"

namespace RezeZedi {

LUMO_CLASS(LumoSceneObjectFollow);

namespace {

/// Around the middle, not through it.
glm::vec3 Swing(const glm::vec3& from, const glm::vec3& to, float share) {
  const float before = glm::length(from), after = glm::length(to);
  // A zero vector has no direction to turn from or to, so this case goes in a straight line.
  if (before == 0 || after == 0) return glm::mix(from, to, share);
  const auto turn = glm::rotation(from / before, to / after);
  const auto part = glm::slerp(glm::quat(1, 0, 0, 0), turn, share);
  // Direction and length are blended apart: halfway from (10, 0, 0) to (0, 0, 20) the length is
  // 15, where a straight line would pass at about 11.2.
  return part * (from / before) * glm::mix(before, after, share);
}

}  // namespace

void LumoSceneObjectFollow::OnStart() {
  if (followOnStart && m_FollowTargetTrans) Init();
}

void LumoSceneObjectFollow::InitFollowTarget(Engine::Object& target, const glm::vec3& focalOffset) {
  m_FollowTargetTrans = target;
  FollowTargetOffset = focalOffset;
  // Init() returns early while this is set, so a new target would keep the old orbit.
  m_Inited = false;
  Init();
}

void LumoSceneObjectFollow::Init() {
  if (m_Inited) return;
  const glm::vec3 focalPoint = FocalPoint();
  m_ExpectedOffset = GetObject().Position() - focalPoint;
  if (const float distance = glm::length(m_ExpectedOffset); distance > 0) {
    m_ExpectedDistance = std::clamp(distance, followDistanceRange.From, followDistanceRange.To);
    // Brings the camera into range at once, without gliding: from 30 away with a range of 10 to
    // 20, the offset shrinks by 20/30.
    m_ExpectedOffset *= m_ExpectedDistance / distance;
    GetObject().SetPosition(focalPoint + m_ExpectedOffset);
  }
  m_FollowInitOffset = m_ExpectedOffset;
  m_CurrRotateAngle = glm::vec2(0);
  m_Inited = true;
}

void LumoSceneObjectFollow::Zoom(float delta) {
  // Who stands in the middle has no direction to go.
  if (delta == 0 || m_ExpectedDistance == 0) return;
  const float distance = std::clamp(m_ExpectedDistance - delta, followDistanceRange.From, followDistanceRange.To);
  // Offset and distance change together, since the offset's length must stay the expected
  // distance. From 15, a delta of 3 gives 12 and scales the offset by 0.8.
  m_ExpectedOffset *= distance / m_ExpectedDistance;
  m_ExpectedDistance = distance;
}

void LumoSceneObjectFollow::Rotate(const glm::vec2& angleDelta) {
  if (m_FollowInitOffset == glm::vec3(0)) return;
  glm::vec2& angle = m_CurrRotateAngle;
  angle += angleDelta;
  if (horizontalAngleRange) angle.x = std::clamp(angle.x, horizontalAngleRange->From, horizontalAngleRange->To);
  angle.y = std::clamp(angle.y, verticalAngleRange.From, verticalAngleRange.To);

  constexpr glm::vec3 up(0, 1, 0);
  // The summed angles turn the initial offset, not the present one, so rounding doesn't build up
  // and the limits count from where the orbit began.
  const glm::vec3 around = glm::angleAxis(glm::radians(angle.x), up) * m_FollowInitOffset;
  // The camera's right once it has arrived there.
  const glm::vec3 across = glm::cross(up, -around);
  // Straight above or below the target the cross product vanishes and can't be normalized, so the
  // camera's present right serves.
  const glm::vec3 right = glm::length(across) > 0.0001f ? glm::normalize(across) : GetObject().Right();
  const glm::vec3 over = glm::angleAxis(glm::radians(angle.y), right) * around;
  m_ExpectedOffset = glm::normalize(over) * m_ExpectedDistance;
}

void LumoSceneObjectFollow::ReturnInitPosition() {
  if (!m_FollowTargetTrans) return;
  m_ExpectedOffset = m_FollowInitOffset;
  m_ExpectedDistance = glm::length(m_FollowInitOffset);
  m_CurrRotateAngle = glm::vec2(0);
}

std::optional<glm::vec3> LumoSceneObjectFollow::FindObstruction(const glm::vec3& focalPoint) const {
  if (!obstructionLayerMask || m_ExpectedOffset == glm::vec3(0)) return std::nullopt;
  const auto hit =
      Engine::NearestHit({focalPoint, glm::normalize(m_ExpectedOffset)}, m_ExpectedDistance, *obstructionLayerMask);
  // The target's own surface is no wall.
  return hit && hit->object != m_FollowTargetTrans.Get() ? std::optional(hit->point) : std::nullopt;
}

void LumoSceneObjectFollow::OnLateUpdate() {
  if (!m_Inited || !m_FollowTargetTrans) return;
  const glm::vec3 focalPoint = FocalPoint();
  const auto wall = FindObstruction(focalPoint);
  glm::vec3 offset = wall ? *wall - focalPoint : m_ExpectedOffset;
  if (followDumpping) {
    const glm::vec3 current = GetObject().Position() - focalPoint;
    // Close enough already: the camera isn't moved or turned, and no event is raised.
    if (LumoMath::Approximately(current, offset, 0.0001f)) return;
    // At a damping of 4, a frame of 0.02 seconds covers 0.08 of the way. The cap keeps a long
    // frame from overshooting.
    const float share = std::min(*followDumpping * static_cast<float>(GetWorld().clock.Delta()), 1.0f);
    offset = wall ? glm::mix(current, offset, share) : Swing(current, offset, share);
  }
  GetObject().SetPosition(focalPoint + offset);
  // The offset points from the focal point to the camera, so the view goes against it; a zero
  // offset gives no direction, and the rotation stays.
  if (offset != glm::vec3(0)) GetObject().SetRotation(glm::quatLookAt(-glm::normalize(offset), glm::vec3(0, 1, 0)));
  OnMoveEvent.Raise(*this);
}

}  // namespace RezeZedi
