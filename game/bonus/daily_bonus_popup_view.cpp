#include "game/bonus/daily_bonus_popup_view.h"

#include <algorithm>

#include "engine/tween/tweens.h"
#include "game/bonus/daily_reward_coin_view.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/load/lumo_load.h"
#include "shell/localization/lumo_localization.h"

LUMO_CLASS(DailyBonusPopupView);

namespace {

constexpr double growTime = 0.4;

}  // namespace

void DailyBonusPopupView::AddListeners() {
  LumoGenericPopupBase::AddListeners();
  generCoinGroundSignal->AddListener(this, &DailyBonusPopupView::GenerCoinReward);
}

void DailyBonusPopupView::RemoveListeners() {
  generCoinGroundSignal->RemoveListener(this, &DailyBonusPopupView::GenerCoinReward);
  // The coins were for show.
  mGoldUpdateSignal->Dispatch(0, true);
  LumoGenericPopupBase::RemoveListeners();
}

void DailyBonusPopupView::OnStart() {
  data->InitItemRate();
  LumoGenericPopupBase::OnStart();
  SetUpBoxes();
}

void DailyBonusPopupView::Init() {
  LumoGenericPopupBase::Init();
  buttons.On("OpenAllItem", [this] { OpenAllItems(); });
  buttons.On("HaveDone", [this] { ShowOtherGift(); });
  mHaveDoneButton->GetObject().SetActive(false);
  mOpenAllBoxButton->SetActive(false);
}

void DailyBonusPopupView::ShowPopup() {
  // A narrow window shows it smaller.
  const float room = Engine::Rect::Of(GetObject())->Width() - 80;
  const float size = std::min(1.0f, room / Engine::Rect::Of(*mainPanel)->Width());
  mainPanel->SetPosition(AnchorObj->Position());
  mainPanel->SetLocalScale(glm::vec3(0));
  Tweens::MoveLocal(*mainPanel, glm::vec3(0), growTime).Ease(Ease::InOutSine);
  Tweens::Scale(*mainPanel, size, growTime).Ease(Ease::InOutSine).OnEnd([this] { OnShowFinished(); });
}

void DailyBonusPopupView::OnShowFinished() {
  // Not before: the second tap of two was still meant for the gift.
  buttons.On("Outside", [this] { CloseBtnClick(); });
  if (stage == Stage::Choosing) GiftAnimRoutine = StartRoutine(LetBoxesHop());
}

Routine DailyBonusPopupView::LetBoxesHop() {
  for (;;) {
    for (auto& box : giftItems) co_yield Engine::Seconds(box->ShowGiftAnim());
    co_yield Engine::Seconds(3);
  }
}

void DailyBonusPopupView::SetUpBoxes() {
  data->CheckProgress();
  curDailyBonusProgress = data->CurDailyProgress();
  const bool available = data->DailyGiftAvailable();
  mDailyProgressSignal->Dispatch(curDailyBonusProgress, available);
  canOpenAll = available && curDailyBonusProgress >= Game::DailyBonusData::lastDay;
  mOpenAllBoxButton->SetActive(canOpenAll);
  for (auto& box : giftItems) box->OnButtonClick = [this] { OnGiftButtonClick(); };
  mControlRewardItem->Dispatch(available);
  UpdateHelpText(available ? "txt_dailybonus_pickgift" : "txt_dailybonus_cometomorrow");
  if (!available) StartRoutine(WaitForGift());
}

Routine DailyBonusPopupView::WaitForGift() {
  co_yield Engine::Until([this] { return data->DailyGiftAvailable(); });
  SetUpBoxes();
}

void DailyBonusPopupView::UpdateHelpText(const std::string& key) {
  mHelpText->words = RezeZedi::Localization::LumoLocalization::Get(key);
}

void DailyBonusPopupView::CloseBtnClick() {
  switch (stage) {
    case Stage::Choosing: return CloseAnim();
    case Stage::Picked: return canOpenAll ? OpenAllItems() : ShowOtherGift();
    case Stage::Leaving: return;
  }
}

