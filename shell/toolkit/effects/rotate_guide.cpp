/*
 * Plays a hint animation one second after it is enabled and then every six seconds, until it is
 * disabled.
 */
#include "shell/toolkit/effects/rotate_guide.h"

#include "engine/animate/animator.h"
#include "engine/base/log.h"

LUMO_CLASS(RotateGuide);

void RotateGuide::OnEnable() { StartRoutine(Hint()); }

Routine RotateGuide::Hint() {
  for (;;) {
    co_yield Engine::Seconds(1);
    auto* animator = Get<Engine::Animator>();
    // Ends the routine, so the error is logged once for each time it is enabled and not every
    // round.
    if (!animator) {
      Engine::Log::Error("RotateGuide: {} has no animator", GetObject().Path());
      co_return;
    }
    animator->Play("hint_ani");
    co_yield Engine::Seconds(5);
  }
}
