/*
 * Toggles a target's active state on a timer.
 */
#include "shell/layout/ui_auto_active.h"

namespace RezeZedi {

LUMO_CLASS(UIAutoActive);

Routine UIAutoActive::Blink() {
  co_yield Engine::Seconds(delayTime);
  for (;;) {
    if (targetAnimObj && !stopEffect) targetAnimObj->SetActive(!targetAnimObj->IsActive());
    co_yield Engine::Seconds(timeDuration);
  }
}

void UIAutoActive::ShowEffect(bool show) {
  stopEffect = !show;
  if (targetAnimObj) targetAnimObj->SetActive(show);
  // The old routine has to end first, or two of them would toggle the target against each other.
  StopRoutines();
  if (show && IsLive()) StartRoutine(Blink());
}

}  // namespace RezeZedi
