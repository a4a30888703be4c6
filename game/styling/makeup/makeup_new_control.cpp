#include "game/styling/makeup/makeup_new_control.h"

#include <algorithm>

#include "game/data/game_audio_data.h"
#include "game/roles/dress/lumo_role_body.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "shell/audio/lumo_audio.h"

namespace Game {

LUMO_CLASS(MakeupNewControl);

using RezeZedi::LumoAudio;
using RezeZedi::LumoMakeupWorn;

namespace {
bool IsMadeUp(const std::shared_ptr<const LumoMakeupWorn>& picture) { return *picture != LumoMakeupWorn(); }
}  // namespace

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

void MakeupNewControl::TakeOff() {
  const auto clean = std::make_shared<const LumoMakeupWorn>();
  Look earlier{{}, before};
  for (auto& [layer, executor] : ControlExecutorDic()) {
    std::vector<RezeZedi::LumoMakeupControlExecutorBase::LayerItem> kinds;
    for (auto& kind : MakeupData->GetCategoryList())
      if (kind.PaintLayer == layer)
        kinds.emplace_back(kind.PaintData.paintLayerId, &MakeupData->GetItemList(kind.Category)->front());
    earlier.pictures.push_back(std::make_shared<const LumoMakeupWorn>(executor->TakeOff(kinds)));
    now.pictures.push_back(clean);
  }
  if (std::ranges::any_of(earlier.pictures, IsMadeUp)) takes = {std::move(earlier)};
  untouched = takes.size();
}

void MakeupNewControl::ClearAll() {
  Keep();
  for (auto& [layer, executor] : ControlExecutorDic()) executor->ClearAll();
  MakeupRoleData::Instance() = before;
  PlayWholeFaceEffect();
}

void MakeupNewControl::Keep() {
  Look next{{}, MakeupRoleData::Instance()};
  for (auto& [layer, executor] : ControlExecutorDic()) {
    const auto& last = now.pictures[next.pictures.size()];
    auto worn = executor->Worn();
    next.pictures.push_back(worn == *last ? last : std::make_shared<const LumoMakeupWorn>(std::move(worn)));
  }
  if (next.pictures == now.pictures) return;
  constexpr size_t most = 20;
  if (takes.size() == most) {
    takes.erase(takes.begin());
    untouched.reset();
  }
  takes.push_back(std::exchange(now, std::move(next)));
}

void MakeupNewControl::TakeBack() {
  Keep();
  if (takes.empty()) return;
  const auto undone = std::exchange(now, std::move(takes.back()));
  takes.pop_back();
  if (takes.size() < untouched) untouched.reset();
  size_t i = 0;
  for (auto& [layer, executor] : ControlExecutorDic()) {
    if (now.pictures[i] != undone.pictures[i]) executor->Wear(*now.pictures[i]);
    ++i;
  }
  MakeupRoleData::Instance() = now.chosen;
  PlayWholeFaceEffect();
}

bool MakeupNewControl::HasMakeup() const {
  return std::ranges::any_of(now.pictures, IsMadeUp);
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
  if (currItem) {
    m_MakeupHistory.emplace(currItem->Category, currItem->index);
    MakeupRoleData::Instance().SetData(currItem->Category, currItem->index);
  }
  OnPainted.Raise();
}

}  // namespace Game
