#pragma once

#include "game/roles/catalogue/lumo_asset_config_holder.h"
#include "game/roles/dress/lumo_role_body.h"
#include "game/roles/dress/lumo_role_dress.h"
#include "game/roles/dress/lumo_role_shadow.h"

class LMCharacterAnimation;

namespace RezeZedi {

/// A character on the screen. What is done for her is done by units, components of the same object.
class LumoRoleEntity : public Quarvel::GameView {
 public:
  /// Builds and dresses her.
  void Init(LumoRoleHolder& roleHolder);
  bool IsReady() const { return Dress() && Dress()->IsReady(); }

  LumoRoleHolder* RoleHolder() const { return roleHolder; }
  LumoRoleDress* Dress() const { return GetUnit<LumoRoleDress>(); }
  LumoRoleBody* Body() const { return GetUnit<LumoRoleBody>(); }
  /// None when she has none.
  LumoRoleShadow* Shadow() const { return shadow.Get(); }
  LMCharacterAnimation& Animation();

  template <class T>
  T& AddUnit() {
    if (auto* known = GetUnit<T>()) return *known;
    auto& unit = GetObject().Add<T>();
    unit.Init(*this);
    return unit;
  }
  template <class T>
  T* GetUnit() const {
    return Get<T>();
  }
  template <class T>
  void RemoveUnit() {
    Remove(GetUnit<T>());
  }

  /// Under which her clothes are kept, if they are.
  std::string DressRecordKey;
  bool IsDressRecordActive = false;
  /// What she was made of has changed since: the next scene makes her anew.
  bool IsOutdated = false;

 private:
  void Remove(LumoRoleUnitBase* unit);

  LumoRoleHolder* roleHolder = nullptr;
  Ref<LumoRoleShadow> shadow;

  BOOST_DESCRIBE_CLASS(LumoRoleEntity, (Quarvel::GameView), (), (), ())
};

}  // namespace RezeZedi
