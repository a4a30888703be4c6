#pragma once

#include "engine/ui/controls/scroll_view.h"
#include "game/roles/look/game_role_state_model.h"
#include "game/scenes/diy_popup_base.h"
#include "shell/buttons/lumo_ui_selectable_button.h"

namespace Game {

/// Where the player comes from.
class SelectCountryPopup : public DIYPopupBase {
 protected:
  void Init() override;

 private:
  void Select(RezeZedi::LumoUISelectableButton& row);
  void ShowSelected();

  Ref<Engine::ScrollView> list;
  /// One stands in for the other until there is something to save.
  Ref<Engine::Object> save, nothingChosen;
  Ref<RezeZedi::LumoUISelectableButton> selected;
  Inject<GameRoleStateModel> roles;

  BOOST_DESCRIBE_CLASS(SelectCountryPopup, (DIYPopupBase), (), (), (list, save, nothingChosen))
};

}  // namespace Game
