/*
 * Plays a hand that presses, slides along a way and vanishes, as often as asked. Play clears what
 * ran before and starts Slide, which switches the object off when its rounds are done.
 */
#include "game/guides/lm_guide_drag.h"

#include "engine/draw/sprite.h"
#include "engine/tween/tweens.h"
#include "engine/ui/image.h"

LUMO_CLASS(LMGuideDrag);

namespace {
constexpr int forever = -1;
}  // namespace

void LMGuideDrag::Play(const std::vector<LMGuidePlace>& way, bool loop, int times) {
  Stop();
  GetObject().SetActive(true);
  // A loop wins over a number; zero or less means FingerMaxNum.
  StartRoutine(Slide(way, loop ? forever : times > 0 ? times : FingerMaxNum));
}

void LMGuideDrag::Stop() {
  Tweens::CancelAll(GetObject());
  GetObject().SetActive(false);
}

// The way is taken by value, because the routine goes on after Play has returned and its caller's
// list may be gone.
Routine LMGuideDrag::Slide(std::vector<LMGuidePlace> way, int times) {
  auto& hand = m_HandeImage->GetObject();
  // More than one bend is followed more slowly.
  const double seconds = way.size() > 3 ? 1.4 : 0.8;
  for (int time = 0; times == forever || time < times; ++time) {
    // Asked anew in each round, so the hand starts where the place is by now. The way must not be
    // empty.
    GetObject().SetPosition(way.front());
    hand.SetActive(true);
    for (auto& sprite : m_SpriteList) {
      m_HandeImage->sprite = sprite;
      co_yield Engine::Seconds(0.1);
    }
    co_yield Engine::Seconds(0.3);
    // It may outlast the routine, as when all around the hand is hidden.
    auto slide = [this, way](float share) {
      // The places become points again at each step, so the slide follows a target that moves.
      GetObject().SetPosition(Tweens::PlaceAlong({way.begin(), way.end()}, share));
    };
    auto sliding = Tweens::Value(GetObject(), 0, 1, seconds, slide).Ease(Ease::Linear);
    co_yield sliding;
    co_yield Engine::Seconds(0.5);
    hand.SetActive(false);
    co_yield Engine::Seconds(0.3);
  }
  GetObject().SetActive(false);
}
