/*
 * Turns the share of time that has passed into the share of the way that is done, by running the
 * tweeny curve that belongs to the chosen ease.
 */
#include "engine/tween/ease.h"

#include <cstdint>  // tweeny needs it and doesn't include it.

#include <tweeny/tweeny.h>

namespace Engine {

float Curve(Ease ease, float time) {
  // Settled before any curve runs, so that a tween starts at exactly 0 and lands at exactly 1 with
  // every ease.
  if (time <= 0) return 0;
  if (time >= 1) return 1;
  // Generic because each tweeny easing is a type of its own.
  auto run = [time](auto curve) { return curve.run(time, 0.0f, 1.0f); };
  using tweeny::easing;
  switch (ease) {
    case Ease::Linear: return time;
    case Ease::InSine: return run(easing::sinusoidalIn);
    case Ease::OutSine: return run(easing::sinusoidalOut);
    case Ease::InOutSine: return run(easing::sinusoidalInOut);
    case Ease::InQuad: return run(easing::quadraticIn);
    case Ease::OutQuad: return run(easing::quadraticOut);
    case Ease::InOutQuad: return run(easing::quadraticInOut);
    case Ease::InCubic: return run(easing::cubicIn);
    case Ease::OutCubic: return run(easing::cubicOut);
    case Ease::InOutQuart: return run(easing::quarticInOut);
    case Ease::OutExpo: return run(easing::exponentialOut);
    case Ease::InBack: return run(easing::backIn);
    case Ease::OutBack: return run(easing::backOut);
    case Ease::OutElastic: return run(easing::elasticOut);
    case Ease::InOutElastic: return run(easing::elasticInOut);
  }
  return time;
}

}  // namespace Engine
