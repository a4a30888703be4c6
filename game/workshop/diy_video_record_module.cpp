/*
 * Binds the signals that report the making of a garment, from the start of a recording through
 * steps and single acts to cover and commit. It only binds them; sending and listening happen
 * elsewhere.
 */
#include "game/workshop/diy_video_record_module.h"

#include "game/workshop/diy_camera_control.h"
#include "game/workshop/diy_video_record_signals.h"

namespace Game::DIY::Video {

LUMO_CLASS(DIYVideoRecordModule);

void DIYVideoRecordModule::InitSignals() {
  LumoModuleBase::InitSignals();
  Bind<DIYVideoInitRecordSignal>();
  Bind<DIYVideoCommitRecordSignal>();
  Bind<DIYVideoCaptureRecordCoverSignal>();
  Bind<DIYVideoStartStepRecordSignal>();
  Bind<DIYVideoEndStepRecordSignal>();
  Bind<DIYVideoCleanStepRecordSignal>();
  Bind<DIYVideoRecordCutTickSignal>();
  Bind<DIYVideoRecordPatternTickSignal>();
  Bind<DIYVideoRecordPaintTickSignal>();
  Bind<DIYVideoRecordDecorationTickSignal>();
}

}  // namespace Game::DIY::Video
