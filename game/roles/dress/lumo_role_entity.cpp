/*
 * Sets a character up from her holder: dress and body come first, as units of her object, then, if
 * the holder asks for it, a shadow that follows the body's root bone.
 */
#include "game/roles/dress/lumo_role_entity.h"

#include "engine/animate/animator.h"
#include "engine/world/world.h"
#include "shell/load/lumo_load.h"
#include "shell/toolkit/lm_character_animation.h"

namespace RezeZedi {

LUMO_CLASS(LumoRoleEntity);

void LumoRoleEntity::Init(LumoRoleHolder& holder) {
  roleHolder = &holder;
  AddUnit<LumoRoleDress>();
  AddUnit<LumoRoleBody>();
  if (holder.enableShadow) {
    shadow = LumoLoad::Instantiate<LumoRoleShadow>("role/role_shadow", &GetObject(), Engine::Keep::Local);
    if (shadow) shadow->FollowTarget = Body()->GetBone(Game::LumoRoleBoneID::Root);
  }
  // Comes last, so that what has been put under her by now, the shadow too, gets the parent's
  // layer.
  if (const auto* parent = GetObject().Parent()) GetObject().SetLayerOfAll(parent->layer);
}

void LumoRoleEntity::Remove(LumoRoleUnitBase* unit) {
  if (unit) GetWorld().Destroy(*unit);
}

LMCharacterAnimation& LumoRoleEntity::Animation() {
  // It sits where the skeleton's animator does.
  auto* animator = GetInChildren<Engine::Animator>(true);
  return (animator ? animator->GetObject() : GetObject()).GetOrAdd<LMCharacterAnimation>();
}

}  // namespace RezeZedi
