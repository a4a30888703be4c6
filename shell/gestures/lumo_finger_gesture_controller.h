#pragma once

#include "framework/kernel/services/i_modality_manager.h"
#include "framework/views/game_view.h"
#include "shell/gestures/gesture_signals.h"

namespace RezeZedi {

/// Turns what fingers do in the scene into signals. Its recognisers sit beside it; whoever needs them finer tunes them
/// there.
class LumoFingerGestureController : public Quarvel::GameView {
 public:
  /// Whether the scene hears of fingers now.
  bool EnableGesture() const;
  /// Also under a pop-up, and while touches are off.
  bool ForceEnable = false;

  /// Something was kept from the scene, perhaps the end of what it is in the middle of.
  HandlerList<> GestureWithheld;

 protected:
  void AddListeners() override;

 private:
  void OnEnableGestures(bool enable) { m_EnableGestures = enable; }
  template <class Recogniser, class S>
  Recogniser& Recognise(Inject<S>& signal);

  bool m_EnableGestures = true;

  Inject<TapGestureSignal> tapGestureSignal;
  Inject<DragGestureSignal> dragGestureSignal;
  Inject<PinchGestureSignal> pinchGestureSignal;
  Inject<SwipeGestureSignal> swipeGestureSignal;
  Inject<TwoFingerDragGestureSignal> twoFingerDragGestureSignal;
  Inject<TwistGestureSignal> twistGestureSignal;
  Inject<DownEventSignal> downSignal;
  Inject<UpEventSignal> upSignal;
  Inject<EnableFingerGestureSignal> enableGestureController;
  Inject<Quarvel::IModalityManager> modalityManager;

  BOOST_DESCRIBE_CLASS(LumoFingerGestureController, (Quarvel::GameView), (), (), ())
};

}  // namespace RezeZedi
