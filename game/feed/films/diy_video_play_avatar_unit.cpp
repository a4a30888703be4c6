/*
 * Dresses a temporary heroine as the film remembers her and plays its avatar clips one after
 * another. NextAnim and NextCameraPoint only look at the clip that is due, while PlayNext moves on
 * to the following one. So the camera point has to be asked for before PlayNext, or it belongs to
 * the clip after.
 */
#include "game/feed/films/diy_video_play_avatar_unit.h"

#include <algorithm>

#include "game/data/game_global_data.h"
#include "shell/toolkit/lm_character_animation.h"

namespace Game::DIY::Video {

LUMO_CLASS(DIYVideoPlayAvatarUnit);

void DIYVideoPlayAvatarUnit::Init(std::shared_ptr<const DIYVideoContentData> value) {
  content = std::move(value);
  _role = RoleControl->CreateTempRole(GameGlobalData::heroineRoleId, "video", &GetObject());
  if (!_role) return;
  _role->Dress()->AddDressItem(content->RoleDressInfos);
  shapingRoleData->SetRoleData(*_role, content->RoleInfo);
  _role->GetObject().SetLayerOfAll(GetObject().layer);
  _role->Animation().SetAnimatorController("video_avatar");
  _role->Animation().m_AutoSwitchEanble = false;
}

const DIYVideoAvatarAnimData* DIYVideoPlayAvatarUnit::NextAnim() const {
  const auto& clips = content->AvatarDatas;
  return next < clips.size() ? _avatarConfigData->GetAvatarAnimData(clips[next].AnimClipName) : nullptr;
}

Engine::Object* DIYVideoPlayAvatarUnit::NextCameraPoint() const {
  const auto* anim = NextAnim();
  const auto isMeant = [&](auto& one) { return anim && one->name == anim->CameraPointId; };
  const auto point = std::ranges::find_if(_cameraPoints, isMeant);
  return point == _cameraPoints.end() ? nullptr : point->Get();
}

float DIYVideoPlayAvatarUnit::PlayNext() {
  const auto* anim = NextAnim();
  // Counts even when the clip is unknown or there is no role, so that later clips still match
  // their places in the film.
  const size_t now = next++;
  if (!anim || !_role) return 0;
  _role->GetObject().SetActive(true);
  const LMAnimationData clip{.AnimName = content->AvatarDatas[now].AnimClipName, .AssetsPath = anim->AssetPath};
  auto& moves = _role->Animation();
  moves.m_CrossEnable = false;
  // She goes on to standby after the clip, but the length given back is the clip's alone.
  moves.PlayList({clip, {.AnimName = "standby"}});
  moves.m_CrossEnable = true;
  return moves.GetAnimatinClipLength(clip);
}

void DIYVideoPlayAvatarUnit::Hide() {
  if (_role) _role->GetObject().SetActive(false);
}

}  // namespace Game::DIY::Video
