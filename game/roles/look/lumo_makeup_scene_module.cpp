/*
 * Binds the three signals that LumoMakeupControl injects; a derived module that overrides
 * InitSignals has to call this one.
 */
#include "game/roles/look/lumo_makeup_scene_module.h"

#include "engine/classes/class_info.h"
#include "game/roles/look/lumo_makeup_data.h"

namespace RezeZedi {

LUMO_CLASS(LumoMakeupSceneModule);

void LumoMakeupSceneModule::InitSignals() {
  LumoSceneModuleBase::InitSignals();
  Bind<LumoMakeupPaintSignal>();
  Bind<LumoMakeupPaintEndSignal>();
  Bind<MakeupClearSignal>();
}

}  // namespace RezeZedi
