#pragma once

#include "framework/views/game_view.h"
#include "game/data/game_record_state_model.h"
#include "game/gold/gold_signals.h"
#include "game/guides/lm_guide_manager.h"
#include "shell/gestures/gesture_signals.h"
#include "shell/lists/lumo_item_shelf.h"

namespace Game {

/// A hand that taps on one of the pieces, whenever the player has done nothing for a while. New players have hints of
/// their own.
class GameDressupGuideController : public Quarvel::GameView {
 public:
  void PlayGuide();
  void HideGuide();

 protected:
  void AddListeners() override;

 private:
  Routine AutoPlayGuide();

  Ref<RezeZedi::LumoItemShelf> shelf;
  Ref<LMGuideManager> m_GuideManager;
  RoutineHandle tipRoutine;
  /// Who has touched nothing yet is left in peace.
  bool isTouched = false;

  Inject<RezeZedi::DownEventSignal> m_DownSingal;
  Inject<RezeZedi::UpEventSignal> m_UpEventSingal;
  Inject<GoldReleaseLockSignal> paid;
  Inject<GameRecordStateModel> gameRecordStateModel;

  BOOST_DESCRIBE_CLASS(GameDressupGuideController, (Quarvel::GameView), (), (), (shelf))
};

}  // namespace Game
