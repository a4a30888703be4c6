#include "game/guides/lm_guide_drag.h"

#include "engine/draw/sprite.h"
#include "engine/tween/tweens.h"
#include "engine/ui/image.h"

LUMO_CLASS(LMGuideDrag);

namespace {
constexpr int forever = -1;
}  // namespace

void LMGuideDrag::Play(const LMGuidePlace& start, const LMGuidePlace& end, bool loop, int times) {
  Stop();
  GetObject().SetActive(true);
  StartRoutine(Slide(start, end, loop ? forever : times > 0 ? times : FingerMaxNum));
}

void LMGuideDrag::Stop() {
  Tweens::CancelAll(GetObject());
  GetObject().SetActive(false);
}

Routine LMGuideDrag::Slide(LMGuidePlace start, LMGuidePlace end, int times) {
  auto& hand = m_HandeImage->GetObject();
  for (int time = 0; times == forever || time < times; ++time) {
    GetObject().SetPosition(start);
    hand.SetActive(true);
    for (auto& sprite : m_SpriteList) {
      m_HandeImage->sprite = sprite;
      co_yield Engine::Seconds(0.1);
    }
    co_yield Engine::Seconds(0.3);
    auto slide = [this, start, end](float way) { GetObject().SetPosition(glm::mix(start.Now(), end.Now(), way)); };
    auto sliding = Tweens::Value(GetObject(), 0, 1, 0.8, slide).Ease(Ease::Linear);
    co_yield sliding;
    co_yield Engine::Seconds(0.5);
    hand.SetActive(false);
    co_yield Engine::Seconds(0.3);
  }
  GetObject().SetActive(false);
}
