/*
 * Keeps the character that a unit works for; Owner dereferences it, so Init comes first.
 */
#include "game/roles/dress/lumo_role_unit_base.h"

#include "game/roles/dress/lumo_role_entity.h"

namespace RezeZedi {

void LumoRoleUnitBase::Init(LumoRoleEntity& role) { owner = &role; }
LumoRoleEntity& LumoRoleUnitBase::Owner() const { return *owner; }

}  // namespace RezeZedi
