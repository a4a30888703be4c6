#include "shell/toolkit/effects/rotate_guide.h"

#include "engine/animate/animator.h"

LUMO_CLASS(RotateGuide);

void RotateGuide::OnEnable() { StartRoutine(Hint()); }

Routine RotateGuide::Hint() {
  for (;;) {
    co_yield Engine::Seconds(1);
    Get<Engine::Animator>()->Play("hint_ani");
    co_yield Engine::Seconds(5);
  }
}
