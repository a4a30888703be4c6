#pragma once

#include "engine/inject/inject.h"
#include "engine/world/ref.h"
#include "framework/views/game_view.h"

namespace Engine {
class Object;
}

namespace Quarvel {
struct SyncStatesSignal;
}

namespace RezeZedi {

class LumoAssetControl;
class LumoDressStateModel;
class LumoRoleEntity;

/// Makes characters. The main ones are made once and go from scene to scene in the clothes that they wear, until another
/// player or another phone of hers changes what is saved of them; others belong to whoever asked for them.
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

 protected:
  void AddListeners() override;

 private:
  void OnStatesChanged(const std::vector<std::string>& names);

  std::map<std::string, Ref<LumoRoleEntity>> mainRoles;

  Inject<LumoAssetControl> assetControl;
  Inject<LumoDressStateModel> dressStateModel;
  Inject<Quarvel::SyncStatesSignal> statesChanged;

  BOOST_DESCRIBE_CLASS(LumoRoleControl, (Quarvel::GameView), (), (), ())
};

}  // namespace RezeZedi
