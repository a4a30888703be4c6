/*
 * Binds DailyBonusData, after the base's own data, for the views that inject it.
 */
#include "game/bonus/daily_bonus_module.h"

#include "engine/classes/class_info.h"
#include "game/bonus/daily_bonus_data.h"

namespace Game {

LUMO_CLASS(DailyBonusModule);

void DailyBonusModule::InitDatas() {
  LumoModuleBase::InitDatas();
  Bind<DailyBonusData>();
}

}  // namespace Game
