// What MainContext binds of the player's state, and what tells of its changes.
#include "app/bindings/main_context.h"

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

// Binds in four steps, signals first and the player's state last. A new signal belongs in
// BindModelEvents and a new state model in BindStateModels, so that this order holds for it too.
void MainContext::BindModels() {
  BindModelEvents();
  BindModelSync();
  BindConfigsModels();
  BindStateModels();
}

// Signals carry the news between parts that don't know each other: the start and end of a sync, a
// lost connection, changes of currency, rank and score. What raises a signal and what listens to
// it both have to get it through these bindings.
void MainContext::BindModelEvents() {
  BindShared<ModelSyncStartSignal>();
  BindShared<ConnectionDisconnectedSignal>();
  BindShared<ModelSyncCompletedSignal>();
  BindShared<UpdateItemsSignal>();
  BindShared<SyncStatesSignal>();
  BindShared<SyncConfigsSignal>();
  BindShared<SyncSharedStateSignal>();
  BindShared<ConnectionAllowUserToSwitchUserSignal>();
  // Bound by the plain Bind with ToSingleton, while the other signals here go through BindShared.
  Bind<ConnectionAllowUserToStartNewGameSignal>().ToSingleton();
  BindShared<UpdateCurrencySignal>();
  BindShared<InsufficientCurrencySignal>();
  BindShared<CurrencyIncreasingSignal>();
  BindShared<CurrencyDecreasingSignal>();
  BindShared<RankUpSignal>();
  BindShared<TopScoreSignal>();
  BindShared<RestrictionsNotMetSignal>();
  BindShared<FirstWinInLevelSignal>();
  // Ties a command to the signal, so raising FirstWinInLevelSignal is enough to run
  // ReportMaxProgressCommand. It is the one signal in this method that gets a command.
  On<FirstWinInLevelSignal>().Run<ReportMaxProgressCommand>();
  BindShared<MatchScoreUpdatedSignal>();
}

// GameStateModel is the model that StartCommand has injected and starts, so its binding must be in
// place before that command runs.
void MainContext::BindStateModels() {
  BindShared<GameStateModel>();
  BindShared<CurrencyStateModel>();
  BindShared<SettingsStateModel>();
  BindShared<InventoryStateModel>();
  BindShared<SocialStateModel>();
  BindShared<ProgressStateModel>();
  BindShared<LevelStateModel>();
  BindShared<RelationshipStateModel>();
  BindShared<RelationshipScoreStateModel>();
  BindShared<RequestStateModel>();
  BindShared<EventStateModel>();
}

}  // namespace Quarvel
