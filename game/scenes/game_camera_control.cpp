/*
 * Steers the follow component of the main camera, which is looked up on first use and then kept.
 * Turning and zooming go through that component. A move switches it off, tweens the camera's local
 * place and angles, and at the end puts its old state back and gives it a new point to circle.
 */
#include "game/scenes/game_camera_control.h"

#include "engine/tween/tweens.h"
#include "shell/toolkit/lumo_ray.h"
#include "shell/toolkit/main_camera.h"

namespace Game {

LUMO_CLASS(GameCameraControl);

using Engine::Ease;
using Engine::Tweens;
using RezeZedi::LumoSceneObjectFollow;

LumoSceneObjectFollow& GameCameraControl::Follow() {
  if (!m_CameraFollow) m_CameraFollow = RezeZedi::MainCamera()->Get<LumoSceneObjectFollow>();
  return *m_CameraFollow;
}

void GameCameraControl::RotateCamera(const glm::vec2& delta) {
  // With the factor at 0.2, a drag of (30, -10) turns by 6 sideways only, and (5, 20) by -4 up and
  // down. A tie counts as sideways.
  const bool isSideways = std::abs(delta.x) >= std::abs(delta.y);
  Follow().Rotate((isSideways ? glm::vec2(delta.x, 0) : glm::vec2(0, -delta.y)) * m_CameraRotateFactor);
}

void GameCameraControl::MoveCamera(const glm::vec3& position, const glm::vec3& angles, double seconds,
                                   std::function<void()> then) {
  auto& follow = Follow();
  auto& camera = follow.GetObject();
  Tweens::CancelAll(camera);
  // A move that takes the place of another finds it standing already.
  if (!wasFollowing) wasFollowing = follow.IsEnabled();
  follow.SetEnabled(false);
  Tweens::RotateLocal(camera, angles, seconds).Ease(Ease::OutCubic);
  Tweens::MoveLocal(camera, position, seconds).Ease(Ease::OutCubic).OnEnd([this, then] {
    // Emptied before `then` runs, so that a move begun there notes the state afresh.
    Follow().SetEnabled(*std::exchange(wasFollowing, std::nullopt));
    ResetFollowTarget();
    if (then) then();
  });
}

void GameCameraControl::ResetFollowTarget() {
  auto* target = Follow().FollowTargetTrans();
  if (!target) return;
  const auto& camera = Follow().GetObject();
  // Where the line of sight meets the plane at this object's z; the target gets it in its own
  // space.
  const auto point = RezeZedi::LumoRay::GetWorldPosByZ({camera.Position(), camera.Forward()}, GetObject().Position().z);
  Follow().InitFollowTarget(*target, target->ToLocal(point));
}

}  // namespace Game
