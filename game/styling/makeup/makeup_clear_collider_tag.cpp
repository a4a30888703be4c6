/*
 * Maps each kind of make-up to a part of the face and tests whether a ray meets that part, for the
 * eraser and for the spots of MakeupEffectControl.
 */
#include "game/styling/makeup/makeup_clear_collider_tag.h"

#include <algorithm>

#include "engine/rays/ray_hits.h"

namespace Game {

LUMO_CLASS(MakeupClearColliderTag);

MakeupClearTag MakeupClearColliderTag::Of(RezeZedi::LumoMakeupCategory category) {
  using enum RezeZedi::LumoMakeupCategory;
  switch (category) {
    case Eyebrow:
    case Eyecolor:
    case Eyelash:
    case Eyeline:
    case Eyeshadow: return MakeupClearTag::Eye;
    case Lipgloss:
    case Lipstick: return MakeupClearTag::Mouth;
    case Cheek: return MakeupClearTag::Cheek;
    // Painting and ForeheadPainting end up here.
    default: return MakeupClearTag::face;
  }
}

bool MakeupClearColliderTag::IsTouchCollider(MakeupClearTag tag, const Engine::Ray& ray) {
  // Looks at every hit and not just the nearest, so a collider in front with another tag or none
  // doesn't hide the part.
  return std::ranges::any_of(Engine::AllHits(ray), [tag](auto& hit) {
    const auto* part = hit.object->template Get<MakeupClearColliderTag>();
    return part && part->tag == tag;
  });
}

}  // namespace Game
