#include "game/town/game_map_scene_module.h"

#include "game/bonus/daily_bonus_module.h"
#include "shell/modules/lumo_module_container.h"

namespace Game {

LUMO_CLASS(GameMapSceneModule);

void GameMapSceneModule::InitSubModules() {
  LumoSceneModuleBase::InitSubModules();
  BindSubModule<DailyBonusModule>();
}

}  // namespace Game
