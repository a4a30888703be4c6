/*
 * Plays the daily gift from the first tap to the end: SetUpBoxes reads the day from
 * DailyBonusData, a tap or the open-all button goes through TakeGift, and OpenTheRest shows what
 * is left and closes. `stage` moves only forward, through Picked to Leaving, or straight to
 * Leaving when she closes without a gift, and so keeps the gift from being paid twice. The whole
 * win is booked in TakeGift; the coins that fly afterwards are for show. Touch is off while the
 * pop-up leaves, and ClosePopup and OnDisable both give it back.
 */
#include "game/bonus/daily_bonus_popup_view.h"

#include <algorithm>

#include "engine/tween/tweens.h"
#include "game/bonus/daily_reward_coin_view.h"
#include "game/social/gld_leaderboard_unit.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/load/lumo_load.h"
#include "shell/localization/lumo_localization.h"

LUMO_CLASS(DailyBonusPopupView);

namespace {

constexpr double growTime = 0.4;
constexpr int dailyCoins = 100;

}  // namespace

void DailyBonusPopupView::OnStart() {
  // A fresh deck for this pop-up: without it GetRandomReward would draw from what an earlier one
  // left, or from gold alone.
  data->InitItemRate(data->GetAvialeDressItem());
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

void DailyBonusPopupView::Clean() {
  // Some coins may still have been on their way.
  mGoldUpdateSignal->Dispatch(0, true);
}

void DailyBonusPopupView::ShowPopup() {
  mainPanel->SetPosition(AnchorObj->Position());
  mainPanel->SetLocalScale(glm::vec3(0));
  Tweens::MoveLocal(*mainPanel, glm::vec3(0), growTime).Ease(Ease::InOutSine);
  Tweens::Scale(*mainPanel, 1, growTime).Ease(Ease::InOutSine).OnEnd([this] { OnShowFinished(); });
}

void DailyBonusPopupView::OnShowFinished() {
  // A box may be tapped while the panel still grows; then the hopping must not begin.
  if (stage == Stage::Choosing) GiftAnimRoutine = StartRoutine(LetBoxesHop());
}

Routine DailyBonusPopupView::LetBoxesHop() {
  for (;;) {
    for (auto& box : giftItems) co_yield Engine::Seconds(box->ShowGiftAnim());
    co_yield Engine::Seconds(3);
  }
}

void DailyBonusPopupView::SetUpBoxes() {
  // Must run before the day is read: a finished round stands at 6 and becomes 1 here when a gift
  // is ready.
  data->CheckProgress();
  const int day = data->CurDailyProgress();
  isGiftThere = data->DailyGiftAvailable();
  canOpenAll = isGiftThere && day >= Game::DailyBonusData::lastDay;
  mOpenAllBoxButton->SetActive(canOpenAll);
  for (auto& one : days) one->ShowProgress(day, isGiftThere);
  for (auto& box : giftItems) {
    box->OnButtonClick = [this, &box = *box] { OnGiftButtonClick(box); };
    box->SetButtonEnable(isGiftThere);
  }
  UpdateHelpText(isGiftThere ? "txt_dailybonus_pickgift" : "txt_dailybonus_cometomorrow");
}

void DailyBonusPopupView::OnUpdate() {
  // The waiting time may run out while the pop-up is open. Once a gift was taken, the stage keeps
  // the boxes from being set up anew.
  if (stage == Stage::Choosing && !isGiftThere && data->DailyGiftAvailable()) SetUpBoxes();
}

void DailyBonusPopupView::UpdateHelpText(const std::string& key) {
  mHelpText->words = RezeZedi::Localization::LumoLocalization::Get(key);
}

void DailyBonusPopupView::CloseBtnClick() {
  // Closing after a pick first reveals the rest, which on the fifth day means opening them with
  // coins.
  switch (stage) {
    case Stage::Choosing: return CloseAnim();
    case Stage::Picked: return ShowOtherGift();
    case Stage::Leaving: return;
  }
}

void DailyBonusPopupView::TakeGift() {
  stage = Stage::Picked;
  GiftAnimRoutine.Stop();
  // Has to come before RecordTime, which moves the day on: on day 3 this marks days[2], afterwards
  // it would mark days[3].
  days[data->CurDailyProgress() - 1]->Complete();
  // All that she can win today is hers from now on, whatever becomes of the coins that fly. Saved with the day.
  const int boxes = canOpenAll ? static_cast<int>(giftItems.size()) : 1;
  gldControl->LeaderboardUnit().CommitMainRoleLikes(boxes * dailyCoins, true, false);
  data->RecordTime();
}

void DailyBonusPopupView::OnGiftButtonClick(DailyRewardItemView& box) {
  if (stage == Stage::Choosing) TakeGift();
  StartRoutine(OpenGift(box));
  if (canOpenAll) {
    // The tapped box must count as open by now, so its OpenGift has to set isOpen before the first
    // wait.
    if (std::ranges::none_of(giftItems, &DailyRewardItemView::IsClosed)) ShowOtherGift();
  } else {
    for (auto& other : giftItems) other->SetButtonEnable(false);
    ShowHaveDoneButton();
  }
}

Routine DailyBonusPopupView::OpenGift(Ref<DailyRewardItemView> box) {
  co_yield box->OpenGift(dailyCoins);
  GenerCoinReward(box->Prize(), dailyCoins);
}

void DailyBonusPopupView::ShowHaveDoneButton() {
  UpdateHelpText("txt_dailybonus_cometomorrow");
  mHaveDoneButton->GetObject().SetActive(true);
  Tweens::Scale(mHaveDoneButton->GetObject(), 1, 0.7).From(0).Ease(Ease::OutElastic).OnEnd([this] {
    mHaveDoneButton->PlayTweenScale();
  });
}

void DailyBonusPopupView::OpenAllItems() {
  if (stage == Stage::Choosing) TakeGift();
  ShowOtherGift();
}

void DailyBonusPopupView::ShowOtherGift() {
  if (stage == Stage::Picked) StartRoutine(OpenTheRest());
}

Routine DailyBonusPopupView::OpenTheRest() {
  stage = Stage::Leaving;
  // Asked before the loop opens the others: if she opened them all herself, the last one was only
  // just tapped and needs the longer 2.5 seconds.
  const bool hasOpenedAll = std::ranges::none_of(giftItems, &DailyRewardItemView::IsClosed);
  RezeZedi::LumoMainController::SetTouchEnable(*this, false);
  mHaveDoneButton->GetObject().SetActive(false);
  mOpenAllBoxButton->SetActive(false);
  UpdateHelpText("txt_dailybonus_cometomorrow");
  for (auto& box : giftItems) {
    if (!box->IsClosed()) continue;
    // On the fifth day the rest are hers too and send coins; on other days they only show a prize,
    // and nothing is booked.
    StartRoutine(canOpenAll ? OpenGift(box) : box->ShowGift(data->GetRandomReward()));
    co_yield Engine::Seconds(canOpenAll ? 0.4 : 0.2);
  }
  co_yield Engine::Seconds(hasOpenedAll ? 2.5 : 1.5);
  CloseAnim();
}

void DailyBonusPopupView::CloseAnim() {
  stage = Stage::Leaving;
  RezeZedi::LumoMainController::SetTouchEnable(*this, false);
  // Closed early, the panel may still be growing, and those tweens would pull against the ones
  // below.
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
  if (stage != Stage::Choosing) CloseAnim();
}

void DailyBonusPopupView::GenerCoinReward(const Engine::Object& from, int coins) {
  auto* group = RezeZedi::LumoLoad::Instantiate<DailyRewardCoinView>("CoinGround", &GetObject());
  if (!group) return;
  group->GetObject().SetPosition(from.Position());
  group->Fly(*CoinMoveTarget, coins);
}
