#pragma once

#include "game/roles/catalogue/lumo_asset_control.h"
#include "game/roles/dress/lumo_role_entity.h"

namespace RezeZedi {

/// Makes characters. The main ones are made once and go from scene to scene in the clothes that they wear; others belong
/// to whoever asked for them.
class LumoRoleControl : public Quarvel::GameView {
 public:
  static std::string GetRoleKey(const std::string& roleId, const std::string& roleName) {
    return roleId + "|" + roleName;
  }

  /// None when the catalogue has nobody to be.
  LumoRoleEntity* GetOrCreateMainRole(const std::string& roleId, const std::string& roleName, bool recordDress);
  LumoRoleEntity* CreateTempRole(const std::string& roleId, const std::string& roleName, Engine::Object* parent,
                                 bool recordDress = false);
  /// False when there is none.
  bool DestoryMainRole(const std::string& roleKey);

  /// What she would wear at first.
  std::vector<std::string> GetRoleInitDressItemIds(const std::string& roleId, const std::string& roleName) const;

  /// Whom the current scene is about.
  Ref<LumoRoleEntity> CurRole;

 private:
  std::map<std::string, Ref<LumoRoleEntity>> mainRoles;

  Inject<LumoAssetControl> assetControl;
  Inject<LumoDressStateModel> dressStateModel;

  BOOST_DESCRIBE_CLASS(LumoRoleControl, (Quarvel::GameView), (), (), ())
};

}  // namespace RezeZedi
