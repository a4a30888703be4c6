/*
 * Shows one day as done, ready now or still to come, by comparing its own DayIndex with the day
 * reached.
 */
#include "game/bonus/daily_bonus_progress_view.h"

#include "engine/tween/tweens.h"
#include "shell/localization/lumo_localization.h"

LUMO_CLASS(DailyBonusProgressView);

void DailyBonusProgressView::OnRegister() {
  GameView::OnRegister();
  textTitle->words = RezeZedi::Localization::LumoLocalization::Format("txt_dailybonus_day", DayIndex);
}

void DailyBonusProgressView::ShowProgress(int day, bool available) {
  const bool isDone = DayIndex < day, isNow = DayIndex == day && available;
  haveCompletePanel->SetActive(isDone);
  completeSymbol->GetObject().SetActive(isDone);
  ActivePanel->SetActive(isNow);
  willshowPanel->SetActive(!isDone && !isNow);
}

void DailyBonusProgressView::Complete() {
  // Counting one day further makes this one done: day 3 is drawn as if day 4 had come.
  ShowProgress(DayIndex + 1, false);
  Tweens::Colour(*completeSymbol, glm::vec4(1), 0.3).From(glm::vec4(1, 1, 1, 0));
  Tweens::Scale(completeSymbol->GetObject(), 1, 0.3).From(2);
}