void DailyBonusPopupView::TakeGift() {
  stage = Stage::Picked;
  data->RecordTime();
  mDailyProgressStateUpdateSignal->Dispatch(curDailyBonusProgress);
  closeBtn->SetActive(false);
  GiftAnimRoutine.Stop();
  if (!canOpenAll) ShowHaveDoneButton();
}

void DailyBonusPopupView::OnGiftButtonClick() {
  if (stage == Stage::Choosing) TakeGift();
  const auto isClosed = [](auto& box) { return box->IsClosed(); };
  if (stage == Stage::Picked && canOpenAll && std::ranges::none_of(giftItems, isClosed))
    StartRoutine(CloseAfterLastBox());
}

void DailyBonusPopupView::ShowHaveDoneButton() {
  UpdateHelpText("txt_dailybonus_cometomorrow");
  mControlRewardItem->Dispatch(false);
  mHaveDoneButton->GetObject().SetActive(true);
  Tweens::Scale(mHaveDoneButton->GetObject(), 1, 0.7).From(0).Ease(Ease::OutElastic).OnEnd([this] {
    mHaveDoneButton->PlayTweenScale();
  });
}

void DailyBonusPopupView::Leave() {
  stage = Stage::Leaving;
  RezeZedi::LumoMainController::SetTouchEnable(*this, false);
  mHaveDoneButton->GetObject().SetActive(false);
  mOpenAllBoxButton->SetActive(false);
}

Routine DailyBonusPopupView::CloseAfterLastBox() {
  Leave();
  co_yield Engine::Seconds(2.5);
  CloseAnim();
}

void DailyBonusPopupView::ShowOtherGift() {
  if (stage == Stage::Picked) StartRoutine(RevealOthers());
}

Routine DailyBonusPopupView::RevealOthers() {
  Leave();
  for (auto& box : giftItems) {
    if (!box->IsClosed()) continue;
    box->ShowGift();
    co_yield Engine::Seconds(0.2);
  }
  co_yield Engine::Seconds(1.5);
  CloseAnim();
}

void DailyBonusPopupView::OpenAllItems() {
  if (stage == Stage::Choosing) TakeGift();
  if (stage == Stage::Picked) StartRoutine(OpenAll());
}

Routine DailyBonusPopupView::OpenAll() {
  Leave();
  UpdateHelpText("txt_dailybonus_cometomorrow");
  for (auto& box : giftItems) {
    if (!box->IsClosed()) continue;
    box->OpenGift();
    co_yield Engine::Seconds(0.4);
  }
  co_yield Engine::Seconds(1.5);
  // The last coins are still on their way, and want to be counted.
  co_yield Engine::Until([this] { return !GetObject().GetInChildren<DailyRewardCoinView>(); });
  co_yield Engine::Seconds(0.5);
  CloseAnim();
}

void DailyBonusPopupView::CloseAnim() {
  stage = Stage::Leaving;
  RezeZedi::LumoMainController::SetTouchEnable(*this, false);
  Tweens::CancelAll(*mainPanel);
  // The one below it, in the dark, takes over.
  Tweens::Alpha(*counter, 0, growTime);
  Tweens::Move(*mainPanel, AnchorObj->Position(), growTime).Ease(Ease::InOutSine);
  Tweens::Scale(*mainPanel, 0, growTime).Ease(Ease::InOutSine).OnEnd([this] { ClosePopup(); });
}

void DailyBonusPopupView::ClosePopup() {
  RezeZedi::LumoMainController::SetTouchEnable(*this, true);
  LumoGenericPopupBase::ClosePopup();
}

void DailyBonusPopupView::OnDisable() { RezeZedi::LumoMainController::SetTouchEnable(*this, true); }

void DailyBonusPopupView::OnEnable() {
  // Another pop-up lay over it and stopped what was going on.
  if (stage == Stage::Leaving) CloseAnim();
}

void DailyBonusPopupView::GenerCoinReward(Engine::Object& box, int coins) {
  auto* group = RezeZedi::LumoLoad::Instantiate<DailyRewardCoinView>("CoinGround", &GetObject());
  if (!group) return;
  group->GetObject().SetPosition(box.Position());
  group->Fly(*CoinMoveTarget, coins);
}
