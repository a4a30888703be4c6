/*
 * Places and turns the shadow in each late update, from target, offset and frozen height, and
 * applies its stored size and strength again when it is enabled.
 */
#include "game/roles/dress/lumo_role_shadow.h"

#include <algorithm>

#include "engine/draw/flat/sprite_renderer.h"

namespace RezeZedi {

LUMO_CLASS(LumoRoleShadow);

void LumoRoleShadow::OnEnable() {
  SetShadowSize(size);
  SetShadowStrength(strength);
}

void LumoRoleShadow::SetShadowSize(const glm::vec3& value) {
  size = value;
  GetObject().SetLocalScale(size);
}

void LumoRoleShadow::SetShadowStrength(float value) {
  strength = std::clamp(value, 0.0f, 1.0f);
  if (auto* shown = Get<Engine::SpriteRenderer>()) shown->colour.a = strength;
}

void LumoRoleShadow::OnLateUpdate() {
  auto& shadow = GetObject();
  auto* parent = shadow.Parent();
  if (!FollowTarget) FollowTarget = parent;
  if (!FollowTarget) return;
  const bool local = FollowInLocalSpace && parent;
  glm::vec3 place = FollowTarget->Position();
  if (local) place = parent->ToLocal(place);
  place += FollowOffset;
  // Set after the offset was added, so the offset's y doesn't count while the height is frozen: a
  // target at 1.2 still gives 0.01 by default.
  if (frozenHeight) place.y = *frozenHeight;
  if (local) shadow.SetLocalPosition(place);
  else shadow.SetPosition(place);
  if (ShadowAnglesInLocalSpace) shadow.SetLocalAngles(ShadowAngles);
  else shadow.SetAngles(ShadowAngles);
}

}  // namespace RezeZedi
