#pragma once

#include <boost/describe/enum.hpp>

#include "engine/inject/promise.h"
#include "framework/config/data_element.h"
#include "framework/data/i_game_db.h"
#include "framework/events/application_signals.h"
#include "framework/net/connection_handler.h"
#include "framework/net/i_sync_service.h"
#include "framework/net/sync_flow_signals.h"

namespace Quarvel {

class IGeneralDialogService;
class ServerMerge;
class ServerTime;

/// Keeps the player's rows in step with the game's server: logs in, fetches what is new there, and uploads what has
/// changed here. Without the server the game goes on with the rows that it has.
class ModelSyncService : public Engine::Thing, public ISyncService {
 public:
  enum class SyncLoopState { LoggingIn, GettingSync, Connected, DisconnectedOnHold };
  enum class SyncType {
    /// Uploads every few seconds.
    Continuous,
    /// Fetches once, and uploads when it is told to.
    OnDemand,
    Off
  };

  void Init();
  /// In an editor of the game's content only the configuration comes from the server, and nothing goes up.
  void Init(bool editorMode) { isEditorMode = editorMode; }
  /// Resolved when the server's data is there, or is no longer waited for.
  Promise<> TryConnectToServer();
  /// Ends with the state, when the time for it is up, or when the flow has come to a halt.
  Routine WaitForState(SyncLoopState wanted);
  SyncLoopState State() const { return syncState; }

  /// From now on she is another player of the server's, with rows of her own.
  void SwitchUserAndRestartFlow(const std::string& playerId);
  /// Fetches again, without a new login.
  void RestartFlow(bool sync);
  void ResumeConnectionAfterHold();

  /// For everybody whose request to the game's server has failed: the flow halts.
  void HandleErrorResponse(ConnectionHandler::RequestResult result, const std::string& text);
  /// With a text for the button that tries again, if there is to be one.
  void ShowErrorDialog(const std::string& title, const std::string& message, const std::string& button);

  int GetMaxProgress() override;
  void ReportMaxProgress(int progress) override;
  void SyncData() override;
  void GetServerTime() override;

 private:
  using Use = std::function<void(const Data::DataElement& answer)>;

  /// Who she is stands with her rows, too.
  void SetPlayer(const std::string& playerId);
  Routine Flow();
  void StartFlow(SyncLoopState from, bool sync);
  Routine WaitWhileInState(double seconds, SyncLoopState during);
  Routine TryLogin();
  Routine TryGetPlayerData();
  Routine TrySyncData();

  /// Hands over a good answer, unless it is meant for another player or comes too late. Everything else is a failure.
  RoutineHandle Ask(const char* handler, ServerRequest request, Use use);
  void HandleLogin(const Data::DataElement& answer);
  void HandleData(const Data::DataElement& answer);
  void StopWaiting();
  void OnGamePaused();
  void HandleServerError(const std::string& text);

  SyncLoopState syncState = SyncLoopState::LoggingIn;
  /// Off until the configuration has been read.
  SyncType syncType = SyncType::Off;
  FlowDisconnectReason disconnectReason = FlowDisconnectReason::Undefined;
  /// How long the game's start waits for the server.
  float syncLoopLength = 5;
  bool isSyncEnabled = true, isLoggedIn = false, isUploadWanted = false, isEditorMode = false;
  /// The game has gone on without the server.
  bool isTimedOut = false;
  RoutineHandle flow;
  Promise<> connected;

  Inject<IGameDB> gameDB;
  Inject<ServerTime> serverTime;
  Inject<ServerMerge> merge;
  Inject<ConnectionHandler> connectionHandler;
  Inject<IGeneralDialogService> generalDialog;
  Inject<GamePausedSignal> gamePaused;
  Inject<ModelSyncStartSignal> syncStart;
  Inject<ModelSyncCompletedSignal> syncCompleted;
  Inject<ConnectionDisconnectedSignal> disconnected;

  BOOST_DESCRIBE_NESTED_ENUM(SyncLoopState, LoggingIn, GettingSync, Connected, DisconnectedOnHold)
  BOOST_DESCRIBE_NESTED_ENUM(SyncType, Continuous, OnDemand, Off)
};

}  // namespace Quarvel
