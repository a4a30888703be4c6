/*
 * Points at a place with a blinking ring and an arrow that moves beside it. ShowTip clears the
 * last hint, places both and starts Blink, which ends by calling HideTip unless it has no limit.
 */
#include "game/guides/lm_guide_circle.h"

#include "engine/classes/class_info.h"
#include "shell/layout/tween_position.h"

LUMO_CLASS(LMGuideCircle);

void LMGuideCircle::ShowTip(const glm::vec3& position, GuideArrowType side, int blinks) {
  struct Way {
    glm::vec3 from;
    /// The arrow's picture points down.
    float angle;
  };
  // In the order of GuideArrowType, which is the index. Left starts 140 to the left and ends 80 to
  // the left, turned by 90 so that the arrow points right.
  constexpr Way ways[] = {{{-1, 0, 0}, 90}, {{1, 0, 0}, -90}, {{0, 1, 0}, 0}, {{0, -1, 0}, 180}};
  constexpr float far = 140, near = 80;

  // Stops an earlier Blink, else two routines would switch the same ring.
  HideTip();
  targetCircle->SetPosition(position);
  const auto& way = ways[static_cast<int>(side)];
  // Read after the ring was placed: the arrow's ends are local, the given position is not.
  const glm::vec3 middle = targetCircle->LocalPosition();
  targetArrow->from = middle + way.from * far;
  targetArrow->end = middle + way.from * near;
  auto& arrow = targetArrow->GetObject();
  arrow.SetLocalAngles({0, 0, way.angle});
  arrow.SetActive(ArrowEnable);
  StartRoutine(Blink(blinks));
}

void LMGuideCircle::HideTip() {
  StopRoutines();
  targetArrow->GetObject().SetActive(false);
  targetCircle->SetActive(false);
}

Routine LMGuideCircle::Blink(int blinks) {
  co_yield Engine::Seconds(0.25);
  targetCircle->SetActive(CircleEnable);
  // Eight blinks are eight switches, half a second apart, so the hint goes after about four
  // seconds.
  for (int blink = 0; blinks <= 0 || blink < blinks; ++blink) {
    co_yield Engine::Seconds(0.5);
    targetCircle->SetActive(CircleEnable && !targetCircle->IsActive());
  }
  HideTip();
}
