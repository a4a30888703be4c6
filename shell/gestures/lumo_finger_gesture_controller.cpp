/*
 * Puts a recogniser for each kind of gesture on its own object and sends what they recognise on as
 * signals. All of them pass one gate, EnableGesture, which is asked anew for each gesture event.
 * What it refuses isn't kept for later: GestureWithheld is raised instead, so that a listener can
 * close what it was following.
 */
#include "shell/gestures/lumo_finger_gesture_controller.h"

#include "engine/touch/gesture_recogniser.h"
#include "shell/control/lumo_main_controller.h"

namespace RezeZedi {

LUMO_CLASS(LumoFingerGestureController);

bool LumoFingerGestureController::EnableGesture() const {
  // Comes first, so it outweighs even a disabled component and the enabling signal.
  if (ForceEnable) return true;
  return IsEnabled() && m_EnableGestures && !modalityManager->IsModalPresent() && LumoMainController::TouchEnable();
}

template <class Recogniser, class S>
Recogniser& LumoFingerGestureController::Recognise(Inject<S>& signal) {
  auto& recogniser = GetObject().Add<Recogniser>();
  // The handler holds the signal by reference, so the signal must be a member that lives as long
  // as this object.
  recogniser.recognised.AddListener(this, [this, &signal](const auto& gesture) {
    if (EnableGesture()) signal->Dispatch(gesture);
    else GestureWithheld.Raise();
  });
  return recogniser;
}

void LumoFingerGestureController::AddListeners() {
  enableGestureController->AddListener(this, &LumoFingerGestureController::OnEnableGestures);
  // A finger that taps slips, as on buttons.
  Recognise<Engine::TapRecogniser>(tapGestureSignal).moveTolerance = 30;
  Recognise<Engine::SwipeRecogniser>(swipeGestureSignal);
  Recognise<Engine::DragRecogniser>(dragGestureSignal);
  Recognise<Engine::DragRecogniser>(twoFingerDragGestureSignal).fingers = 2;
  Recognise<Engine::PinchRecogniser>(pinchGestureSignal);
  Recognise<Engine::TwistRecogniser>(twistGestureSignal);
  Recognise<Engine::FingerDownDetector>(downSignal);
  Recognise<Engine::FingerUpDetector>(upSignal);
}

}  // namespace RezeZedi
