/*
 * Fills a context with what the economy code needs: services, state and config models, signals,
 * and the commands that some of those signals run. BindEconomy is the sole entry point and calls
 * one helper per area. MainContext calls it from its constructor, after BindNet and before
 * BindModels.
 */
#include "app/bindings/economy_bindings.h"

#include "engine/inject/context.h"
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

namespace Quarvel {

using Engine::Context;

namespace {

void BindRewardService(Context& context) {
  context.BindShared<RewardConfigModel>();
  context.BindShared<RewardItemConfigModel>();
  context.BindShared<RewardStateModel>();
  context.BindShared<RewardService>();
}

// A request signal is tied to the command that carries it out: OpenMysteryBoxSignal runs
// CollectMysteryBoxCommand, DoubleUpMysteryBoxSignal runs DoubleUpMysteryBoxCommand.
// MysteryBoxOpenedSignal gets no command here and is simply there to be listened to or dispatched.
void BindMysteryBox(Context& context) {
  context.BindShared<OpenMysteryBoxSignal>();
  context.On<OpenMysteryBoxSignal>().Run<CollectMysteryBoxCommand>();
  context.BindShared<MysteryBoxOpenedSignal>();
  context.BindShared<DoubleUpMysteryBoxSignal>();
  context.On<DoubleUpMysteryBoxSignal>().Run<DoubleUpMysteryBoxCommand>();
}

void BindStore(Context& context) {
  context.BindShared<RewardItemBoughtSignal>();
  context.BindShared<StoreManager>();
  context.On<ExampleRequestOpenShopSignal>().Run<ExampleShopButtonCommand>();
}

// RestrictionsNotMetSignal, the signal on the same subject, is bound with the model signals in
// BindModelEvents.
void BindRestrictions(Context& context) { context.BindShared<RestrictionVerifier>(); }

void BindEnergySystem(Context& context) {
  context.BindShared<EnergyChargeCompleteSignal>();
  context.BindShared<EnergyConsumedCompleteSignal>();
  context.BindShared<EnergySystemService>();
  context.BindShared<EnergyStateModel>();
}

void BindTickerService(Context& context) {
  context.BindShared<TimerLoopCompleteSignal>();
  context.BindShared<TickerService>();
}

}  // namespace

void BindEconomy(Context& context) {
  BindRewardService(context);
  BindMysteryBox(context);
  BindStore(context);
  BindRestrictions(context);
  BindEnergySystem(context);
  BindTickerService(context);
}

}  // namespace Quarvel
