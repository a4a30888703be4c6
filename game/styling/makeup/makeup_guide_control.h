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

/// A hand that shows the way from the list to the face: for something taken up until it has touched her, and for the
/// open kind whenever the player has done nothing for a while.
class MakeupGuideControl : public Quarvel::GameView {
 public:
  /// From now on it leads to where this kind belongs. The first time it comes soon.
  void SetCategory(RezeZedi::LumoMakeupCategory category);
  /// Marks where the open kind goes.
  void PlayPosGuide();
  /// Leads there from what the player holds, again and again.
  void PlayFinger(const RezeZedi::LumoShelfButton& held);
  /// It has found her face.
  void StopFinger();
  void Stop();

  /// The hand will be there in half a second: she turns her face to it.
  HandlerList<> Coming;

 protected:
  void AddListeners() override;

 private:
  /// The hand comes then, unless something happens.
  void WaitFor(double seconds);
  Routine StartKeepTime(double wait);
  Routine Lead(Ref<const RezeZedi::LumoShelfButton> button, double every);

  Ref<RezeZedi::LumoShelfList> things;
  Ref<MakeupEffectControl> effects;

  RezeZedi::LumoMakeupCategory category = RezeZedi::LumoMakeupCategory::None;
  Ref<LMGuideManager> guide;
  RoutineHandle hand, finger;
  bool wasShown = false;
  /// Meanwhile a thumb may come and go.
  bool isToolHeld = false;

  Inject<RezeZedi::DownEventSignal> down;
  Inject<RezeZedi::UpEventSignal> up;

  BOOST_DESCRIBE_CLASS(MakeupGuideControl, (Quarvel::GameView), (), (), (things, effects))
};

}  // namespace Game
