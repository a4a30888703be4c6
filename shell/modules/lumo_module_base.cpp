#include "shell/modules/lumo_module_base.h"

#include "engine/world/world.h"

namespace RezeZedi {

LUMO_CLASS(LumoModuleBase);

void LumoModuleBase::Init(const std::string& moduleId) {
  id = moduleId;
  GetObject().name = "Module_" + GetClass().shortName + (id.empty() ? "" : "_" + id);
  InitSignals();
  StuffSignals();
  InitDatas();
  StuffDatas();
  InitObjects();
  StuffObjects();
  InitSubModules();
  StuffSubModules();
}

void LumoModuleBase::Clean() {
  // One that fails must not keep the others from letting go of their bindings.
  for (auto phase : {&LumoModuleBase::CleanSubModules, &LumoModuleBase::CleanObjects, &LumoModuleBase::CleanDatas,
                     &LumoModuleBase::CleanSignals})
    Engine::World::Guard(this, "Clean", [&] { (this->*phase)(); });
}

}  // namespace RezeZedi
