/*
 * Repeats a linear change of scale, with a delay before the first round only.
 */
#include "shell/layout/tween_scale.h"

#include "engine/tween/tweens.h"

LUMO_CLASS(TweenScale);

void TweenScale::OnDisable() {
  EndlessTween::OnDisable();
  // Switched off halfway, the object would otherwise keep a size between the two.
  GetObject().SetLocalScale(StartScale);
}

Routine TweenScale::Play() {
  GetObject().SetLocalScale(StartScale);
  co_yield Engine::Seconds(m_delaytime);
  for (;;) {
    GetObject().SetLocalScale(StartScale);
    co_yield Tweens::Scale(GetObject(), EndScale, m_time).Ease(Ease::Linear);
    co_yield Engine::Seconds(m_time);
  }
}
