/*
 * Registers the signals, data models and control of the social part with the module system, each
 * in its own hook after the base class has done its share. The models bound here are what the
 * notification command and the mission unit have injected.
 */
#include "game/social/gld_module.h"

#include "engine/world/object.h"
#include "game/orders/diy_request_config_data.h"
#include "game/orders/diy_request_data.h"
#include "game/social/gld_control.h"
#include "game/social/gld_notification_command.h"
#include "game/social/gld_timer_unit.h"
#include "game/social/gld_vote_unit.h"
#include "shell/state/device_signals.h"

namespace Game::GLD {

LUMO_CLASS(GLDModule);

void GLDModule::InitSignals() {
  LumoModuleBase::InitSignals();
  Bind<GLDTimerTargetReachedSignal>();
  Bind<GLDVoteResultGeneratedSignal>();
  BindCommand<RezeZedi::RequestGeneralLocalNotificationSignal, GLDNotificationCommand>();
}

void GLDModule::InitDatas() {
  LumoModuleBase::InitDatas();
  Bind<GLDStateModel>();
  Bind<DIY::Request::DIYRequestConfigData>();
  Bind<DIY::Request::DIYRequestData>();
}

void GLDModule::InitObjects() {
  LumoModuleBase::InitObjects();
  // Reuses a control that the object already has, so there is no second one.
  BindValue<GLDControl>(&GetObject().GetOrAdd<GLDControl>());
}

}  // namespace Game::GLD
