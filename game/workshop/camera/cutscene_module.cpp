/*
 * Binds the signals through which the control and those who move the camera talk to each other.
 */
#include "game/workshop/camera/cutscene_module.h"

#include "engine/classes/class_info.h"
#include "game/workshop/camera/cutscene_control.h"
#include "game/workshop/camera/cutscene_signals.h"

namespace CameraCutscene {

LUMO_CLASS(CutsceneModule);

// Whatever signal CutsceneControl injects has to be bound here.
void CutsceneModule::InitSignals() {
  LumoModuleBase::InitSignals();
  Bind<PlayCutsceneSignal>();
  Bind<CutscenePlayEndSignal>();
  Bind<CutscenePlayWillEndSignal>();
  Bind<StopCutsceneSignal>();
  Bind<PlayTransitionSignal>();
  Bind<TransitionPlayEndSignal>();
  Bind<TransitionPlayInSignal>();
}

}  // namespace CameraCutscene
