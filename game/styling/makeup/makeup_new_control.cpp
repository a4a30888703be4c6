#include "game/styling/makeup/makeup_new_control.h"

#include <algorithm>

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
  auto& worn = MakeupRoleData::Instance();
  wiped = {[&worn, kept = worn] { worn = kept; }};
  for (auto& [layer, executor] : ControlExecutorDic()) {
    wiped.push_back(executor->Remember());
    executor->ClearAll();
  }
  worn = before;
  PlayWholeFaceEffect();
}

void MakeupNewControl::TakeBack() {
  for (auto& putBack : std::exchange(wiped, {})) putBack();
  PlayWholeFaceEffect();
}

bool MakeupNewControl::HasMakeup() const {
  return std::ranges::any_of(ControlExecutorDic(), [](auto& one) { return one.second->IsWorn(); });
}

void MakeupNewControl::PlayWholeFaceEffect() {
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
  wiped.clear();
  if (currItem) {
    m_MakeupHistory.emplace(currItem->Category, currItem->index);
    MakeupRoleData::Instance().SetData(currItem->Category, currItem->index);
  }
  OnPainted.Raise();
}

}  // namespace Game
