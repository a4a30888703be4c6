/*
 * Binds the click and trigger signals that LumoUINormalButton injects, after the base has bound
 * its own.
 */
#include "shell/buttons/lumo_ui_basic_module.h"

#include "shell/buttons/button_signals.h"

namespace RezeZedi {

LUMO_CLASS(LumoUIBasicModule);

void LumoUIBasicModule::InitSignals() {
  LumoModuleBase::InitSignals();
  Bind<LumoUIButtonClickSignal>();
  Bind<LumoUIButtonTriggerClickSignal>();
}

}  // namespace RezeZedi
