#include "game/town/game_map_scene_module.h"

#include "game/bonus/daily_bonus_module.h"
#include "game/feed/diy_request_signals.h"
#include "game/feed/diy_video_record_signals.h"
#include "game/feed/films/diy_video_player_signals.h"
#include "game/workshop/camera/cutscene_module.h"
#include "shell/modules/lumo_module_container.h"

namespace Game {

LUMO_CLASS(GameMapSceneModule);

void GameMapSceneModule::InitSignals() {
  LumoSceneModuleBase::InitSignals();
  Bind<GameUpdateAvatarImageSignal>();
  Bind<DIY::Request::DIYRequestSystemStartupSignal>();
  Bind<DIY::Request::DIYRequestSystemProcessFinishSignal>();
  Bind<DIY::Request::DIYRequestContentAmountChangedSignal>();
  // Films are cut with the workshop's shears.
  Bind<DIY::Video::DIYVideoRecordCutTickSignal>();
  Bind<DIY::Video::DIYVideoStartPlayerSignal>();
  Bind<DIY::Video::DIYVideoExitPlayerSignal>();
  Bind<DIY::Video::DIYVideoPlayerEndSignal>();
}

void GameMapSceneModule::InitSubModules() {
  LumoSceneModuleBase::InitSubModules();
  BindSubModule<DailyBonusModule>();
  // For the films that open beside the map.
  BindSubModule<CameraCutscene::CutsceneModule>();
}

}  // namespace Game
