#pragma once

#include "framework/views/game_view.h"
#include "game/bonus/daily_bonus_data.h"

/// The gift on the map: rattles now and then while there is one to take.
class DailyGiftView : public Quarvel::GameView {
 public:
  void OnStart() override;

 private:
  Routine Rattle();

  Inject<Game::DailyBonusData> data;

  BOOST_DESCRIBE_CLASS(DailyGiftView, (Quarvel::GameView), (), (), ())
};
