/*
 * Stores the garment kind in the shared config before the base class handles the click.
 */
#include "game/town/map/diy_scene_enter_button.h"

namespace Game {

LUMO_CLASS(DIYSceneEnterButton);

void DIYSceneEnterButton::OnClick() {
  DIYConfigData->CurrSceneType = _diySceneType;
  LumoUINormalButton::OnClick();
}

}  // namespace Game
