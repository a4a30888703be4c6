// What MainContext binds of framework/economy/.
#include "app/bindings/main_context.h"

#include "framework/economy/restriction_verifier.h"
#include "framework/economy/rewards/mystery_box_commands.h"
#include "framework/economy/rewards/reward_config_model.h"
#include "framework/economy/rewards/reward_item_config_model.h"
#include "framework/economy/rewards/reward_service.h"
#include "framework/economy/rewards/reward_state_model.h"
#include "framework/economy/store/example_shop_button.h"
#include "framework/economy/store/store_manager.h"
#include "framework/economy/timers/energy_state_model.h"
#include "framework/economy/timers/energy_system_service.h"
#include "framework/economy/timers/ticker_service.h"
#include "framework/sound/sound_manager.h"

namespace Quarvel {

void MainContext::BindRewardService() {
  BindShared<RewardConfigModel>();
  BindShared<RewardItemConfigModel>();
  BindShared<RewardStateModel>();
  BindShared<RewardService>();
}

void MainContext::BindMysteryBox() {
  BindShared<OpenMysteryBoxSignal>();
  On<OpenMysteryBoxSignal>().Run<CollectMysteryBoxCommand>();
  BindShared<MysteryBoxOpenedSignal>();
  BindShared<DoubleUpMysteryBoxSignal>();
  On<DoubleUpMysteryBoxSignal>().Run<DoubleUpMysteryBoxCommand>();
}

void MainContext::BindStore() {
  BindShared<RewardItemBoughtSignal>();
  BindShared<StoreManager>();
  On<ExampleRequestOpenShopSignal>().Run<ExampleShopButtonCommand>();
}

void MainContext::BindRestrictions() { BindShared<RestrictionVerifier>(); }

void MainContext::BindEnergySystem() {
  BindShared<EnergyChargeCompleteSignal>();
  BindShared<EnergyConsumedCompleteSignal>();
  BindShared<EnergySystemService>();
  BindShared<EnergyStateModel>();
}

void MainContext::BindTickerService() {
  BindShared<TimerLoopCompleteSignal>();
  BindShared<TickerService>();
  BindShared<SoundManagerReadySignal>();
}

}  // namespace Quarvel
