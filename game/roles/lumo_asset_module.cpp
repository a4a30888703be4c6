/*
 * Registers the dress signal, the two data classes and the two controls, so that injected fields
 * elsewhere can get them.
 */
#include "game/roles/lumo_asset_module.h"

#include "game/roles/catalogue/lumo_asset_control.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/look/shaping_role_data.h"

namespace RezeZedi {

LUMO_CLASS(LumoAssetModule);

void LumoAssetModule::InitSignals() {
  LumoModuleBase::InitSignals();
  Bind<LumoDressItemChangedSignal>();
}

void LumoAssetModule::InitDatas() {
  LumoModuleBase::InitDatas();
  Bind<LumoDressStateModel>();
  Bind<ShapingRoleData>();
}

void LumoAssetModule::InitObjects() {
  LumoModuleBase::InitObjects();
  // The controls are components on this module's own object; one that is already there is taken
  // rather than doubled.
  BindValue<LumoAssetControl>(&GetObject().GetOrAdd<LumoAssetControl>());
  BindValue<LumoRoleControl>(&GetObject().GetOrAdd<LumoRoleControl>());
}

}  // namespace RezeZedi
