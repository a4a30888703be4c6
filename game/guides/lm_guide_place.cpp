#include "game/guides/lm_guide_place.h"

#include "game/guides/lm_guide_manager.h"

LMGuidePlace::LMGuidePlace(const LMGuideManager& guide, const Engine::Object& target) : guide(guide), target(target) {
  Now();
}

glm::vec3 LMGuidePlace::Now() const {
  const auto middle = guide && target ? guide->MiddleOf(*target) : std::nullopt;
  if (middle) point = *middle + offset;
  return point;
}

LMGuidePlace LMGuidePlace::operator+(const glm::vec3& way) const {
  auto beside = *this;
  beside.offset += way;
  beside.point += way;
  return beside;
}
