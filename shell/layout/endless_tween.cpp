/*
 * Cancels the object's tweens and starts Play on enable; stops both on disable.
 */
#include "shell/layout/endless_tween.h"

#include "engine/tween/tweens.h"

LUMO_CLASS(EndlessTween);

void EndlessTween::OnEnable() {
  Tweens::CancelAll(GetObject());
  StartRoutine(Play());
}

void EndlessTween::OnDisable() {
  Stop();
  Tweens::CancelAll(GetObject());
}
