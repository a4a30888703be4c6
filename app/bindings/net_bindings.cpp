/*
 * Registers what deals with the server and with other players: matches, the social service, the
 * social network, model sync, timed events and teams. Two patterns recur. A signal is bound and
 * then tied to the command that answers it, or a service is bound by interface so that its users
 * don't name the class. MainContext calls BindNet before the economy, model and publishing
 * functions.
 */
#include "app/bindings/net_bindings.h"

#include "engine/inject/context.h"
#include "framework/data/sync_signals.h"
#include "framework/matches/match_state_model.h"
#include "framework/matches/multiplayer_views.h"
#include "framework/matches/refresh_team_state_command.h"
#include "framework/net/i_sync_service.h"
#include "framework/net/model_sync_service.h"
#include "framework/net/server_merge.h"
#include "framework/net/server_time.h"
#include "framework/net/social/request_state_model.h"
#include "framework/net/social/social_commands.h"
#include "framework/net/social/social_service_events.h"
#include "framework/net/social/social_state_model.h"
#include "framework/net/social/social_sync.h"
#include "framework/net/social_signals.h"
#include "framework/net/sync_flow_signals.h"
#include "framework/net/teams/team_state_model.h"
#include "framework/net/teams/team_sync_service.h"
#include "framework/net/timed_events/event_state_model.h"
#include "framework/net/timed_events/event_system_service.h"

namespace Quarvel {

using Engine::Context;

namespace {

// No command is tied to a signal in this group. BindTeams does so for MatchEndSignal.
void BindMatch(Context& context) {
  context.BindShared<MatchEndSignal>();
  context.BindShared<MatchRestoreSignal>();
  context.BindShared<MatchStartSignal>();
  context.BindShared<MatchStateModel>();
  context.BindShared<RequestMatchStartSignal>();
  context.BindShared<RequestMultiplayerInviteSignal>();
  context.BindShared<RequestMultiplayerMatchSignal>();
  context.BindShared<RequestMultiplayerQuickMatchSignal>();
  context.BindShared<RequestMultiplayerWaitingRoomSignal>();
}

// Requests and answers share one scheme: showing achievements or a leaderboard starts with a
// request signal whose command does the work, while RelationshipsUpdateSignal and
// RequestReceivedSignal run commands that handle news coming in. Signals without a command here
// are left to listeners.
void BindSocialService(Context& context) {
  context.BindShared<SocialServiceAuthenticateSignal>();
  context.On<SocialServiceAuthenticateSignal>().Run<SocialServiceAuthenticateCommand>();
  // InitCommand has this class injected, so it is created during start-up and can listen from then
  // on.
  context.BindShared<SocialServiceEvents>();
  context.BindShared<SocialSyncStartedSignal>();
  context.BindShared<SocialSyncCompletedSignal>();
  context.BindShared<RequestShowAchievementsSignal>();
  context.On<RequestShowAchievementsSignal>().Run<ShowAchievementsCommand>();
  context.BindShared<RequestShowLeaderboardSignal>();
  context.On<RequestShowLeaderboardSignal>().Run<ShowLeaderboardButtonCommand>();
  context.BindShared<ReportSocialProgressSignal>();
  context.BindShared<RelationshipsScoresUpdateSignal>();
  context.BindShared<RelationshipsUpdateSignal>();
  context.On<RelationshipsUpdateSignal>().Run<HandleRelationshipsUpdateCommand>();
  context.BindShared<RequestReceivedSignal>();
  context.On<RequestReceivedSignal>().Run<OnRequestReceivedCommand>();
  context.BindShared<RequestsManager>();
}

// Follows a login through its stages: initialisation, completed login and server verification each
// have a signal with a command of its own. App request results and the user's e-mail are handled
// likewise. The photo, image, name and progress signals have no command here.
void BindSocialNetworkService(Context& context) {
  context.BindShared<SocialNetworkInitSignal>();
  context.BindShared<SocialNetworkLoginCompletedSignal>();
  context.BindShared<SocialNetworkPhotoSignal>();
  context.BindShared<SocialNetworkAppRequestSignal>();
  context.BindShared<SocialNetworkUserNameReadySignal>();
  context.BindShared<SocialNetworkServerVerificationCompleteSignal>();
  context.BindShared<SocialImageReadySignal>();
  context.BindShared<SocialProgressUpdatedSignal>();
  context.On<SocialNetworkInitSignal>().Run<OnSocialNetworkInitCommand>();
  context.On<SocialNetworkLoginCompletedSignal>().Run<SocialNetworkAuthenticateCommand>();
  context.On<SocialNetworkAppRequestSignal>().Run<SocialNetworkAppRequestResultCommand>();
  context.On<SocialNetworkServerVerificationCompleteSignal>().Run<HandleSocialServerVerificationCompleteCommand>();
  context.On<SocialNetworkUserEmailReadySignal>().Run<SocialNetworkUserEmailReadyCommand>();
}

void BindModelSync(Context& context) {
  context.BindShared<ServerTime>();
  context.BindShared<ServerMerge>();
  // One object answers to both types. InitCommand asks for ModelSyncService by class to connect to
  // the server, others may ask for ISyncService, and two separate bindings would give them
  // different instances with different state.
  context.Bind<ISyncService, ModelSyncService>().To<ModelSyncService>().ToSingleton().CrossContext();
  // Bound under both types for the same reason: InitCommand has SocialSync injected by class.
  context.Bind<ISocialSync, SocialSync>().To<SocialSync>().ToSingleton().CrossContext();
  context.BindShared<ServerResponseSignal>();
}

// EventStateModel and EventConfigModel, the data for timed events, are bound by BindModels.
void BindEventSystem(Context& context) {
  context.BindShared<EventEndedSignal>();
  context.BindShared<EventConcludedSignal>();
  context.BindShared<EventSystemService>();
}

void BindTeams(Context& context) {
  context.BindShared<TeamScoreUpdatedSignal>();
  context.BindShared<TeamStateUpdatedSignal>();
  context.Bind<ITeamSyncService>().To<TeamSyncService>().ToSingleton().CrossContext();
  context.BindShared<TeamStateModel>();
  context.BindShared<RankChangedSignal>();
  // Adds a command to a signal from another group: when a match ends, the team state is refreshed.
  // MatchEndSignal itself is bound in BindMatch, which BindNet calls first.
  context.On<MatchEndSignal>().Run<RefreshTeamStateCommand>();
}

}  // namespace

// BindMatch stays ahead of BindTeams, so that MatchEndSignal is bound before a command is tied to
// it.
void BindNet(Context& context) {
  BindMatch(context);
  BindSocialService(context);
  BindSocialNetworkService(context);
  BindModelSync(context);
  BindEventSystem(context);
  BindTeams(context);
}

}  // namespace Quarvel
