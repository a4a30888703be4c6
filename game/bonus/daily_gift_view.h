#pragma once

#include "framework/views/game_view.h"
#include "game/bonus/daily_bonus_data.h"

/// The gift on the map: rattles now and then while there is one to take, and stands open once it is taken.
class DailyGiftView : public Quarvel::GameView {
 public:
  void OnStart() override;
  void OnUpdate() override;

 private:
  Routine Rattle();

  Ref<Engine::Object> full, empty;

  Inject<Game::DailyBonusData> data;

  BOOST_DESCRIBE_CLASS(DailyGiftView, (Quarvel::GameView), (), (), (full, empty))
};
