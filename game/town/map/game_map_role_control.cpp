/*
 * Places the role on the map, runs her animations there and moves the camera between the normal
 * view and close ones. Init comes first, since it sets the role that the others use, and CleanRole
 * undoes its scene, listener, controller and layer. The close views share one dark mask, which is
 * faded in and out together with the camera.
 */
#include "game/town/map/game_map_role_control.h"

#include "engine/tween/tweens.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/scenes/game_camera_control.h"
#include "game/town/map/role_scene_animation_data.h"

namespace Game {

LUMO_CLASS(GameMapRoleControl);

void GameMapRoleControl::Init(RezeZedi::LumoRoleEntity& value) {
  role = value;
  auto& lumo = role->GetObject();
  lumo.SetParent(&GetObject(), Engine::Keep::Nothing);
  lumo.SetLayerOfAll(GetObject().layer);
  lumo.SetActive(true);

  auto& moves = role->Animation();
  moves.BeginScene(
      "map_animtor",
      std::make_shared<AnimatorState::RoleSceneAnimationData>(
          std::vector<LMAnimationData>{{"standby"}, {"standby02"}},
          std::vector<LMAnimationData>{{"standby_pose01"}, {"standby_pose02"}, {"standby_pose03"}, {"standby_pose04"}},
          RezeZedi::LumoRange<int>{1, 2}));
  // Added before SwitchAnimation, so that the first animation it starts can reach the ruler as
  // well.
  moves.m_OnPlayAnimation.AddListener(this, &GameMapRoleControl::OnPlayStartAnimation);
  // Her portrait is taken before her first movement has faded in: here she stands upright, with open eyes.
  if (auto* animator = moves.Animator(); animator && animator->Play("standby", 0.41f)) animator->Advance(0);
  moves.SwitchAnimation();
}

void GameMapRoleControl::Arrive() {
  auto& moves = role->Animation();
  // Replaces the map's controller, so call it after Init. The first clip leads into one that
  // loops.
  moves.SetAnimatorController("intro_map_animator");
  moves.PlayList({{"intro_003"}, {.AnimName = "intro_003_loop", .mWrapMode = Engine::WrapMode::Loop}});
}

void GameMapRoleControl::StandStill() {
  if (role) role->Animation().Play("standby_motionless");
}

void GameMapRoleControl::CleanRole() {
  if (!role) return;
  auto& moves = role->Animation();
  moves.EndScene();
  // Otherwise her animations in another scene would still call this object.
  moves.m_OnPlayAnimation.RemoveListeners(this);
  moves.CleanAnimatorController();
  role->GetObject().SetLayerOfAll(0);
}

void GameMapRoleControl::MoveRole(const glm::vec3& position, double seconds) {
  // An earlier move or turn would otherwise go on and compete with the new one.
  Tweens::CancelAll(GetObject());
  Tweens::RotateLocal(GetObject(), glm::vec3(0), seconds);
  Tweens::MoveLocal(GetObject(), position, seconds);
}

void GameMapRoleControl::ShowInFrontCamera(const glm::vec3& cameraPosition, double seconds) {
  // One that still fades out would hide it at its end.
  Tweens::CancelAll(m_BgMask->GetObject());
  m_BgMask->GetObject().SetActive(true);
  // Stops at 0.75, so the town stays faintly visible behind her.
  Tweens::Alpha(*m_BgMask, 0.75f, seconds);
  Get<GameCameraControl>()->MoveCamera(cameraPosition, {0, 180, 0}, seconds);
}

void GameMapRoleControl::ResumeRoleInMainCamera(double seconds) {
  // The mask is switched off only once it is clear, so the fade can be seen. ShowInFrontCamera
  // cancels this tween, and with it the switching off.
  Tweens::Alpha(*m_BgMask, 0, seconds).OnEnd([this] { m_BgMask->GetObject().SetActive(false); });
  Get<GameCameraControl>()->MoveCameraToNormalPos(seconds);
}

void GameMapRoleControl::OnPlayStartAnimation(const LMAnimationData& step) {
  if (!rulerAnim) return;
  rulerAnim->Stop();
  // The ruler belongs to this one pose; with any other animation it is stopped and hidden.
  const bool measures = step.AnimName == "standby_pose02";
  rulerAnim->GetObject().SetActive(measures);
  if (measures) rulerAnim->Play();
}

}  // namespace Game
