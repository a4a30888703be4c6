#pragma once

#include "framework/views/game_view.h"
#include "game/guides/lm_guide_manager.h"
#include "game/styling/makeup/makeup_effect_control.h"
#include "shell/gestures/gesture_signals.h"
#include "shell/lists/lumo_shelf_button.h"

namespace RezeZedi {
class LumoShelfList;
}

namespace Game {

/// A hand that shows what to do: for something taken up it rubs her face until the player does, and for the open kind
/// it leads there from the list whenever she has done nothing for a while.
class MakeupGuideControl : public Quarvel::GameView {
 public:
  /// From now on it leads to where this kind belongs. The first time it comes soon.
  void SetCategory(RezeZedi::LumoMakeupCategory category);
  /// Marks where an item of that kind goes, or all of them. After a while the hand rubs there.
  void ShowPlace(std::optional<int> item, double wait);
  /// It has found her face.
  void StopFinger();
  void Stop();

  /// The hand will be there in half a second: she turns her face to it.
  HandlerList<> Coming;

 protected:
  void AddListeners() override;

 private:
  Routine StartKeepTime(double wait);
  Routine PlayFinger(double wait);
  LMGuideManager& Guide();

  Ref<RezeZedi::LumoShelfList> things;
  Ref<MakeupEffectControl> effects;

  RezeZedi::LumoMakeupCategory category = RezeZedi::LumoMakeupCategory::None;
  Ref<LMGuideManager> guide;
  RoutineHandle hand, finger;
  bool wasShown = false;

  Inject<RezeZedi::DownEventSignal> down;
  Inject<RezeZedi::UpEventSignal> up;

  BOOST_DESCRIBE_CLASS(MakeupGuideControl, (Quarvel::GameView), (), (), (things, effects))
};

}  // namespace Game
