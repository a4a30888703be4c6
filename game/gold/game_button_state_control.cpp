/*
 * Takes a tap on a price through to the released badge. Work may first ask a tester; PayGold then
 * buys the item and sends the buy signal, on which a gold counter in sight puts itself into
 * counter. With a counter, AfterGoldMoveAnim waits for the release signal at the end of the
 * flight; without one it runs at once. The purchase is made before the first coin flies.
 */
#include "game/gold/game_button_state_control.h"

#include "engine/base/format.h"
#include "engine/tween/tweens.h"
#include "game/gold/effects.h"
#include "game/gold/game_debug_skip_rv_popup.h"
#include "game/gold/game_gold_play_control.h"
#include "shell/audio/lumo_audio.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/economy/i_lumo_lock_state_model.h"
#include "shell/toolkit/lumo_debug_settings_data.h"

LUMO_CLASS(GameButtonStateControl);

std::string GameButtonStateControl::PriceText() const { return Engine::Format("{0:N0}", m_StateData.price); }

void GameButtonStateControl::Work() {
  if (!ShowSkipRVPopup()) PayGold();
}

bool GameButtonStateControl::ShowSkipRVPopup() {
  if (IsPurchased() || !RezeZedi::LumoDebugSettingsData::Instance().isSkipRVPopupEnabled) return false;
  // A tap while the popup is still open counts as handled, so that nothing is paid behind it.
  if (skipPopup) return true;
  auto* popup = RezeZedi::LumoMainController::ShowPopup<Game::GameDebugSkipRVPopup>("DebugSkipRVPopup");
  if (!popup) return false;
  // The badge may be gone by the time a button is pressed, so the Ref is checked first.
  popup->onButtonClicked = [self = Ref(this)](bool skips) {
    if (!self) return;
    if (!skips) self->PayGold();
    else if (self->Purchase()) self->AfterGoldMoveAnim();
  };
  skipPopup = popup;
  return true;
}

void GameButtonStateControl::PayGold() {
  if (!Purchase()) return;
  // Cleared before the dispatch that fills it; one left from an earlier purchase would pass for a
  // counter in sight.
  counter = nullptr;
  goldBuySignal->Dispatch(*this);
  if (!counter) return AfterGoldMoveAnim();
  // Listens before the flight starts, so that its end can't be missed.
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
