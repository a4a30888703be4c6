/*
 * Turns a target into a point for the overlay each time it is asked, and remembers the last one
 * found for when there is none.
 */
#include "game/guides/lm_guide_place.h"

#include "engine/ui/clip_mask.h"
#include "game/guides/lm_guide_manager.h"

LMGuidePlace::LMGuidePlace(const LMGuideManager& guide, const Engine::Object& target) : guide(guide), target(target) {
  // Gives `point` a first value while the target can still be found.
  Now();
}

glm::vec3 LMGuidePlace::Now() const {
  const auto middle = guide && target ? guide->MiddleOf(*target) : std::nullopt;
  if (middle) point = *middle + offset;
  return point;
}

bool LMGuidePlace::IsInSight() const {
  // A mere point always is.
  if (!guide) return true;
  if (!target || !target->IsActiveInScene()) return false;
  const auto middle = LMGuideManager::WorldMiddleOf(*target);
  // Starts at the parent, so a mask on the target itself doesn't count.
  for (const auto* outer = target->Parent(); outer; outer = outer->Parent())
    if (outer->Get<Engine::ClipMask>() && !Engine::Rect::Of(*outer)->Contains(outer->ToLocal(middle))) return false;
  return true;
}

LMGuidePlace LMGuidePlace::operator+(const glm::vec3& way) const {
  auto beside = *this;
  // Both are moved: `offset` for a target that is looked up again, `point` for a mere point or a
  // lost target.
  beside.offset += way;
  beside.point += way;
  return beside;
}
