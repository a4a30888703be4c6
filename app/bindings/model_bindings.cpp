/*
 * Registers the models and the signals around them, in three groups: signals first, then the
 * config models from BindConfigsModels, then the state models. BindModels is called once by
 * MainContext. Most of the signals are bound here without a command, and other binding functions
 * may tie commands to them.
 */
#include "app/bindings/model_bindings.h"

#include "app/bindings/config_bindings.h"
#include "engine/inject/context.h"
#include "framework/data/models/currency_state_model.h"
#include "framework/data/models/level_state_model.h"
#include "framework/data/models/progress_state_model.h"
#include "framework/data/models/rank_config_model.h"
#include "framework/data/models/settings_state_model.h"
#include "framework/data/sync_signals.h"
#include "framework/economy/inventory_state_model.h"
#include "framework/economy/restriction_verifier.h"
#include "framework/events/game_state_model.h"
#include "framework/matches/match_state_model.h"
#include "framework/net/report_max_progress_command.h"
#include "framework/net/social/relationship_state_model.h"
#include "framework/net/social/request_state_model.h"
#include "framework/net/social/social_state_model.h"
#include "framework/net/social_signals.h"
#include "framework/net/sync_flow_signals.h"
#include "framework/net/timed_events/event_state_model.h"

namespace Quarvel {

using Engine::Context;

namespace {

void BindModelEvents(Context& context) {
  context.BindShared<ModelSyncStartSignal>();
  context.BindShared<ConnectionDisconnectedSignal>();
  context.BindShared<ModelSyncCompletedSignal>();
  context.BindShared<UpdateItemsSignal>();
  context.BindShared<SyncStatesSignal>();
  context.BindShared<SyncConfigsSignal>();
  context.BindShared<SyncSharedStateSignal>();
  context.BindShared<ConnectionAllowUserToSwitchUserSignal>();
  // Not cross-context, unlike the other signals in this function: the singleton belongs to the
  // context that is passed in.
  context.Bind<ConnectionAllowUserToStartNewGameSignal>().ToSingleton();
  context.BindShared<UpdateCurrencySignal>();
  context.BindShared<InsufficientCurrencySignal>();
  // BindAnalytics ties a command to this signal and to the next one. It relies on BindModels
  // having run before BindPublishing.
  context.BindShared<CurrencyIncreasingSignal>();
  context.BindShared<CurrencyDecreasingSignal>();
  context.BindShared<RankUpSignal>();
  context.BindShared<TopScoreSignal>();
  context.BindShared<RestrictionsNotMetSignal>();
  context.BindShared<FirstWinInLevelSignal>();
  // The one tie made in this function: the first win in a level reports the highest progress.
  context.On<FirstWinInLevelSignal>().Run<ReportMaxProgressCommand>();
  context.BindShared<MatchScoreUpdatedSignal>();
}

// State models of two other areas are bound elsewhere: MatchStateModel and TeamStateModel in
// BindNet, RewardStateModel and EnergyStateModel in BindEconomy. A new one belongs in a single
// place, not in several.
void BindStateModels(Context& context) {
  context.BindShared<GameStateModel>();
  context.BindShared<CurrencyStateModel>();
  context.BindShared<SettingsStateModel>();
  context.BindShared<InventoryStateModel>();
  context.BindShared<SocialStateModel>();
  context.BindShared<ProgressStateModel>();
  context.BindShared<LevelStateModel>();
  context.BindShared<RelationshipStateModel>();
  context.BindShared<RelationshipScoreStateModel>();
  context.BindShared<RequestStateModel>();
  context.BindShared<EventStateModel>();
}

}  // namespace

// These calls register classes and don't ask the context for any instance, so no model is
// requested before the bindings are in place.
void BindModels(Context& context) {
  BindModelEvents(context);
  BindConfigsModels(context);
  BindStateModels(context);
}

}  // namespace Quarvel
