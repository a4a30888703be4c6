// What MainContext binds of framework/net/.
#include "app/bindings/main_context.h"

#include "framework/data/database/game_db.h"
#include "framework/data/i_game_db.h"
#include "framework/data/sync_signals.h"
#include "framework/kernel/game_application.h"
#include "framework/kernel/game_db_initializer.h"
#include "framework/kernel/module_container.h"
#include "framework/log/debugger.h"
#include "framework/net/i_sync_service.h"
#include "framework/matches/match_state_model.h"
#include "framework/matches/multiplayer_views.h"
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
#include "framework/matches/refresh_team_state_command.h"
#include "framework/net/teams/team_state_model.h"
#include "framework/net/teams/team_sync_service.h"
#include "framework/net/timed_events/event_state_model.h"
#include "framework/net/timed_events/event_system_service.h"

namespace Quarvel {

void MainContext::BindMatch() {
  BindShared<MatchEndSignal>();
  BindShared<MatchRestoreSignal>();
  BindShared<MatchStartSignal>();
  BindShared<MatchStateModel>();
  BindShared<RequestMatchStartSignal>();
  BindShared<RequestMultiplayerInviteSignal>();
  BindShared<RequestMultiplayerMatchSignal>();
  BindShared<RequestMultiplayerQuickMatchSignal>();
  BindShared<RequestMultiplayerWaitingRoomSignal>();
}

void MainContext::BindSocialService() {
  BindShared<SocialServiceAuthenticateSignal>();
  On<SocialServiceAuthenticateSignal>().Run<SocialServiceAuthenticateCommand>();
  BindShared<SocialServiceEvents>();
  BindShared<SocialSyncStartedSignal>();
  BindShared<SocialSyncCompletedSignal>();
  BindShared<RequestShowAchievementsSignal>();
  On<RequestShowAchievementsSignal>().Run<ShowAchievementsCommand>();
  BindShared<RequestShowLeaderboardSignal>();
  On<RequestShowLeaderboardSignal>().Run<ShowLeaderboardButtonCommand>();
  BindShared<ReportSocialProgressSignal>();
  BindShared<RelationshipsScoresUpdateSignal>();
  BindShared<RelationshipsUpdateSignal>();
  On<RelationshipsUpdateSignal>().Run<HandleRelationshipsUpdateCommand>();
  BindShared<RequestReceivedSignal>();
  On<RequestReceivedSignal>().Run<OnRequestReceivedCommand>();
  BindShared<RequestsManager>();
}

void MainContext::BindSocialNetworkService() {
  BindShared<SocialNetworkInitSignal>();
  BindShared<SocialNetworkLoginCompletedSignal>();
  BindShared<SocialNetworkPhotoSignal>();
  BindShared<SocialNetworkAppRequestSignal>();
  BindShared<SocialNetworkUserNameReadySignal>();
  BindShared<SocialNetworkServerVerificationCompleteSignal>();
  BindShared<SocialImageReadySignal>();
  BindShared<SocialProgressUpdatedSignal>();
  On<SocialNetworkInitSignal>().Run<OnSocialNetworkInitCommand>();
  On<SocialNetworkLoginCompletedSignal>().Run<SocialNetworkAuthenticateCommand>();
  On<SocialNetworkAppRequestSignal>().Run<SocialNetworkAppRequestResultCommand>();
  On<SocialNetworkServerVerificationCompleteSignal>().Run<HandleSocialServerVerificationCompleteCommand>();
  On<SocialNetworkUserEmailReadySignal>().Run<SocialNetworkUserEmailReadyCommand>();
}

void MainContext::BindModelSync() {
  const auto* database = application.ModuleContainer().Get<GameDbInitializer>();
  Debugger::Assert(database != nullptr, "there is no game database");
  Bind<IGameDB>().ToValue(database->GameDB()).CrossContext();
  BindShared<ServerTime>();
  BindShared<ServerMerge>();
  Bind<ISyncService, ModelSyncService>().To<ModelSyncService>().ToSingleton().CrossContext();
  Bind<ISocialSync, SocialSync>().To<SocialSync>().ToSingleton().CrossContext();
  BindShared<ServerResponseSignal>();
}

void MainContext::BindEventSystem() {
  BindShared<EventEndedSignal>();
  BindShared<EventConcludedSignal>();
  BindShared<EventSystemService>();
}

void MainContext::BindTeams() {
  BindShared<TeamScoreUpdatedSignal>();
  BindShared<TeamStateUpdatedSignal>();
  Bind<ITeamSyncService>().To<TeamSyncService>().ToSingleton().CrossContext();
  BindShared<TeamStateModel>();
  BindShared<RankChangedSignal>();
  On<MatchEndSignal>().Run<RefreshTeamStateCommand>();
}

}  // namespace Quarvel
