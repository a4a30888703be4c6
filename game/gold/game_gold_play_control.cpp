#include "game/gold/game_gold_play_control.h"

#include "engine/base/format.h"
#include "engine/draw/flat/particle_system.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "game/gold/effects.h"
#include "game/gold/game_button_state_control.h"
#include "shell/audio/lumo_audio.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/load/lumo_load.h"

namespace Game {

LUMO_CLASS(GameGoldPlayControl);

using RezeZedi::LumoAudio;
using RezeZedi::LumoMainController;

void GameGoldPlayControl::AddListeners() {
  GameView::AddListeners();
  goldBuySignal->AddListener(this, &GameGoldPlayControl::readyToMoveGold);
  mGoldUpdateSignal->AddListener(this, &GameGoldPlayControl::GetGoldUpdate);
}

void GameGoldPlayControl::RemoveListeners() {
  goldBuySignal->RemoveListener(this, &GameGoldPlayControl::readyToMoveGold);
  mGoldUpdateSignal->RemoveListener(this, &GameGoldPlayControl::GetGoldUpdate);
  GameView::RemoveListeners();
}

void GameGoldPlayControl::OnStart() {
  GameView::OnStart();
  if (!m_PlusIcon) m_PlusIcon = m_Icon->Parent()->Find("plus");
  InitCount();
}

void GameGoldPlayControl::OnEnable() {
  if (std::exchange(CanUpdate, false)) InitCount();
}

void GameGoldPlayControl::OnDisable() {
  CanUpdate = true;
  isPlayingArrive = false;
  if (m_Count) {
    Tweens::CancelAll(m_Count->GetObject());
    m_Count->GetObject().SetLocalScale(glm::vec3(1));
  }
  // The coins that would have given the touches back are gone.
  LumoMainController::SetTouchEnable(*this, true);
}

void GameGoldPlayControl::InitCount() {
  totalPrice = gldControl->LeaderboardUnit().mainRoleRankData().Likes;
  UpdatePriceText();
}

void GameGoldPlayControl::UpdatePriceText() {
  m_Count->words = Engine::Format("{0:N0}", totalPrice);
  if (m_PlusIcon) m_PlusIcon->SetActive(true);
}

void GameGoldPlayControl::GetGoldUpdate(int amount, bool fix) {
  if (goldAnimRoutine) StopCounting();
  if (fix) return InitCount();
  if (!GetObject().IsActiveInScene()) {
    totalPrice += amount;
    return UpdatePriceText();
  }
  goldAnimRoutine = StartRoutine(TextUpdate(totalPrice + amount));
  PlayGoldArrive();
}

void GameGoldPlayControl::StopCounting() {
  goldAnimRoutine.Stop();
  totalPrice = targetPrice;
  Tweens::CancelAll(m_Count->GetObject());
  Tweens::Scale(m_Count->GetObject(), 1, 0.2);
}

Routine GameGoldPlayControl::TextUpdate(int target) {
  targetPrice = target;
  auto& number = m_Count->GetObject();
  Tweens::Scale(number, 1.2f, 0.2);
  Tweens::Value(*m_Count, static_cast<float>(totalPrice), static_cast<float>(target), 0.7, [this](float value) {
    totalPrice = static_cast<int>(value);
    UpdatePriceText();
  }).OnEnd([this] {
    totalPrice = targetPrice;
    UpdatePriceText();
  });
  co_yield Engine::Seconds(0.5);
  Tweens::Scale(number, 1, 0.2);
  co_yield Engine::Seconds(0.2);
}

void GameGoldPlayControl::PlayGoldArrive() {
  if (std::exchange(isPlayingArrive, true)) return;
  Tweens::CancelAll(*m_Icon);
  m_Icon->SetLocalScale(glm::vec3(1));
  Tweens::Scale(*m_Icon, 1.3f, 0.15).PingPong(2).OnEnd([this] { isPlayingArrive = false; });
  if (auto* sparks = m_Icon->GetInChildren<Engine::ParticleSystem>(); sparks && !sparks->IsPlaying()) sparks->Play();
}

void GameGoldPlayControl::readyToMoveGold(GameButtonStateControl& badge) { StartRoutine(PlayGoldAnim(badge)); }

Routine GameGoldPlayControl::PlayGoldAnim(Ref<GameButtonStateControl> badge) {
  LumoMainController::SetTouchEnable(*this, false);
  if (goldAnimRoutine) StopCounting();
  goldAnimRoutine = StartRoutine(TextUpdate(totalPrice - badge->GetPrice()));
  for (int coin = 0; coin < 2; ++coin) {
    StartRoutine(PlayGoldCostAnim(badge));
    co_yield Engine::Seconds(0.15);
  }
  co_yield PlayGoldCostAnim(badge);
  LumoMainController::SetTouchEnable(*this, true);
  m_GoldReleaseSignal->Dispatch();
}

Routine GameGoldPlayControl::PlayGoldCostAnim(Ref<GameButtonStateControl> badge) {
  auto* target = badge ? badge->GetGoldTrans() : nullptr;
  auto* coin = target ? RezeZedi::LumoLoad::Instantiate("Gold_Template", &GetObject()) : nullptr;
  if (!coin) co_return;
  coin->SetPosition(m_Icon->Position());
  coin->SetLocalScale(glm::vec3(0.8f));
  LumoAudio::PlaySound(LumoAudioID::Coins_Drop);
  FlyInArc(*coin, *target, moveTime).Ease(Ease::InOutSine);
  Tweens::Scale(*coin, 0.4f, moveTime).Ease(Ease::InOutSine).OnEnd([badge] {
    if (badge) badge->PlayGoldRelease();
  });
  co_yield Engine::Seconds(moveTime);
  GetWorld().Destroy(*coin);
}

}  // namespace Game
