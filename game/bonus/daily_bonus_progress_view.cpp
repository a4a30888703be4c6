#include "game/bonus/daily_bonus_progress_view.h"

#include "engine/tween/tweens.h"
#include "shell/localization/lumo_localization.h"

LUMO_CLASS(DailyBonusProgressView);

void DailyBonusProgressView::AddListeners() {
  GameView::AddListeners();
  mDailyProgressSignal->AddListener(this, &DailyBonusProgressView::OnProgress);
  mDailyProgressStateUpdateSignal->AddListener(this, &DailyBonusProgressView::OnDayCompleted);
  textTitle->words = RezeZedi::Localization::LumoLocalization::Format("txt_dailybonus_day", DayIndex);
}

void DailyBonusProgressView::RemoveListeners() {
  mDailyProgressSignal->RemoveListener(this, &DailyBonusProgressView::OnProgress);
  mDailyProgressStateUpdateSignal->RemoveListener(this, &DailyBonusProgressView::OnDayCompleted);
  GameView::RemoveListeners();
}

void DailyBonusProgressView::OnProgress(int day, bool available) {
  const bool isDone = DayIndex < day, isNow = DayIndex == day && available;
  haveCompletePanel->SetActive(isDone);
  completeSymbol->GetObject().SetActive(isDone);
  ActivePanel->SetActive(isNow);
  willshowPanel->SetActive(!isDone && !isNow);
}

void DailyBonusProgressView::OnDayCompleted(int day) {
  if (day != DayIndex) return;
  OnProgress(day + 1, false);
  Tweens::Colour(*completeSymbol, glm::vec4(1), 0.3).From(glm::vec4(1, 1, 1, 0));
  Tweens::Scale(completeSymbol->GetObject(), 1, 0.3).From(2);
}
