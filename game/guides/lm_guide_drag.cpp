#include "game/guides/lm_guide_drag.h"

#include "engine/tween/tweens.h"

LUMO_CLASS(LMGuideDrag);

namespace {
constexpr int forever = -1;
}  // namespace

void LMGuideDrag::Play(const glm::vec3& start, const glm::vec3& end, bool loop, int times) {
  Stop();
  GetObject().SetActive(true);
  StartRoutine(Slide(start, end, loop ? forever : times > 0 ? times : FingerMaxNum));
}

void LMGuideDrag::Stop() {
  Tweens::CancelAll(GetObject());
  GetObject().SetActive(false);
}

Routine LMGuideDrag::Slide(glm::vec3 start, glm::vec3 end, int times) {
  auto& hand = m_HandeImage->GetObject();
  for (int time = 0; times == forever || time < times; ++time) {
    GetObject().SetPosition(start);
    hand.SetActive(true);
    for (auto& sprite : m_SpriteList) {
      m_HandeImage->sprite = sprite;
      co_yield Engine::Seconds(0.1);
    }
    co_yield Engine::Seconds(0.3);
    co_yield Tweens::Move(GetObject(), end, 0.8).Ease(Ease::Linear);
    co_yield Engine::Seconds(0.5);
    hand.SetActive(false);
    co_yield Engine::Seconds(0.3);
  }
  GetObject().SetActive(false);
}
