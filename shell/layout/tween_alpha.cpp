/*
 * Repeats a linear fade after one first delay.
 */
#include "shell/layout/tween_alpha.h"

#include "engine/tween/tweens.h"
#include "engine/ui/graphic.h"

LUMO_CLASS(TweenAlpha);

Routine TweenAlpha::Play() {
  co_yield Engine::Seconds(m_delaytime);
  auto* picture = Get<Engine::Graphic>();
  // Without a graphic the routine ends here, once the delay is over.
  while (picture) {
    picture->colour = m_StartColor;
    co_yield Tweens::Colour(*picture, m_EndAlpha, m_time).Ease(Ease::Linear);
    co_yield Engine::Seconds(m_time);
  }
}
