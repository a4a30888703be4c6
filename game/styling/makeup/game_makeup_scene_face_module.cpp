/*
 * Decides which make-up table a scene works with: after the base class has set up its data, each
 * module binds ILumoMakeupData to its own table, face or eyes.
 */
#include "game/styling/makeup/game_makeup_scene_face_module.h"

#include "engine/classes/class_info.h"
#include "game/styling/makeup/game_makeup_face_data.h"

namespace Game {

LUMO_CLASS(GameMakeupSceneFaceModule);
LUMO_CLASS(GameMakeupSceneEyesModule);

void GameMakeupSceneFaceModule::InitDatas() {
  LumoMakeupSceneModule::InitDatas();
  BindType<RezeZedi::ILumoMakeupData, GameMakeupFaceData>();
}

void GameMakeupSceneEyesModule::InitDatas() {
  LumoMakeupSceneModule::InitDatas();
  BindType<RezeZedi::ILumoMakeupData, GameMakeupEyesData>();
}

}  // namespace Game
