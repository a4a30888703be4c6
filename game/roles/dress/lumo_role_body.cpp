/*
 * Translates fixed bone and renderer ids into the names that a character's models use. Init reads
 * the names from the catalogue and checks bones against the skeleton, so the dress must have built
 * it by then. Names are kept instead of objects, because renderers come and go with the clothes.
 */
#include "game/roles/dress/lumo_role_body.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/classes/enum_names.h"
#include "game/roles/dress/lumo_role_entity.h"

namespace RezeZedi {

LUMO_CLASS(LumoRoleBody);

using Engine::Log;

void LumoRoleBody::Init(LumoRoleEntity& role) {
  LumoRoleUnitBase::Init(role);
  const auto* holder = role.RoleHolder()->BodyHolder;
  if (!holder) return Log::Error("[{}<{}>]->Init: body holder or provider NOT exists!", GetObject().name, Tag());
  // A wrong entry is logged and skipped, and the others still count.
  for (auto& [id, name] : holder->bodyBones) {
    const auto bone = Engine::EnumFrom<Game::LumoRoleBoneID>(id);
    if (!bone) Log::Error("[{}<{}>]->InitBones: bone id [{}] NOT exists!", GetObject().name, Tag(), id);
    else if (!role.Dress()->GetBone(name))
      Log::Error("[{}<{}>]->InitBones: bone name [{}] NOT exists!", GetObject().name, Tag(), name);
    else boneNames[*bone] = name;
  }
  // A renderer may be missing now and come with other clothes, so only a name already taken by
  // another id is refused.
  for (auto& [id, name] : holder->bodyRenderers) {
    const auto renderer = Engine::EnumFrom<Game::LumoRoleRendererID>(id);
    if (!renderer) Log::Error("[{}<{}>]->InitRenderers: renderer id [{}] NOT exists!", GetObject().name, Tag(), id);
    else if (std::ranges::any_of(rendererNames, [&](auto& known) { return known.second == name; }))
      Log::Error("[{}<{}>]->InitRenderers: renderer name [{}] ALREADY exists!", GetObject().name, Tag(), name);
    else rendererNames[*renderer] = name;
  }
}

Engine::Object* LumoRoleBody::GetBone(Game::LumoRoleBoneID id) const {
  const auto found = boneNames.find(id);
  return found == boneNames.end() ? nullptr : Owner().Dress()->GetBone(found->second);
}

Engine::SkinnedRenderer* LumoRoleBody::GetRenderer(Game::LumoRoleRendererID id) const {
  const auto found = rendererNames.find(id);
  return found == rendererNames.end() ? nullptr : Owner().Dress()->GetRenderer(found->second);
}

}  // namespace RezeZedi
