#include "game/feed/films/diy_video_play_module.h"

#include "game/feed/films/diy_video_player_signals.h"
#include "game/workshop/diy_video_record_signals.h"

namespace Game::DIY::Video {

LUMO_CLASS(DIYVideoPlayModule);

void DIYVideoPlayModule::InitSignals() {
  LumoModuleBase::InitSignals();
  Bind<DIYVideoStartPlayerSignal>();
  Bind<DIYVideoPlayerEndSignal>();
  // Films are cut with the workshop's shears.
  Bind<DIYVideoRecordCutTickSignal>();
}

}  // namespace Game::DIY::Video
