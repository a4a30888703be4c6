/*
 * Binds the signal and the touch control for the scene, each after the base has bound its own; a
 * touch control already on the object is used again.
 */
#include "game/contest/contest_scene_module.h"

#include "game/workshop/ftue_guide_signal.h"
#include "shell/gestures/lumo_touch_priority_control.h"

namespace Game {

LUMO_CLASS(ContestSceneModule);

void ContestSceneModule::InitSignals() {
  LumoSceneModuleBase::InitSignals();
  Bind<DIY::FTUEGuideSignal>();
}

void ContestSceneModule::InitObjects() {
  LumoSceneModuleBase::InitObjects();
  BindValue<RezeZedi::LumoTouchPriorityControl>(&GetObject().GetOrAdd<RezeZedi::LumoTouchPriorityControl>());
}

}  // namespace Game
