#include "game/social/gld_module.h"

#include "game/social/gld_control.h"

namespace Game::GLD {

LUMO_CLASS(GLDModule);

void GLDModule::InitDatas() {
  LumoModuleBase::InitDatas();
  Bind<GLDStateModel>();
}

void GLDModule::CleanDatas() {
  Unbind<GLDStateModel>();
  LumoModuleBase::CleanDatas();
}

void GLDModule::InitObjects() {
  LumoModuleBase::InitObjects();
  BindValue<GLDControl>(&GetObject().GetOrAdd<GLDControl>());
}

void GLDModule::CleanObjects() {
  Unbind<GLDControl>();
  LumoModuleBase::CleanObjects();
}

}  // namespace Game::GLD
