#include "game/bonus/daily_bonus_module.h"

#include "game/bonus/daily_bonus_data.h"
#include "game/bonus/daily_bonus_signals.h"

namespace Game {

LUMO_CLASS(DailyBonusModule);

void DailyBonusModule::InitSignals() {
  LumoModuleBase::InitSignals();
  Bind<DailyProgressSignal>();
  Bind<DailyProgressStateUpdateSignal>();
  Bind<ControlRewardItem>();
  Bind<GenerCoinGroundSignal>();
}

void DailyBonusModule::InitDatas() {
  LumoModuleBase::InitDatas();
  Bind<DailyBonusData>();
}

}  // namespace Game
