/*
 * Lets a ring grow and fade over and over, with a pause between rounds.
 */
#include "game/guides/guide_circle.h"

#include "engine/tween/tweens.h"
#include "engine/ui/image.h"

LUMO_CLASS(GuideCircle);

void GuideCircle::OnDisable() {
  EndlessTween::OnDisable();
  // A ring stopped midway would otherwise keep its half-grown size.
  GetObject().SetLocalScale(StartScale);
}

Routine GuideCircle::Play() {
  auto& ring = *Get<Engine::Image>();
  for (;;) {
    GetObject().SetLocalScale(StartScale);
    ring.colour = {1, 1, 1, m_StartColor.a};
    // Runs beside the scaling, which takes as long and is the one waited for.
    Tweens::Alpha(ring, m_EndAlpha.a, m_time).Ease(Ease::Linear).Unscaled();
    co_yield Tweens::Scale(GetObject(), EndScale, m_time).Ease(Ease::Linear).Unscaled();
    co_yield Engine::RealSeconds(m_delaytime);
  }
}
