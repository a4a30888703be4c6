/*
 * Runs the game's sync on phones that share one GameServer. A Phone opens the database in its
 * folder and wires a context around it; when it is destroyed the folder stays, so a new Phone on
 * the same folder is the next start of the game. PhonesFixture routes requests to the server, and
 * its Connect and Upload step the frames that the sync needs.
 */
#pragma once

#include "engine/inject/context.h"
#include "framework/config/configuration.h"
#include "framework/data/database/game_db.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/events/application_signals.h"
#include "framework/kernel/services/i_general_dialog_service.h"
#include "framework/net/model_sync_service.h"
#include "framework/net/network_check.h"
#include "framework/net/regional_service.h"
#include "framework/net/server_merge.h"
#include "framework/net/server_time.h"
#include "framework/net/social/relationship_state_model.h"
#include "framework/net/social/social_state_model.h"
#include "framework/net/social/social_sync.h"
#include "framework/net/teams/team_sync_service.h"
#include "framework/util/qv_preferences.h"
#include "tests/framework/data/database/game_db_fixture.h"
#include "tests/server/game_server.h"

namespace Quarvel {

/// The game as it runs on one phone: its folder stays, the rest ends with the game.
class Phone {
 public:
  // The folder must be set before InitDB opens the database there. It is a global setting, so the
  // phone built last decides it.
  explicit Phone(const std::string& folder) {
    Engine::Folders::SetData(folder);
    gameDB.InitDB();
    context.Bind<IGameDB>().ToValue(&gameDB);
    context.Bind<IGeneralDialogService>().To<NullGeneralDialogService>().ToSingleton();
    context.BindShared<SyncConfigsSignal, SyncStatesSignal, SyncSharedStateSignal, ModelSyncStartSignal,
                       ModelSyncCompletedSignal, ConnectionDisconnectedSignal, GamePausedSignal, GameQuitSignal,
                       ServerTime, ServerMerge, ConnectionHandler, SocialImageReadySignal, SocialStateModel,
                       RelationshipScoreStateModel, GeneralParameterConfigModel, SocialSyncStartedSignal,
                       SocialSyncCompletedSignal, SocialNetworkServerVerificationCompleteSignal,
                       RelationshipsScoresUpdateSignal, SocialSync, TeamStateUpdatedSignal, TeamStateModel,
                       TeamScoreUpdatedSignal, PlayerLeavesSignal>();
    context.Bind<RegionalService>().ToValue(nullptr);
    context.Bind<ITeamSyncService>().To<TeamSyncService>().ToSingleton();
    context.Bind<ISyncService, ModelSyncService>().To<ModelSyncService>().ToSingleton();
    // Comes last, because building the service needs what is bound above.
    sync = context.Get<ModelSyncService>().Share();
  }

  /// A letter that nobody else writes.
  void Write(const std::string& letter, int pages) {
    LetterState state;
    state.id = letter;
    state.pages = pages;
    gameDB.UpdateSharedState(state);
  }
  std::map<std::string, int> Letters() {
    std::map<std::string, int> pages;
    for (const auto& letter : gameDB.LoadSharedState<LetterState>()) pages[letter->id] = letter->pages;
    return pages;
  }
  // The id must already have a row in the state table.
  std::string State(const std::string& id) {
    const auto rows = gameDB.LoadStateRawData();
    return std::ranges::find(rows, id, &StateRawData::ID)->RawData;
  }
  int Gold() { return gameDB.LoadState<PurseState>()->gold; }

  // Declared before the context, which holds a pointer to it, and so destroyed after it.
  GameDB gameDB;
  Engine::Context context;
  std::shared_ptr<ModelSyncService> sync;
};

/// Phones of players, one after the other, and the server that they share.
class PhonesFixture : public GameDbFixture {
 protected:
  PhonesFixture() {
    Engine::HttpRequest::SetServer([this](const Engine::HttpRequest& request) -> std::optional<Engine::HttpAnswer> {
      // Pings count too, though they never reach the GameServer.
      ++requests;
      if (request.address.starts_with(NetworkCheck::NetworkCheckUrl())) return Engine::HttpAnswer{"", {}, "pong"};
      return server.Serve(request);
    });
    // The configuration is shared, so the services see this and the destructor has to set it back
    // to Off.
    connection.Set("syncType", "OnDemand");
  }
  ~PhonesFixture() override {
    connection.Set("syncType", "Off");
    Engine::HttpRequest::HoldAnswers(false);
    Engine::HttpRequest::SetServer(nullptr);
  }

  /// Until the phone is connected, or has given up.
  void Connect(Phone& phone) {
    // The start resolves when the phone gives up as well, so a caller that needs a connection must
    // look at sync->State().
    auto start = phone.sync->TryConnectToServer();
    for (int frame = 0; frame < 600 && !start.IsResolved(); ++frame) Step();
    EXPECT_TRUE(start.IsResolved()) << "the game waits for ever";
  }
  void Upload(Phone& phone) {
    // Gives the sync 240 frames and checks nothing; whether the rows arrived is for the caller to
    // see.
    phone.sync->SyncData();
    Step(240);
  }

  static std::string Player() { return QVPreferences::GetValue("playerId", "0"); }

  GameServer server;
  int requests = 0;
  // The same document that everybody reads.
  Data::DataObject connection{Configuration::Get("connection")};
};

}  // namespace Quarvel
