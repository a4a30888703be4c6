#include "game/town/game_map_scene_module.h"

#include "engine/inject/command.h"
#include "game/bonus/daily_bonus_module.h"
#include "game/feed/diy_request_signals.h"
#include "shell/modules/lumo_module_container.h"

namespace Game {

LUMO_CLASS(GameMapSceneModule);

namespace {

using DIY::Request::DIYRequestSystemProcessFinishSignal;
using DIY::Request::DIYRequestSystemStartupSignal;

/// There are no orders yet, so nobody has to be waited for.
class NobodyOrders : public Engine::Command {
 public:
  void Execute() override { finished->Dispatch(); }

 private:
  Inject<DIYRequestSystemProcessFinishSignal> finished;
};

}  // namespace

void GameMapSceneModule::InitSignals() {
  LumoSceneModuleBase::InitSignals();
  Bind<GameUpdateAvatarImageSignal>();
  Bind<DIYRequestSystemProcessFinishSignal>();
  Bind<DIYRequestSystemStartupSignal>();
  BindCommand<DIYRequestSystemStartupSignal, NobodyOrders>();
}

void GameMapSceneModule::InitSubModules() {
  LumoSceneModuleBase::InitSubModules();
  BindSubModule<DailyBonusModule>();
}

}  // namespace Game
