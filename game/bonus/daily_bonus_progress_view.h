#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/views/game_view.h"
#include "game/bonus/daily_bonus_signals.h"

/// One day of the daily bonus: done, today's, or still to come.
class DailyBonusProgressView : public Quarvel::GameView {
 protected:
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  void OnProgress(int day, bool available);
  void OnDayCompleted(int day);

  /// 1 to 5.
  int DayIndex = 1;
  Ref<Engine::Text> textTitle;
  Ref<Engine::Object> haveCompletePanel, ActivePanel, willshowPanel;
  Ref<Engine::Image> completeSymbol;

  Inject<Game::DailyProgressSignal> mDailyProgressSignal;
  Inject<Game::DailyProgressStateUpdateSignal> mDailyProgressStateUpdateSignal;

  BOOST_DESCRIBE_CLASS(DailyBonusProgressView, (Quarvel::GameView), (), (),
                       (DayIndex, textTitle, haveCompletePanel, ActivePanel, willshowPanel, completeSymbol))
};
