/*
 * Creates characters and keeps the main ones by role key, so that scenes can share them. When
 * saved clothes or looks change from elsewhere, each living main role puts on what is saved and is
 * marked outdated. The next request for it then destroys it and makes a new one.
 */
#include "game/roles/dress/lumo_role_control.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/world/world.h"
#include "game/roles/catalogue/lumo_asset_control.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/roles/look/game_role_state_model.h"
#include "shell/load/lumo_load.h"

namespace RezeZedi {

LUMO_CLASS(LumoRoleControl);

void LumoRoleControl::AddListeners() {
  GameView::AddListeners();
  statesChanged->AddListener(this, &LumoRoleControl::OnStatesChanged);
}

void LumoRoleControl::OnStatesChanged(const std::vector<std::string>& names) {
  // Other states are synced through the same signal, so only these two names lead on.
  const std::string looks[]{LumoDressStateData().GetStateName(), Game::GameRoleStateData().GetStateName()};
  if (std::ranges::find_first_of(names, looks) == names.end()) return;
  for (auto& [key, role] : mainRoles) {
    if (!role) continue;
    // What is chosen from now on belongs to these clothes.
    role->Dress()->WearSaved();
    role->IsOutdated = true;
  }
}

LumoRoleEntity* LumoRoleControl::GetOrCreateMainRole(const std::string& roleId, const std::string& roleName,
                                                     bool recordDress) {
  const auto key = GetRoleKey(roleId, roleName);
  // DestoryMainRole erases the entry, so the reference has to be taken anew afterwards.
  if (const auto& known = mainRoles[key]; known && known->IsOutdated) DestoryMainRole(key);
  auto& role = mainRoles[key];
  // If creation fails, the entry stays empty and the next call tries again. For a role that
  // already exists recordDress has no effect.
  if (!role) role = CreateTempRole(roleId, roleName, &GetObject(), recordDress);
  return role.Get();
}

LumoRoleEntity* LumoRoleControl::CreateTempRole(const std::string& roleId, const std::string& roleName,
                                                Engine::Object* parent, bool recordDress) {
  const auto& catalogue = assetControl->ConfigHolder();
  auto* holder = catalogue ? catalogue->GetRoleHolder(roleId) : nullptr;
  if (!holder) {
    Engine::Log::Error("{}->CreateTempRole: can NOT found role holder for role id {}", Tag(), roleId);
    return nullptr;
  }
  auto& role = LumoLoad::InstantiateOrCreate<LumoRoleEntity>("", parent);
  role.GetObject().name = roleName;
  // Key and flag must be set before Init, since the dress reads both when it first puts on the
  // saved clothes.
  role.DressRecordKey = GetRoleKey(roleId, roleName);
  role.IsDressRecordActive = recordDress;
  role.Init(*holder);
  return &role;
}

// True means that there was an entry, even if its role was already gone.
bool LumoRoleControl::DestoryMainRole(const std::string& roleKey) {
  const auto found = mainRoles.find(roleKey);
  if (found == mainRoles.end()) return false;
  if (found->second) GetWorld().Destroy(found->second->GetObject());
  mainRoles.erase(found);
  return true;
}

// This needs no living role: the saved pieces go through the same GetInitDressItemIds that the
// dress uses.
std::vector<std::string> LumoRoleControl::GetRoleInitDressItemIds(const std::string& roleId,
                                                                  const std::string& roleName) const {
  const auto& catalogue = assetControl->ConfigHolder();
  const auto* holder = catalogue ? catalogue->GetRoleHolder(roleId) : nullptr;
  if (!holder) return {};
  return holder->GetInitDressItemIds(dressStateModel->GetRoleDressItems(GetRoleKey(roleId, roleName)));
}

}  // namespace RezeZedi
