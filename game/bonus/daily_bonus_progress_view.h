#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/views/game_view.h"

/// One day of the daily bonus: done, today's, or still to come.
class DailyBonusProgressView : public Quarvel::GameView {
 public:
  /// The day that the player has come to, and whether its gift can be had now.
  void ShowProgress(int day, bool available);
  /// Its gift was taken a moment ago.
  void Complete();

 protected:
  void OnRegister() override;

 private:
  /// 1 to 5.
  int DayIndex = 1;
  Ref<Engine::Text> textTitle;
  Ref<Engine::Object> haveCompletePanel, ActivePanel, willshowPanel;
  Ref<Engine::Image> completeSymbol;

  BOOST_DESCRIBE_CLASS(DailyBonusProgressView, (Quarvel::GameView), (), (),
                       (DayIndex, textTitle, haveCompletePanel, ActivePanel, willshowPanel, completeSymbol))
};
