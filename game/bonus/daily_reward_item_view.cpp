/*
 * Takes one box from closed to open: it waits for a tap, opens its lid and lets the prize rise. A
 * box that was won (OpenGift) and one that is merely shown (ShowGift) both go through Fill,
 * OpenLid and LetOut; only the first plays sounds of its own, grows and shines. What a tap means
 * is left to OnButtonClick, since the box neither books a prize nor opens by itself.
 */
#include "game/bonus/daily_reward_item_view.h"

#include "engine/base/format.h"
#include "engine/tween/tweens.h"
#include "game/gold/effects.h"
#include "game/roles/catalogue/lumo_dress_holders.h"
#include "shell/audio/lumo_audio.h"

LUMO_CLASS(DailyRewardItemView);

using Game::DailyRewardItemData;
using Game::DailyRewardType;
using Game::LumoAudioID;
using RezeZedi::LumoAudio;

namespace {

/// When the lid flies off, in the opening clip; and how long the prize takes to rise.
constexpr double lidTime = 0.44, riseTime = 0.35;
constexpr float dressSize = 128;

}  // namespace

void DailyRewardItemView::SetButtonEnable(bool enable) {
  isEnabled = enable;
  if (isOpen) return;
  const glm::vec3 light(enable ? 1 : 0.5f);
  // What is still in it keeps its colours.
  for (auto* image : GetObject().GetAllInChildren<Engine::Image>())
    image->colour = glm::vec4(light, image->colour.a);
}

void DailyRewardItemView::OnPointerDown(Engine::PointerEvent&) {
  if (CanBeTapped()) Tweens::Scale(GetObject(), 1.1f, 0.1);
}
void DailyRewardItemView::OnPointerUp(Engine::PointerEvent&) {
  // Doesn't ask CanBeTapped: a box switched off under the finger must still shrink back, while an
  // open one keeps the size that OpenGift gives it.
  if (!isOpen) Tweens::Scale(GetObject(), 1, 0.18).Ease(Ease::OutBack);
}
void DailyRewardItemView::OnPointerClick(Engine::PointerEvent&) {
  if (CanBeTapped() && OnButtonClick) OnButtonClick();
}

double DailyRewardItemView::ShowGiftAnim() {
  if (!CanBeTapped()) return 0;
  auto& box = giftBoxPanel->GetObject();
  const float rest = box.LocalPosition().y;
  Tweens::MoveLocal(box, Axis::Y, rest + 10, 0.2).Ease(Ease::OutSine).PingPong(2);
  return 0.2;
}

Routine DailyRewardItemView::OpenGift(int coins) {
  // Set before the first wait, so that a second tap finds the box open and the pop-up no longer
  // counts it as closed.
  isOpen = true;
  Fill({.type = DailyRewardType::Gold, .CoinNum = coins});
  LumoAudio::PlaySound(LumoAudioID::Box_Open);
  co_yield OpenLid();
  LumoAudio::PlaySound(LumoAudioID::Open_Coins);
  co_yield LetOut();
  // In front of the others.
  auto& box = GetObject();
  box.SetSiblingIndex(box.Parent()->ChildCount());
  Tweens::Scale(box, 1.2f, 0.35).Ease(Ease::OutBack);
  awardEffect->SetActive(true);
  Game::PlayEffect("particle_gold_gifteffect", Prize());
}

// By value, since the caller hands over a temporary that a waiting routine would outlive.
Routine DailyRewardItemView::ShowGift(DailyRewardItemData reward) {
  isOpen = true;
  Fill(reward);
  co_yield OpenLid();
  co_yield LetOut();
}

void DailyRewardItemView::Fill(const DailyRewardItemData& reward) {
  const bool isGold = reward.type == DailyRewardType::Gold;
  coinNumText->GetObject().Parent()->SetActive(isGold);
  coinNumText->words = Engine::Format("{0:N0}", reward.CoinNum);
  // Past this line itemData must point to a piece of clothing.
  if (isGold) return;
  reward.itemData->LoadIconImage(*awardItemIcon);
  awardItemIcon->GetRect().SetSize(glm::vec2(dressSize));
}

Routine DailyRewardItemView::OpenLid() {
  giftBoxPanel->Play();
  co_yield Engine::Seconds(lidTime);
}

Routine DailyRewardItemView::LetOut() {
  Game::PlayEffect("particle_small_gifteffect", GetObject());
  auto& prize = Prize();
  // Where the prize lies now is where it ends: it starts 60 below and rises back.
  const float top = prize.LocalPosition().y;
  prize.SetActive(true);
  Tweens::MoveLocal(prize, Axis::Y, top, riseTime).From(top - 60).Ease(Ease::OutBack);
  Tweens::Scale(prize, 1, riseTime).From(glm::vec3(0)).Ease(Ease::OutBack);
  co_yield Engine::Seconds(riseTime);
}
