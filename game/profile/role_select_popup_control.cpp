/*
 * Puts one character per button on a stage that a camera films into a texture, and gives the
 * heroine the looks of the one that is tapped. The buttons work at once, while the characters
 * arrive one a frame, so a choice can come before its character is there. A choice changes the
 * data and the marks first, then a routine plays a pose and closes the popup. While that routine
 * runs, neither another choice nor the close button has an effect.
 */
#include "game/profile/role_select_popup_control.h"

#include "engine/classes/enum_names.h"
#include "engine/draw/screen.h"
#include "engine/ui/canvas.h"
#include "game/data/game_global_data.h"
#include "game/profile/character_avatar_view.h"
#include "game/scenes/game_avatar_camera.h"
#include "game/social/gld_leaderboard_unit.h"
#include "shell/audio/lumo_audio.h"
#include "shell/toolkit/lm_character_animation.h"

LUMO_CLASS(RoleSelectPopupControl);

using Game::GameRoleID;
using Game::GameUpdateAvatarImageSignal;

void RoleSelectPopupControl::Init() {
  // As sharp as the screen.
  const float scale = static_cast<float>(Engine::Screen::Size().y) / Engine::Canvas::ScreenHeight;
  const glm::ivec2 size(m_RoleRawImage->GetRect().Size() * scale);
  m_RoleCamera->target = std::make_shared<Engine::RenderTarget>(size.x, size.y, Engine::PixelFormat::Rgba32, 4);
  m_RoleRawImage->texture = m_RoleCamera->target;
  for (size_t i = 0; i < items.size(); ++i) {
    const auto who = static_cast<GameRoleID>(i);
    buttons.On(items[i]->ButtonKey(), [this, who] { Choose(who); });
  }
  Mark();
  LetHeroineMove(false);
  StartRoutine(InitCharacter());
}

// When the heroine lacks the still clip, nothing is touched in either direction, so her automatic
// switching stays as it was.
void RoleSelectPopupControl::LetHeroineMove(bool moves) {
  constexpr const char* still = "standby_motionless";
  auto* heroine = roleControl->CurRole.Get();
  if (!heroine || !heroine->Animation().GetAnimationClip(still)) return;
  auto& animation = heroine->Animation();
  animation.m_AutoSwitchEanble = moves;
  animation.Play(moves ? "standby" : still);
}

Routine RoleSelectPopupControl::InitCharacter() {
  // One a frame, so that the card moves in smoothly.
  for (size_t i = 0; i < items.size(); ++i) {
    CreateRole(static_cast<GameRoleID>(i), *items[i]);
    co_yield Engine::NextFrame();
  }
}

void RoleSelectPopupControl::CreateRole(GameRoleID who, Game::RoleSelectItem& item) {
  auto* role =
      roleControl->CreateTempRole(Game::GameGlobalData::heroineRoleId, Engine::NameOf(who), m_RoleParent.Get());
  if (!role) return;
  constexpr float between = 0.995f;
  // Spreads four characters evenly around the middle: 0 stands at 1.4925, 1 at 0.4975, 2 at
  // -0.4975 and 3 at -1.4925.
  role->GetObject().SetLocalPosition({between * (1.5f - static_cast<float>(who)), 0, 0});
  ShapingRoleData::DistributeDress(*role, who);
  shapingRoleData->SetRoleData(*role, roleStateModel->roleBasicInfos(who));
  // Deep, as the camera looks along the ground.
  if (auto* shadow = role->Shadow()) shadow->SetShadowSize({0.55f, 1.4f, 1});
  role->Animation().SetAnimatorController("dress_player_animator");
  // Each begins somewhere else: they don't blink as one.
  const float begin = static_cast<float>(who) * 0.3f;
  role->Animation().Play(LMAnimationData{.AnimName = "standby_roleselect", .normalizedTime = begin});
  // Set last: until then a press on the item scales nobody, and SelectRole skips the pose.
  item.linkedRole = role;
}

void RoleSelectPopupControl::Mark() {
  for (size_t i = 0; i < items.size(); ++i)
    items[i]->SetSelected(static_cast<GameRoleID>(i) == roleStateModel->curGameRoleId());
}

void RoleSelectPopupControl::Choose(GameRoleID who) {
  auto* heroine = roleControl->CurRole.Get();
  if (!heroine || selecting.IsRunning() || who == roleStateModel->curGameRoleId()) return;
  shapingRoleData->ChooseRole(*heroine, who);
  // Only the map takes pictures of her.
  auto& context = *ChooseContext();
  if (context.Has<GameUpdateAvatarImageSignal>()) context.Get<GameUpdateAvatarImageSignal>()->Dispatch();
  else Game::CharacterAvatarView::Forget();
  // Her films are by her, whatever her name was.
  gldControl->LeaderboardUnit().SetMainRoleNickName(roleStateModel->curRoleInfos().name);
  Mark();
  // The handle is kept because Choose and CloseBtnClick ask it whether a change is still under
  // way.
  selecting = StartRoutine(SelectRole(who));
}

Routine RoleSelectPopupControl::SelectRole(GameRoleID who) {
  RezeZedi::LumoAudio::PlaySound("voice/player@du_top");
  if (auto& role = items[static_cast<size_t>(who)]->linkedRole) role->Animation().Play("colorful_pose01");
  co_yield Engine::Seconds(1);
  // The base's version is called directly, as the override here refuses while `selecting` runs,
  // and this routine is still running at this point.
  DIYPopupBase::CloseBtnClick();
}

void RoleSelectPopupControl::CloseBtnClick() {
  if (!selecting.IsRunning()) DIYPopupBase::CloseBtnClick();
}
