/*
 * Shows gold as a number that runs towards a target, and sends coins to a badge that was bought.
 * Gains and purchases go through CountTo, which sets targetPrice at once while totalPrice follows
 * with the tween. A purchase takes two steps: readyToMoveGold counts down and offers this counter,
 * then the badge calls PlayGoldAnim on the one it kept. EndFlight ends the flight, whether the
 * routine or OnDisable calls it, and its signal lets the badge finish.
 */
#include "game/gold/game_gold_play_control.h"

#include <algorithm>

#include "engine/base/format.h"
#include "engine/draw/flat/particle_system.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "game/gold/effects.h"
#include "game/gold/game_button_state_control.h"
#include "game/social/gld_leaderboard_unit.h"
#include "shell/audio/lumo_audio.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/load/lumo_load.h"
#include "shell/localization/language_signals.h"

namespace Game {

LUMO_CLASS(GameGoldPlayControl);

using RezeZedi::LumoAudio;
using RezeZedi::LumoMainController;

void GameGoldPlayControl::AddListeners() {
  GameView::AddListeners();
  goldBuySignal->AddListener(this, &GameGoldPlayControl::readyToMoveGold);
  mGoldUpdateSignal->AddListener(this, &GameGoldPlayControl::GetGoldUpdate);
  // Each language sets thousands apart in its own way.
  languageUpdate->AddListener(this, [this] { UpdatePriceText(totalPrice); });
}

void GameGoldPlayControl::OnEnable() {
  if (!m_PlusIcon) m_PlusIcon = m_Icon->Parent()->Find("plus");
  if (m_PlusIcon) m_PlusIcon->SetActive(true);
  // All begin anew together.
  mGoldUpdateSignal->Dispatch(0, true);
}

void GameGoldPlayControl::OnDisable() {
  // If the pulse were cut off with this still true, PlayGoldArrive would never start another.
  isPlayingArrive = false;
  // A flight cut short must still be ended, or touch would stay off and the badge would go on
  // waiting for its release.
  if (isPaying) EndFlight();
}

void GameGoldPlayControl::InitCount() {
  auto& number = m_Count->GetObject();
  // A count still running would write over the real number.
  Tweens::CancelAll(number);
  number.SetLocalScale(glm::vec3(1));
  targetPrice = gldControl->LeaderboardUnit().mainRoleRankData().Likes;
  UpdatePriceText(targetPrice);
}

void GameGoldPlayControl::UpdatePriceText(int amount) {
  totalPrice = amount;
  m_Count->words = Engine::Format("{0:N0}", amount);
}

void GameGoldPlayControl::GetGoldUpdate(int amount, bool fix) {
  if (fix) return InitCount();
  // Adds to the target, not to what is shown: if 20 more come while 100 is counting up to 150, it
  // ends at 170.
  CountTo(targetPrice + amount);
  if (IsLive()) PlayGoldArrive();
}

void GameGoldPlayControl::CountTo(int amount) {
  targetPrice = amount;
  if (!IsLive()) return UpdatePriceText(amount);
  auto& number = m_Count->GetObject();
  Tweens::CancelAll(number);
  Tweens::Scale(number, 1.2f, 0.2);
  Tweens::Scale(number, 1, 0.2).Delay(0.5);
  // Starts from the number in sight, so that a new count takes over without a jump. Floats can't
  // hold every large whole number, so the end writes the exact target.
  Tweens::Value(*m_Count, static_cast<float>(totalPrice), static_cast<float>(amount), 0.7, [this](float value) {
    UpdatePriceText(static_cast<int>(value));
  }).OnEnd([this] { UpdatePriceText(targetPrice); });
}

void GameGoldPlayControl::PlayGoldArrive() {
  // Stars that land during a pulse share it instead of starting it over.
  if (std::exchange(isPlayingArrive, true)) return;
  Tweens::CancelAll(*m_Icon);
  m_Icon->SetLocalScale(glm::vec3(1));
  Tweens::Scale(*m_Icon, 1.3f, 0.15).PingPong(2).OnEnd([this] { isPlayingArrive = false; });
  if (auto* sparks = m_Icon->GetInChildren<Engine::ParticleSystem>(); sparks && !sparks->IsPlaying()) sparks->Play();
}

void GameGoldPlayControl::readyToMoveGold(GameButtonStateControl& badge) {
  // Stops at zero: with 30 shown and a price of 50, it counts down to 0.
  CountTo(std::max(targetPrice - badge.GetPrice(), 0));
  if (IsLive()) badge.counter = this;
}

void GameGoldPlayControl::PlayGoldAnim(GameButtonStateControl& badge) {
  isPaying = true;
  LumoMainController::SetTouchEnable(*this, false);
  StartRoutine(FlyCoins(badge));
}

Routine GameGoldPlayControl::FlyCoins(Ref<GameButtonStateControl> badge) {
  for (int coin = 0; coin < 2; ++coin) {
    StartRoutine(PlayGoldCostAnim(badge));
    co_yield Engine::Seconds(0.15);
  }
  // The third coin leaves at 0.3 seconds and is the only one waited for. With a moveTime of 0.4 it
  // lands at 0.7, after the other two.
  co_yield PlayGoldCostAnim(badge);
  EndFlight();
}

void GameGoldPlayControl::EndFlight() {
  isPaying = false;
  LumoMainController::SetTouchEnable(*this, true);
  m_GoldReleaseSignal->Dispatch();
}

Routine GameGoldPlayControl::PlayGoldCostAnim(Ref<GameButtonStateControl> badge) {
  // Looked up for each coin, as the badge may vanish while earlier ones are in the air.
  auto* target = badge ? badge->GetGoldTrans() : nullptr;
  if (!target) co_return;
  // Over the sheets that lie between.
  auto* coin = RezeZedi::LumoLoad::Instantiate("Gold_Template", &Engine::Canvas::Of(GetObject())->GetObject());
  if (!coin) co_return;
  coin->SetPosition(m_Icon->Position());
  coin->SetLocalScale(glm::vec3(0.8f));
  LumoAudio::PlaySound(LumoAudioID::Coins_Drop);
  FlyInArc(*coin, *target, moveTime).Ease(Ease::InOutSine);
  Tweens::Scale(*coin, 0.4f, moveTime).Ease(Ease::InOutSine).OnEnd([badge] {
    if (badge) badge->PlayGoldRelease();
  });
  GetWorld().Destroy(*coin, moveTime);
  // Lasts as long as the flight, so that whoever waits for this routine goes on when the coin has
  // landed.
  co_yield Engine::Seconds(moveTime);
}

}  // namespace Game
