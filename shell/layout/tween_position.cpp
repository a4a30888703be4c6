/*
 * Repeats a glide between two local positions.
 */
#include "shell/layout/tween_position.h"

#include "engine/tween/tweens.h"

LUMO_CLASS(TweenPosition);

Routine TweenPosition::Play() {
  for (;;) {
    // After a glide back this changes nothing; after a rest it is the jump to the start.
    GetObject().SetLocalPosition(from);
    co_yield Tweens::MoveLocal(GetObject(), end, move_time).Ease(type);
    if (m_bEnableBack) co_yield Tweens::MoveLocal(GetObject(), from, move_time).Ease(type);
    else co_yield Engine::Seconds(move_time);
  }
}
