#include "game/bonus/daily_reward_item_view.h"

#include "engine/base/format.h"
#include "engine/content/resources.h"
#include "engine/tween/tweens.h"
#include "game/gold/effects.h"
#include "shell/audio/lumo_audio.h"

LUMO_CLASS(DailyRewardItemView);

using Game::DailyRewardItemData;
using Game::DailyRewardType;
using Game::LumoAudioID;
using RezeZedi::LumoAudio;

namespace {

constexpr int dailyCoins = 1500;
constexpr float dressSize = 150;
/// When the lid flies off, in the opening clip.
constexpr double lidTime = 0.44;

}  // namespace

void DailyRewardItemView::OnRegister() {
  GameView::OnRegister();
  auto& box = GetObject();
  giftBoxPanel = box.Find("gifticon")->Get<Engine::ClipPlayer>();
  awardEffect = box.Find("Awardeffect");
  awardItemIcon = box.Find("AwardIcon")->Get<Engine::Image>();
  coinNumText = box.Find("AwardIcon/coinNum")->Get<Engine::Text>();
  awardEffect->SetActive(false);
  awardItemIcon->GetObject().SetActive(false);
  DefaultSacle = box.LocalScale();
}

void DailyRewardItemView::AddListeners() {
  GameView::AddListeners();
  mControlRewardItem->AddListener(this, &DailyRewardItemView::UpdateAllImageColor);
}

void DailyRewardItemView::RemoveListeners() {
  mControlRewardItem->RemoveListener(this, &DailyRewardItemView::UpdateAllImageColor);
  GameView::RemoveListeners();
}

void DailyRewardItemView::UpdateAllImageColor(bool light) {
  if (HaveOpenGift) return;
  const auto colour = light ? glm::vec4(1) : restColour;
  for (auto* image : GetObject().GetAllInChildren<Engine::Image>(true)) image->colour = colour;
  ButtonEnable = light;
}

void DailyRewardItemView::SetSize(float share) { GetObject().SetLocalScale(DefaultSacle * share); }

void DailyRewardItemView::OnPointerDown(Engine::PointerEvent&) {
  if (CanBeTapped()) SetSize(1.1f);
}
void DailyRewardItemView::OnPointerUp(Engine::PointerEvent&) { SetSize(1); }
void DailyRewardItemView::OnPointerClick(Engine::PointerEvent&) {
  if (CanBeTapped()) OpenGift();
}

double DailyRewardItemView::ShowGiftAnim() {
  if (!CanBeTapped()) return 0;
  StartRoutine(Hop());
  return 0.2;
}

Routine DailyRewardItemView::Hop() {
  auto& box = giftBoxPanel->GetObject();
  const float rest = box.LocalPosition().y;
  Tweens::MoveLocal(box, Axis::Y, rest + 10, 0.2).Ease(Ease::OutSine);
  co_yield Engine::Seconds(0.2);
  Tweens::MoveLocal(box, Axis::Y, rest, 0.2).Ease(Ease::InSine);
}

void DailyRewardItemView::OpenGift() {
  if (std::exchange(HaveOpenGift, true)) return;
  LumoAudio::PlaySound(LumoAudioID::Box_Open);
  StartRoutine(PlayOpening());
  if (const auto opened = std::exchange(OnButtonClick, nullptr)) opened();
}

Routine DailyRewardItemView::PlayOpening() {
  giftBoxPanel->Play();
  co_yield Engine::Seconds(lidTime);
  Game::PlayEffect("particle_small_gifteffect", GetObject());
  co_yield Engine::Until([this] { return !giftBoxPanel->IsPlaying(); });
  giftBoxPanel->GetObject().SetActive(false);

  ShowReward({.type = DailyRewardType::Gold, .CoinNum = dailyCoins});
  awardEffect->SetActive(true);
  LumoAudio::PlaySound(LumoAudioID::Open_Coins);
  generCoinGroundSignal->Dispatch(GetObject(), dailyCoins);
  Game::PlayEffect("particle_gold_gifteffect", GetObject());
}

void DailyRewardItemView::ShowGift() {
  if (std::exchange(AutoOpenOnFinish, true)) return;
  StartRoutine(PlayReveal());
}

Routine DailyRewardItemView::PlayReveal() {
  giftBoxPanel->Play();
  co_yield Engine::Until([this] { return !giftBoxPanel->IsPlaying(); });
  giftBoxPanel->GetObject().SetActive(false);
  ShowReward(data->GetRandomReward());
}

void DailyRewardItemView::ShowReward(const DailyRewardItemData& reward) {
  auto& icon = awardItemIcon->GetObject();
  if (reward.type == DailyRewardType::Dress) {
    awardItemIcon->sprite = Engine::Resources::Load<Engine::Sprite>(reward.dressIcon);
    awardItemIcon->GetRect().SetSize(glm::vec2(dressSize));
    icon.SetLocalPosition(glm::vec3(0));
  }
  coinNumText->GetObject().SetActive(reward.type == DailyRewardType::Gold);
  coinNumText->words = Engine::Format("{0:N0}", reward.CoinNum);
  awardItemIcon->colour = glm::vec4(1);
  icon.SetLocalScale(glm::vec3(0));
  icon.SetActive(true);
  Tweens::Scale(icon, 1, 0.25).Ease(Ease::OutBack);
}
