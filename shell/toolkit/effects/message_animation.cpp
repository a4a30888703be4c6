/*
 * Rocks its object 6 degrees to either side in an endless routine, with a pause after each shake,
 * until it is stopped and levelled.
 */
#include "shell/toolkit/effects/message_animation.h"

#include "engine/tween/tweens.h"

LUMO_CLASS(MessageAnimation);

void MessageAnimation::Play() {
  // A second call while it shakes must not start a rival routine on the same rotation.
  if (!wobble) wobble = StartRoutine(Wobble());
}

void MessageAnimation::Stop() {
  wobble.Stop();
  // Must come before the levelling tween, which it would otherwise cancel too.
  Tweens::CancelAll(GetObject());
  Tweens::RotateLocal(GetObject(), glm::vec3(0), 0.1);
}

Routine MessageAnimation::Wobble() {
  const glm::vec3 left(0, 0, -6), right(0, 0, 6);
  for (;;) {
    co_yield Tweens::RotateLocal(GetObject(), left, 0.05);
    co_yield Tweens::RotateLocal(GetObject(), right, 0.1).PingPong(2);
    co_yield Tweens::RotateLocal(GetObject(), right, 0.1);
    co_yield Tweens::RotateLocal(GetObject(), glm::vec3(0), 0.05);
    co_yield Engine::Seconds(3.6);
  }
}
