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

bool MakeupNewControl::Mirror(bool value) {
  auto* paint = dynamic_cast<RezeZedi::LumoMakeupControlPaint*>(CurrControlExecutor());
  return paint && paint->PaintKit().CurrentPattern && paint->PaintKit().CurrentPattern->SetMirrored(value);
}

void MakeupNewControl::Complete() {
  auto* executor = CurrControlExecutor();
  if (!executor) return;
  // The stroke that may have led here ends with it.
  executor->OnPaintEnd();
  executor->PaintDirectly();
  PlayPaintEndEffect();
}

void MakeupNewControl::ClearAll() {
  for (auto& [layer, executor] : ControlExecutorDic()) {
    auto* paint = dynamic_cast<RezeZedi::LumoMakeupControlPaint*>(executor.get());
    if (!paint) {
      executor->Clear();
      continue;
    }
    for (int canvas : {0, 1}) {
      paint->PaintKit().SetCurrentCanvasLayer(canvas);
      paint->Clear();
    }
    if (paint == CurrControlExecutor() && currCategory)
      paint->PaintKit().SetCurrentCanvasLayer(currCategory->PaintData.paintLayerId);
  }
  MakeupRoleData::Instance() = before;
  m_EffectControl->SetPlaces(RezeZedi::LumoMakeupCategory::None);
  PlayFaceEffect();
}

void MakeupNewControl::OnClear(RezeZedi::LumoMakeupCategory category) {
  LumoMakeupControl::OnClear(category);
  MakeupRoleData::Instance().SetData(category, before.GetTextureIndex(category));
}

void MakeupNewControl::PlayFaceEffect() {
  LumoAudio::PlaySound(LumoAudioID::Open_Coins);
  m_EffectControl->Play();
}

void MakeupNewControl::PlayPaintEffect() {
  // Until the brush rests or leaves her.
  soundManager->PlayTimedSound({GameAudioData::DIY_Paint_Brush}, Quarvel::SoundLayer::Main, 0.2f);
}

void MakeupNewControl::PlayPaintEndEffect() {
  PlayFaceEffect();
  if (currItem) {
    m_MakeupHistory.emplace(currItem->Category, currItem->index);
    MakeupRoleData::Instance().SetData(currItem->Category, currItem->index);
  }
  OnPainted.Raise();
}

}  // namespace Game
