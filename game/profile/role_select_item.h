#pragma once

#include "game/roles/dress/lumo_role_entity.h"
#include "shell/buttons/lumo_ui_selectable_button.h"

namespace Game {

/// One of the characters to choose from. She grows under the finger with her frame.
class RoleSelectItem : public RezeZedi::LumoUISelectableButton {
 public:
  Ref<RezeZedi::LumoRoleEntity> linkedRole;

 protected:
  void OnButtonPress(bool press) override;

  BOOST_DESCRIBE_CLASS(RoleSelectItem, (RezeZedi::LumoUISelectableButton), (), (), ())
};

}  // namespace Game
