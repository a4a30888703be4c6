#include "game/gold/game_button_state_control.h"

#include "engine/base/format.h"
#include "engine/tween/tweens.h"
#include "game/gold/effects.h"
#include "game/gold/game_gold_play_control.h"
#include "shell/audio/lumo_audio.h"

LUMO_CLASS(GameButtonStateControl);

std::string GameButtonStateControl::PriceText() const { return Engine::Format("{0:N0}", m_StateData.price); }

void GameButtonStateControl::Work() {
  if (!Purchase()) return;
  counter = nullptr;
  goldBuySignal->Dispatch(*this);
  if (!counter) return AfterGoldMoveAnim();
  releaseGoldLockSignal->AddOnce(this, &GameButtonStateControl::AfterGoldMoveAnim);
  counter->PlayGoldAnim(*this);
}

bool GameButtonStateControl::Purchase() {
  // The price stays in sight until the coins have landed on it.
  if (m_LabelState != LabelState::Price) return false;
  if (m_StateModel) m_StateModel->PurchaseItem(m_StateData.itemId);
  return true;
}

void GameButtonStateControl::PlayGoldRelease() {
  if (!m_PriceLabel) return;
  Tweens::Scale(*m_PriceLabel, 1.2f, 0.15).Ease(Ease::InCubic).OnEnd([this] {
    if (m_PriceLabel) Tweens::Scale(*m_PriceLabel, 1, 0.15);
  });
}

void GameButtonStateControl::AfterGoldMoveAnim() {
  UpdateState();
  // Whoever is out of sight by now has nothing to do with it any more.
  if (!GetObject().IsActiveInScene()) return;
  Game::PlayEffect("particle_getfree", GetObject());
  RezeZedi::LumoAudio::PlaySound(Game::LumoAudioID::Button_Click_07);
  // It may be set anew while it runs.
  const auto release = OnReleased;
  if (release) release();
}
