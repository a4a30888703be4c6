/*
 * Adds to the base control's painting a history of what was put on and a snapshot of the role's
 * make-up data. Init takes the snapshot. Strokes and Put both go through Remember, which writes
 * the current item into the history and the shared MakeupRoleData, then raises OnPainted. Clearing
 * writes the snapshot's values back.
 */
#include "game/styling/makeup/makeup_new_control.h"

#include "game/data/game_audio_data.h"
#include "game/roles/dress/lumo_role_body.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "shell/audio/lumo_audio.h"

namespace Game {

LUMO_CLASS(MakeupNewControl);

using RezeZedi::LumoAudio;

void MakeupNewControl::Init(const RezeZedi::LumoRoleBody& body) {
  LumoMakeupControl::Init(body);
  before = MakeupRoleData::Instance();
}

void MakeupNewControl::Put(const RezeZedi::LumoMakeupItemData& item) {
  SetItemData(&item);
  CurrControlExecutor()->PaintDirectly();
  Remember();
  PlayPaintEndEffect();
  m_EffectControl->Play(item.Category);
}

void MakeupNewControl::ClearAll() {
  isUntouched = false;
  for (auto& [layer, executor] : ControlExecutorDic()) executor->ClearAll();
  // The history is not emptied here, so IsRoleMakeuped stays true after the wiping.
  MakeupRoleData::Instance() = before;
}

void MakeupNewControl::OnClear(RezeZedi::LumoMakeupCategory category) {
  isUntouched = false;
  LumoMakeupControl::OnClear(category);
  MakeupRoleData::Instance().SetData(category, before.GetTextureIndex(category));
  m_EffectControl->Play(category);
}

void MakeupNewControl::PlayFaceEffect() { LumoAudio::PlaySound(LumoAudioID::Open_Coins); }

void MakeupNewControl::PlayPaintEffect() {
  // She may leave while the brush is still on her.
  Remember();
  // Until the brush rests or leaves her.
  soundManager->PlayTimedSound({GameAudioData::DIY_Paint_Brush}, Quarvel::SoundLayer::Main, 0.2f);
}

void MakeupNewControl::PlayPaintEndEffect() { LumoAudio::PlaySound(LumoAudioID::Open_Coins); }

void MakeupNewControl::Remember() {
  isUntouched = false;
  if (currItem) {
    // A set, so the same item painted twice, or remembered again during one stroke, counts once in
    // HistoryCount.
    m_MakeupHistory.emplace(currItem->Category, currItem->index);
    MakeupRoleData::Instance().SetData(currItem->Category, currItem->index);
  }
  OnPainted.Raise();
}

}  // namespace Game
