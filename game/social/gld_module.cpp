#include "game/social/gld_module.h"

#include "game/social/gld_control.h"

namespace Game::GLD {

LUMO_CLASS(GLDModule);

void GLDModule::InitDatas() {
  LumoModuleBase::InitDatas();
  Bind<GLDStateModel>();
}

void GLDModule::InitObjects() {
  LumoModuleBase::InitObjects();
  BindValue<GLDControl>(&GetObject().GetOrAdd<GLDControl>());
}

}  // namespace Game::GLD
