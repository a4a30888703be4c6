/*
 * Syncs the player's rows through one routine, Flow, which acts on `syncState`: log in, fetch,
 * then upload. Requests go through Ask, whose handlers set the next state before the waiting
 * routine goes on; failures go to HandleErrorResponse, which puts the flow on hold. Other methods
 * steer it through StartFlow, which sets the shared flags and starts a routine only if none is
 * running. TryConnectToServer has to come first, since `syncType` stays Off until it has read the
 * configuration.
 */
#include "framework/net/model_sync_service.h"

#include <strings.h>

#include <algorithm>
#include <map>

#include "engine/classes/enum_names.h"
#include "engine/device/device.h"
#include "engine/world/world.h"
#include "framework/config/configuration.h"
#include "framework/data/models/wexo_settings_data.h"
#include "framework/kernel/services/general_dialog_data.h"
#include "framework/kernel/services/i_general_dialog_service.h"
#include "framework/net/player_info_service.h"
#include "framework/net/server_error_data.h"
#include "framework/net/server_merge.h"
#include "framework/net/server_time.h"
#include "framework/net/service_logs.h"
#include "framework/net/upload_config.h"
#include "framework/util/parse.h"
#include "framework/util/qv_preferences.h"

namespace Quarvel {

using Data::DataElement;
using Engine::NameOf;
using Result = ConnectionHandler::RequestResult;

namespace {

/// Between two uploads.
constexpr double uploadPeriod = 5;

/// A row that can't be understood is of no use to the server either.
template <class Add>
void AddRow(const std::string& json, Add add) {
  // Parsing comes before adding, so a bad row leaves the body as it was and the other rows still
  // go up.
  try {
    add(DataElement::Parse(json));
  } catch (const Data::ParseError& error) {
    modelSyncLog.Warning("A row stays here: {}\n{}", error.what(), json);
  }
}

/// {"playerData": {state: row, ...}, "listStateData": {table: [row, ...], ...}}
std::string BodyOf(const SyncUpdates& updates) {
  Data::DataObject states, tables;
  for (const auto& [id, json] : updates.playerData) AddRow(json, [&](const DataElement& row) { states.Add(id, row); });
  for (const auto& [table, rows] : updates.listStateData) {
    Data::DataArray list;
    for (const auto& json : rows) AddRow(json, [&](const DataElement& row) { list.Add(row); });
    tables.Add(table, list);
  }
  // playerData is there even when it is empty, listStateData only with at least one table. With
  // nothing to upload the body is just {"playerData": {}}.
  Data::DataObject body{{"playerData", states}};
  if (tables.Count() > 0) body.Add("listStateData", tables);
  return body.ToText();
}

}  // namespace

void ModelSyncService::SetPlayer(const std::string& playerId) {
  // The database comes first: should the game end before the preferences are saved,
  // TryConnectToServer copies the id over from there at the next start.
  gameDB->SaveSyncInfo("playerId", playerId);
  QVPreferences::SetValue("playerId", playerId);
  QVPreferences::Save();
}

void ModelSyncService::Init() { gamePaused->AddListener(this, &ModelSyncService::OnGamePaused); }

void ModelSyncService::OnGamePaused() {
  // With what others save when they hear of it. The game may end before there is an answer.
  Engine::World::Get().Later([this, owner = Engine::Owner(this)] {
    // The owner is asked first, as the service may be gone by the time this runs. The raised flag
    // cuts WaitWhileInState short, so the upload doesn't wait for the rest of its period.
    if (owner.IsThere() && syncType == SyncType::Continuous && syncState == SyncLoopState::Connected)
      StartFlow(syncState, true);
  });
}

Promise<> ModelSyncService::TryConnectToServer() {
  connected = {};
  // The game may have ended while the player was switched: she is whose rows are here.
  if (const auto owner = gameDB->LoadSyncInfo("playerId"); !owner.empty()) SetPlayer(owner);
  const auto connection = Configuration::Get("connection");
  // A missing key means Continuous, but a name that is none of the three means OnDemand. Case
  // doesn't matter: "ondemand" is found as OnDemand.
  const std::string type = connection.ContainsKey("syncType") ? connection["syncType"].ToText() : "Continuous";
  std::optional<SyncType> known;
  for (const auto one : {SyncType::Continuous, SyncType::OnDemand, SyncType::Off})
    if (strcasecmp(type.c_str(), NameOf(one).c_str()) == 0) known = one;
  if (!known)
    modelSyncLog.Error(
        "Wrong configuraton in connection config file, the syncType key is not of the type SyncType \n Message "
        "received:{}",
        type);
  syncType = known.value_or(SyncType::OnDemand);
  if (connection.ContainsKey("syncLoopLength")) syncLoopLength = connection["syncLoopLength"].ToFloat();
  isSyncEnabled = !connection.ContainsKey("syncEnabled") || connection["syncEnabled"].ToBool();
  // Only a debug build can be kept from the server by the settings; any other build ignores them.
  const bool isWanted = !Engine::Device::Facts().isDebugBuild || WexoSettingsData::Instance().isConnectionEnabled;
  if (!isWanted)
    modelSyncLog.Info("Editor Connection is disabled in wexo settings - will not fetch GLD from the server");
  if (UploadConfig::IsUploadScene()) {
    modelSyncLog.Info("Running in upload mode - skipping connection with the server...");
    syncType = SyncType::Off;
  }
  if (syncType == SyncType::Off || !isWanted) {
    connected.Resolve();
    return connected;
  }
  // Two routines side by side: this one limits how long the game's start is held up, the flow does
  // the work.
  Engine::World::Get().routines.Start(nullptr, WaitForState(SyncLoopState::Connected));
  StartFlow(SyncLoopState::LoggingIn, false);
  return connected;
}

Routine ModelSyncService::WaitForState(SyncLoopState wanted) {
  constexpr double step = 0.1;
  modelSyncLog.Info("Waiting for state={} (current={})", NameOf(wanted), NameOf(syncState));
  double waited = 0;
  // Looks every 0.1 seconds. `waited` adds up the steps and doesn't read a clock, so with a length
  // of 5 it gives up after about fifty of them.
  for (; syncState != wanted && syncState != SyncLoopState::DisconnectedOnHold && waited < syncLoopLength;
       waited += step)
    co_yield Engine::Seconds(step);
  modelSyncLog.Info("ModelSyncService state: {} Waited for state={} {} seconds.", NameOf(syncState), NameOf(wanted),
                    waited);
  // In the wanted state the promise is left to HandleData, which resolves it itself.
  if (syncState == wanted) co_return;
  // A halt is no time out. The difference matters, because Flow neither logs in nor fetches while
  // `isTimedOut` is set, and late answers are dropped.
  isTimedOut = syncState != SyncLoopState::DisconnectedOnHold;
  if (isTimedOut) modelSyncLog.Info("ModelSync - Timing out...");
  StopWaiting();
}

// Also called when the server couldn't be reached in time, so the signal is no proof that fresh
// rows have come.
void ModelSyncService::StopWaiting() {
  syncCompleted->Dispatch();
  connected.Resolve();
}

Routine ModelSyncService::WaitWhileInState(double seconds, SyncLoopState during) {
  constexpr double step = 0.1;
  isTimedOut = false;
  // The wait ends when the flag changes, not when it is set. On hold it may be set from the
  // beginning, and a plain test would then end each wait at once.
  const bool isUploadDue = isUploadWanted;
  for (; seconds > 0 && syncState == during && isUploadWanted == isUploadDue; seconds -= step)
    co_yield Engine::Seconds(std::min(seconds, step));
}

void ModelSyncService::StartFlow(SyncLoopState from, bool sync) {
  if (syncType == SyncType::Off) return;
  isTimedOut = false;
  // A running flow isn't started again: it finds the new state at its next turn.
  syncState = from;
  // Only ever raised here, so a call without `sync` doesn't lose an upload that is still due.
  isUploadWanted = isUploadWanted || sync;
  if (!flow.IsRunning()) flow = Engine::World::Get().routines.Start(nullptr, Flow());
}

Routine ModelSyncService::Flow() {
  using enum SyncLoopState;
  // Each turn does one step and then looks at the state again. A good start goes from LoggingIn to
  // GettingSync to Connected. Continuous then waits 5 seconds, raises the flag, uploads and waits
  // again, while OnDemand ends as soon as no upload is wanted. The flag is cleared before the
  // upload is sent, so a wish that comes during it leads to another one.
  while (true) {
    if (syncState == LoggingIn && !isTimedOut) co_yield TryLogin();
    else if (syncState == GettingSync && !isTimedOut) co_yield TryGetPlayerData();
    else if (syncState == Connected && std::exchange(isUploadWanted, false)) co_yield TrySyncData();
    else if (syncType != SyncType::Continuous || syncState == LoggingIn || syncState == GettingSync) co_return;
    else {
      co_yield WaitWhileInState(syncState == Connected ? uploadPeriod : 1, syncState);
      // On hold nothing clears the flag, so the first turn after the connection is back uploads at
      // once.
      isUploadWanted = true;
    }
  }
}

RoutineHandle ModelSyncService::Ask(const char* handler, ServerRequest request, Use use) {
  // Copied out before the request is moved away below, since the handler still needs the name.
  const std::string name = request.name;
  auto handle = [this, handler, name, use](Result result, const std::string& text) {
    if (result == Result::AnotherPlayer) return;
    // The answer to a login holds her token.
    const std::string response = name == "LoginRequest" ? "" : "\nresponse=" + SSubstring(text, 200);
    modelSyncLog.Info("{} (result={}){}", handler, NameOf(result), response);
    // What `use` throws is caught here as well. That is how HandleLogin, HandleData and the upload
    // refuse an answer that parses but makes no sense: it counts as an InternalServerError, and
    // the flow halts.
    try {
      if (result == Result::Ok) return use(DataElement::Parse(text));
    } catch (const std::runtime_error& error) {
      modelSyncLog.Warning("The server's answer to {} can't be read: {}", name, error.what());
      // What is left of it may hold her token, which has no place in a log.
      return HandleErrorResponse(Result::InternalServerError, "");
    }
    HandleErrorResponse(result, text);
  };
  return connectionHandler->SendRequest(this, std::move(request), std::move(handle));
}

Routine ModelSyncService::TryLogin() {
  modelSyncLog.Info("TryLogin");
  // The old token goes first, so none is left behind if the login fails.
  gameDB->SaveSyncInfo("token", "");
  const auto answer =
      Ask("HandleLoginResponse", ServerRequest::Login(), [this](const DataElement& text) { HandleLogin(text); });
  co_yield answer;
}

void ModelSyncService::HandleLogin(const DataElement& answer) {
  // The game has gone on without the server. The state stays LoggingIn, which Flow doesn't act on
  // after a time out, so the routine ends at its next turn.
  if (isTimedOut) return modelSyncLog.Warning("ModelSync - Stopping sync flow due to time out");
  const int64_t playerId = answer["playerId"].ToLong();
  // "0" stands here for a player whom the server doesn't know yet, so neither it nor a negative
  // number can be the answer to a login.
  if (playerId <= 0) throw std::runtime_error("it names no player");
  modelSyncLog.Info("Got playerId:{}", playerId);
  SetPlayer(std::to_string(playerId));
  gameDB->SaveSyncInfo("token", answer["token"].ToText());
  syncState = SyncLoopState::GettingSync;
}

Routine ModelSyncService::TryGetPlayerData() {
  modelSyncLog.Info("TryGetPlayerData");
  const auto answer = Ask("HandleGetdataResponse", ServerRequest::GetData(*gameDB),
                          [this](const DataElement& text) { HandleData(text); });
  co_yield answer;
}

void ModelSyncService::HandleData(const DataElement& answer) {
  if (isTimedOut) return modelSyncLog.Warning("ModelSync - Stopping sync flow due to time out");
  if (isEditorMode) {
    merge->MergeConfigs(answer);
    // On hold the flow never reaches the upload, and WaitForState stops waiting and resolves the
    // promise.
    syncState = SyncLoopState::DisconnectedOnHold;
    return;
  }
  // Asked before the merge, which may change it.
  const bool isAll = merge->WantsAll();
  // Without the server's rows nothing may go up over them.
  if (!merge->MergeData(answer)) throw std::runtime_error("its rows can't be stored");
  // Uploads without an answer that haven't arrived either.
  gameDB->SetSyncStatus(SyncStatus::InProgress, SyncStatus::Outdated);
  // The merge has only now found that it needs everything. The state stays GettingSync, so the
  // flow fetches again. If everything was wanted before this fetch too, the code goes on instead
  // of going round forever.
  if (!isAll && merge->WantsAll()) return;
  // From now on SyncData may start at Connected, without a login.
  isLoggedIn = true;
  syncState = SyncLoopState::Connected;
  if (answer.ContainsKey("runFullSync") && answer["runFullSync"].ToBool()) {
    modelSyncLog.Info("ModelSync - Running full sync");
    // All her rows count as changed, and the raised flag sends them at the flow's next turn, even
    // when the sync is OnDemand.
    gameDB->SetStateDataAsOutdated();
    isUploadWanted = true;
  }
  modelSyncLog.Info("Sending event OnModelSyncCompleted");
  StopWaiting();
}

Routine ModelSyncService::TrySyncData() {
  const auto updates = gameDB->GetOutdatedData();
  const std::string body = BodyOf(updates);
  modelSyncLog.Info("TrySyncData updates:\n{}", body);
  // Keeps its own copy of what was sent, so that the answer marks these rows and not whatever is
  // outdated by then.
  const auto take = [this, updates](const DataElement& text) {
    if (!ServerMerge::IsAnswer(text)) throw std::runtime_error("it says nothing of the rows");
    // First, so that the server may have changed what it was sent.
    gameDB->SetSyncStatus(updates, SyncStatus::Updated);
    merge->MergeUploadAnswer(text);
  };
  // Without an answer nobody knows whether it has arrived: the next fetch tells.
  const auto answer = Ask("HandleSyncStateResponse", ServerRequest::SyncData(*gameDB, body), take);
  co_yield answer;
}

void ModelSyncService::SyncData() {
  if (syncType != SyncType::OnDemand)
    return modelSyncLog.Warning("SyncData will only work when syncType is OnDemand, sync type is now {}",
                                NameOf(syncType));
  if (!isSyncEnabled) return modelSyncLog.Warning("DataSync is disabled, will not attempt to sync player state");
  // Refused only after a first successful fetch, for instance while the flow is on hold. Before
  // that the call goes through and starts with a login.
  if (isLoggedIn && syncState != SyncLoopState::Connected)
    return modelSyncLog.Warning(
        "Sync Data was called before sync state is ready, listen to the ModelSyncCompletedSignal to know "
        "when it is safe to sync data. Current Sync State:{}",
        NameOf(syncState));
  // The flag outlasts login and fetch, so the upload follows as soon as the state is Connected.
  StartFlow(isLoggedIn ? SyncLoopState::Connected : SyncLoopState::LoggingIn, true);
}

void ModelSyncService::SwitchUserAndRestartFlow(const std::string& playerId) {
  // When the rows can't be switched, she stays who she was and the flow isn't touched.
  if (!merge->SwitchPlayer(QVPreferences::GetValue("playerId", "0"), playerId)) return;
  // Before the new login starts, so that no answer meant for the last player is merged into the
  // new one's rows.
  ConnectionHandler::ForgetPlayer();
  SetPlayer(playerId);
  // Her own stamp stays while an upload of hers is without an answer: only what is newer tells whether it has arrived.
  gameDB->SaveSyncInfo("lastSharedStateUpdate", ServerMerge::longAgo);
  if (gameDB->GetStateNames(SyncStatus::InProgress).empty())
    gameDB->SaveSyncInfo("lastStateUpdate", ServerMerge::longAgo);
  syncStart->Dispatch();
  StartFlow(SyncLoopState::LoggingIn, true);
}

void ModelSyncService::RestartFlow(bool sync) {
  syncStart->Dispatch();
  StartFlow(SyncLoopState::GettingSync, sync);
}

void ModelSyncService::ResumeConnectionAfterHold() {
  syncStart->Dispatch();
  StartFlow(SyncLoopState::LoggingIn, false);
}

void ModelSyncService::HandleErrorResponse(Result result, const std::string& text) {
  static const std::map<Result, FlowDisconnectReason> reasons{
      {Result::NoInternet, FlowDisconnectReason::NoInternet},
      {Result::CantReachServer, FlowDisconnectReason::CantReachServer},
      {Result::UnAuthorized, FlowDisconnectReason::ExpiredToken},
      {Result::InternalServerError, FlowDisconnectReason::ServerInternalError}};
  // Ask has sorted this out already, but others call this method directly.
  if (result == Result::AnotherPlayer) return;
  modelSyncFailureLog.Info("ModelSync.HandleErrorResponse (result={})\nresponse: {}", NameOf(result),
                           SSubstring(text, 200));
  // Has to come before HandleServerError, which may set the state back to LoggingIn.
  syncState = SyncLoopState::DisconnectedOnHold;
  if (const auto known = reasons.find(result); known != reasons.end()) disconnectReason = known->second;
  // The text may hold a more exact reason, so it is read before the signal passes the reason on.
  if (result == Result::OkWithErrorInside) HandleServerError(text);
  disconnected->Dispatch(disconnectReason);
}

void ModelSyncService::HandleServerError(const std::string& text) {
  const auto error = ServerErrorData::Of(text);
  if (error.code == ServerErrorData::ClientUpdateRequired) disconnectReason = FlowDisconnectReason::ClientUpdateStarted;
  if (error.code == ServerErrorData::ExpiredToken) disconnectReason = FlowDisconnectReason::ExpiredToken;
  // What follows is only for a player whom the server doesn't know, and just this exact message
  // tells of her. Other errors leave the flow on hold.
  if (error.code != ServerErrorData::ServerError || error.message != "User not foundPlayer not found") return;
  // It has just refused a new one.
  if (PlayerInfoService().PlayerId() == "0") return;
  modelSyncLog.Info("ModelSync.HandleErrorResponse() - PlayerId not found on server => staring new game");
  // As "0" she logs in as somebody new. Should the server refuse that too, the check above ends
  // it, so this can't repeat without end.
  SetPlayer("0");
  gameDB->SaveSyncInfo("lastStateUpdate", "");
  // She keeps what she has: the server gets all of it again.
  gameDB->SetSyncStatus(SyncStatus::Updated, SyncStatus::Outdated);
  // Takes back the hold that HandleErrorResponse has just set. A flow that is still running logs
  // in at its next turn.
  syncState = SyncLoopState::LoggingIn;
  syncStart->Dispatch();
  // The flow may rest when somebody else's request has failed.
  if (!isTimedOut) StartFlow(SyncLoopState::LoggingIn, false);
}

void ModelSyncService::ShowErrorDialog(const std::string& title, const std::string& message,
                                       const std::string& button) {
  GeneralDialogData data{.title = title, .message = message, .hasCloseButton = false};
  // With an empty text the dialog has no button at all, and no close button either.
  if (!button.empty())
    data.buttons.push_back(std::make_shared<DialogButtonData>(button, [this] { ResumeConnectionAfterHold(); }));
  generalDialog->Show(data, true, false, false);
}

// Nothing stored, or something that is no number, counts as 0.
int ModelSyncService::GetMaxProgress() { return ParseNumber<int>(gameDB->LoadSyncInfo("maxProgress")).value_or(0); }

void ModelSyncService::ReportMaxProgress(int progress) {
  gameDB->SaveSyncInfo("maxProgress", std::to_string(progress));
}

void ModelSyncService::GetServerTime() {
  if (syncType == SyncType::Off) return;
  // A failure here goes to HandleErrorResponse like any other and puts the whole flow on hold.
  Ask("HandleServerTimeResponse", ServerRequest::GetServerTime(), [this](const DataElement& answer) {
    if (answer.ContainsKey("serverTime")) serverTime->Set(answer["serverTime"].ToText());
  });
}

}  // namespace Quarvel
