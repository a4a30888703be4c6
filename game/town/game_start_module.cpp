/*
 * Sets the game up on top of the shell's start module. The scene table is turned into scene module
 * data, and the game's data classes and sub-modules are bound after those of the base class.
 * StartGame has to come after the binding, since it fetches instances such as DIYCustomizedControl
 * that InitDatas binds.
 */
#include "game/town/game_start_module.h"

#include "engine/base/log.h"
#include "engine/touch/input.h"
#include "framework/kernel/game_application.h"
#include "game/awards/game_center_data.h"
#include "game/awards/game_center_record_model.h"
#include "game/awards/lumo_gc_gpgs_service.h"
#include "game/contest/aside_control.h"
#include "game/contest/contest_data.h"
#include "game/data/game_audio_data.h"
#include "game/data/game_global_data.h"
#include "game/data/game_record_state_model.h"
#include "game/data/game_scene.h"
#include "game/data/game_scene_item_state_model.h"
#include "game/designs/diy_customized_control.h"
#include "game/feed/films/diy_video_likes.h"
#include "game/feed/films/diy_video_record_data.h"
#include "game/gold/game_gold_module.h"
#include "game/roles/catalogue/diy_config_data.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/look/game_role_state_model.h"
#include "game/roles/lumo_asset_module.h"
#include "game/social/gld_control.h"
#include "game/social/gld_module.h"

namespace Game {

LUMO_CLASS(GameStartModule);

void GameStartModule::InitSceneModuleDatas() {
  for (auto& scene : GameScene::Table()) {
    // A row without a file is no scene that can be loaded, so it gets no module data.
    if (scene.file.empty()) continue;
    const auto* module = Engine::ClassInfo::Find(scene.module);
    // An empty module name is allowed and gives a null type in silence. An unknown name is logged,
    // but its scene is still added, with a null type as well.
    if (!module && !scene.module.empty())
      Engine::Log::Error("The scene [{}] names no module: [{}]", scene.file, scene.module);
    AddSceneModuleData(
        {.sceneId = scene.id, .sceneName = std::string(scene.file), .moduleType = module, .waitInit = scene.waitInit});
  }
}

LumoSceneID GameStartModule::SceneOf(std::string_view file) {
  // The table may hold rows with an empty file, so an empty name must not match them; it gives
  // None.
  for (auto& scene : GameScene::Table())
    if (scene.file == file && !file.empty()) return scene.id;
  return LumoSceneID::None;
}

void GameStartModule::InitDatas() {
  LumoStartModule::InitDatas();
  // Whoever asks for the shell's LumoGlobalData gets the game's own class; the audio data below
  // works the same way.
  BindType<RezeZedi::LumoGlobalData, GameGlobalData>();
  BindType<RezeZedi::ILumoAudioData, GameAudioData>();
  Bind<GameRecordStateModel>();
  Bind<GameRoleStateModel>();
  Bind<GameSceneItemStateModel>();
  Bind<GameCenterRecordModel>();
  Bind<LumoGcGpgsService>();
  Bind<GameCenterData>();
  Bind<ContestData>();
  Bind<DIY::DIYConfigData>();
  Bind<DIY::Customized::DIYCustomizedControl>();
  Bind<DIY::Video::DIYVideoConfigData>();
  Bind<DIY::Video::DIYVideoAvatarConfigData>();
  Bind<DIY::Video::DIYVideoEffectConfigData>();
  Bind<DIY::Video::DIYVideoUICommentConfigData>();
  Bind<DIY::Video::DIYVideoRecordData>();
  Bind<DIY::Video::DIYVideoLikes>();
}

void GameStartModule::InitSubModules() {
  LumoStartModule::InitSubModules();
  BindSubModule<RezeZedi::LumoAssetModule>();
  BindSubModule<GLD::GLDModule>();
  BindSubModule<GameGoldModule>();
  BindSubModule<AsideMudule>();
}

void GameStartModule::StartGame() {
  // Loaded before the base class starts the game, but the result is looked at only afterwards, so
  // the base start runs even when the catalogue is missing.
  const bool hasCatalogue = RezeZedi::LumoRoot::GetInstance<RezeZedi::LumoAssetControl>()->LoadConfigData();
  LumoStartModule::StartGame();
  Engine::Input::multiTouch = false;
  // Without clothes there is no game, and her orders would be forgotten as those for garments that are gone.
  if (!hasCatalogue) return Quarvel::GameApplication::InstanceIfAny()->GiveUpDamaged();
  // The return above makes sure that everything from here on has a loaded catalogue to work with.
  RezeZedi::LumoRoot::GetInstance<DIY::Customized::DIYCustomizedControl>()->AddAllDressDatasInAssetConfig();
  RezeZedi::LumoRoot::GetInstance<RezeZedi::LumoRoleControl>()->GetOrCreateMainRole(GameGlobalData::heroineRoleId,
                                                                                    GameGlobalData::heroineName, true);
  RezeZedi::LumoRoot::GetInstance<GLD::GLDControl>()->Startup();
  // Somebody else may sign in before any film is looked at.
  RezeZedi::LumoRoot::GetInstance<DIY::Video::DIYVideoLikes>();
}

}  // namespace Game
