/*
 * Binds the signals through which purchases, stars and gold counters reach each other, once the
 * base module has done its part.
 */
#include "game/gold/game_gold_module.h"

#include "engine/classes/class_info.h"
#include "game/gold/gold_signals.h"

namespace Game {

LUMO_CLASS(GameGoldModule);

void GameGoldModule::InitSignals() {
  LumoModuleBase::InitSignals();
  Bind<GoldBuyItemSignal>();
  Bind<GoldReleaseLockSignal>();
  Bind<GoldUpdateSignal>();
  Bind<GoldCreateAddStarSignal>();
  Bind<FansCreateAddStarSignal>();
  Bind<GameCollectStarSignal>();
}

}  // namespace Game
