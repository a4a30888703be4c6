/*
 * Binds the signals and sub-modules of the map scene, in both methods after the base class has
 * bound its own.
 */
#include "game/town/game_map_scene_module.h"

#include "game/bonus/daily_bonus_module.h"
#include "game/feed/films/diy_video_play_module.h"
#include "game/orders/diy_request_signals.h"
#include "game/scenes/game_avatar_camera.h"
#include "game/workshop/camera/cutscene_module.h"

namespace Game {

LUMO_CLASS(GameMapSceneModule);

void GameMapSceneModule::InitSignals() {
  LumoSceneModuleBase::InitSignals();
  // GameMapSceneManager injects this signal and those below, except
  // DIYRequestContentAmountChangedSignal, so none of these can be dropped here without changing
  // that class too.
  Bind<GameUpdateAvatarImageSignal>();
  Bind<DIY::Request::DIYRequestSystemStartupSignal>();
  Bind<DIY::Request::DIYRequestSystemProcessFinishSignal>();
  Bind<DIY::Request::DIYRequestContentAmountChangedSignal>();
  Bind<DIY::Request::DIYRequestContentShowSignal>();
  Bind<DIY::Request::DIYRequestContentShowHideSignal>();
}

void GameMapSceneModule::InitSubModules() {
  LumoSceneModuleBase::InitSubModules();
  BindSubModule<DailyBonusModule>();
  BindSubModule<DIY::Video::DIYVideoPlayModule>();
  // For the films that open beside the map.
  BindSubModule<CameraCutscene::CutsceneModule>();
}

}  // namespace Game
