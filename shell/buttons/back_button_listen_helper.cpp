/*
 * Passes presses of the back button on to the owner found on the same object. Depending on the
 * start point it subscribes when listeners are added, at the start or at the end of that frame,
 * and the owner then decides whether a press is taken.
 */
#include "shell/buttons/back_button_listen_helper.h"

#include "engine/classes/class_info.h"
#include "engine/world/object.h"
#include "shell/buttons/i_back_button_owner.h"

namespace RezeZedi {

LUMO_CLASS(BackButtonListenHelper);

void BackButtonListenHelper::AddListeners() {
  GameView::AddListeners();
  if (listenStartPoint == ListenStartPoint::OnRegister) SubscribeToBackButtonEvent();
}

void BackButtonListenHelper::RemoveListeners() {
  // Done for every start point, since the panel may have subscribed by itself.
  UnSubscribeFromBackButtonEvent();
  GameView::RemoveListeners();
}

void BackButtonListenHelper::OnStart() {
  GameView::OnStart();
  if (listenStartPoint == ListenStartPoint::OnStart) SubscribeToBackButtonEvent();
  if (listenStartPoint == ListenStartPoint::AfterStart) StartRoutine(ListenNextFrame());
}

Routine BackButtonListenHelper::ListenNextFrame() {
  co_yield Engine::EndOfFrame();
  SubscribeToBackButtonEvent();
}

void BackButtonListenHelper::SubscribeToBackButtonEvent() {
  // The flag makes repeated calls harmless: the service gets this listener once, however many
  // callers ask.
  if (!std::exchange(isListening, true)) BackButtonService->AddListener(*this);
}

void BackButtonListenHelper::UnSubscribeFromBackButtonEvent() {
  if (std::exchange(isListening, false)) BackButtonService->RemoveListener(*this);
}

IBackButtonOwner* BackButtonListenHelper::Owner() const { return Get<IBackButtonOwner>(); }

bool BackButtonListenHelper::HandleBackButtonPress() {
  auto* owner = Owner();
  // A held press is answered with true even while the panel isn't showed; then it is swallowed and
  // nothing closes.
  if (!owner || !owner->IsBackButtonHeld()) return false;
  if (owner->IsShowed()) owner->TriggerCloseButton();
  return true;
}

}  // namespace RezeZedi
