#include "shell/modules/lumo_module_base.h"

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
  CleanSubModules();
  CleanObjects();
  CleanDatas();
  CleanSignals();
}

}  // namespace RezeZedi
