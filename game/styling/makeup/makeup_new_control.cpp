#include "game/styling/makeup/makeup_new_control.h"

#include "shell/audio/lumo_audio.h"

namespace Game {

LUMO_CLASS(MakeupNewControl);

using RezeZedi::LumoAudio;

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
}

void MakeupNewControl::PlayFaceEffect() { LumoAudio::PlaySound(LumoAudioID::Open_Coins); }

void MakeupNewControl::PlayPaintEndEffect() {
  LumoAudio::PlaySound(LumoAudioID::Open_Coins);
  if (currItem) m_MakeupHistory.emplace(currItem->Category, currItem->index);
  OnPainted.Raise();
}

}  // namespace Game
