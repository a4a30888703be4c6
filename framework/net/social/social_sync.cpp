/*
 * Links network accounts to the player on the server, switches the device to another player and
 * fetches friends' scores. `ConnectToNetwork` starts a routine that stops early if there is
 * nothing to link; otherwise it waits for the connection and sends the account. The answer either
 * leads to `SwitchUser` or stores the link. Scores take a separate path: a freshness check, a
 * request, and then `SaveScores`, which writes the rows and tells the game. Answers arrive later,
 * so their handlers carry copies of what they need.
 */
#include "framework/net/social/social_sync.h"

#include "engine/base/dates.h"
#include "engine/classes/enum_names.h"
#include "engine/world/world.h"
#include "framework/config/configuration.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/data/models/wexo_settings_data.h"
#include "framework/net/model_sync_service.h"
#include "framework/net/player_info_service.h"
#include "framework/net/service_logs.h"
#include "framework/net/social/relationship_state_model.h"
#include "framework/net/social/social_state_model.h"
#include "framework/util/parse.h"
#include "framework/util/qv_preferences.h"

namespace Quarvel {

using Engine::DateTime;
using Engine::NameOf;
using Result = ConnectionHandler::RequestResult;

namespace {

/// Of a level: when its friends' scores were fetched last.
std::string TimeKey(const std::string& levelConfigId) { return "rslt_" + levelConfigId; }

}  // namespace

// Fills `overrides` from the "connection" configuration. A key that is missing or "0" adds no
// entry, and the real account is used for that network.
void SocialSync::Init() {
  const auto connection = Configuration::Get("connection");
  for (const auto& [network, key] : {std::pair(SocialNetwork::Facebook, "fakeSFacebookId"),
                                     {SocialNetwork::GameCenter, "fakeGameCenterId"},
                                     {SocialNetwork::PlayServices, "fakePlayServicesId"}})
    if (connection.ContainsKey(key) && connection[key].ToText() != "0") overrides[network] = connection[key].ToText();
}

void SocialSync::ConnectToNetwork(SocialConnectData account) {
  // Replaced before the routine starts, so the comparison with the stored id, the request and the
  // saved link all use the substitute.
  if (const auto fake = overrides.find(account.network); fake != overrides.end()) {
    socialSyncLog.Info("ConnectToNetwork - {} {} stands in for {}", NameOf(account.network), fake->second,
                       account.userId);
    account.userId = fake->second;
  }
  Engine::World::Get().routines.Start(nullptr, ConnectToNetworkCoro(std::move(account)));
}

Routine SocialSync::ConnectToNetworkCoro(SocialConnectData account) {
  const std::string network = NameOf(account.network);
  // Compares with the id in the local state; the server isn't asked.
  const bool isLinked = account.userId == socialStateModel->GetNetworkUserId(account.network);
  if (isLinked) socialSyncLog.Info("ConnectToNetwork - connected to {}", network);
  // Only a login that the player began herself is confirmed this way.
  if (isLinked && account.initiatedByUser) verificationCompleteSignal->Dispatch(account.network);
  // Without an account there is nothing to link.
  if (isLinked || account.userId.empty()) {
    // Listeners hear of completion even when nothing was sent. No started signal comes before it
    // on this path.
    socialSyncCompletedSignal->Dispatch();
    co_return;
  }
  socialSyncLog.Info("ConnectToNetworkCoro - attempting to set user id of {} to {}", network, account.userId);
  // The routine rests here until the sync loop is connected, so state read before this line may be
  // out of date after it.
  co_yield modelSyncService->WaitForState(ModelSyncService::SyncLoopState::Connected);
  // The server's rows may have told of her account meanwhile.
  account.firstTimeConnect = socialStateModel->GetNetworkUserId(account.network).empty();
  socialSyncStartedSignal->Dispatch();
  // `asked` keeps the player's id from the moment of sending, and the handler compares it with the
  // id at the time of the answer. The account is copied, as the routine has ended by then.
  auto handle = [this, account, asked = PlayerInfoService().PlayerId()](Result result, const std::string& text) {
    // Another account has made this device somebody else's.
    if (asked != PlayerInfoService().PlayerId()) return;
    ConnectionHandler::AnswerLog{socialSyncLog, "HandleConnectToNetworkResponse"}.Write(result, text);
    // The `try` covers the handling as well as the parsing, so a `ParseError` from either ends up
    // below.
    try {
      if (result == Result::Ok) return HandleConnectToNetworkResponse(account, Data::DataElement::Parse(text));
    } catch (const Data::ParseError& error) {
      socialSyncLog.Warning("The server's answer to an account can't be read: {}", error.what());
      // An unreadable answer is then treated like a failure of the server and goes to
      // `HandleErrorResponse`.
      result = Result::InternalServerError;
    }
    modelSyncService->HandleErrorResponse(result, text);
  };
  connectionHandler->SendRequest(this, ServerRequest::ConnectToSocialNetwork(account), std::move(handle));
}

// Decides by the player id in the answer. With "12" on this device, "15" switches to that player,
// "12" stores the link, and "0" or text that is no number does neither. A switch returns at once,
// without storing the link or dispatching completion here.
void SocialSync::HandleConnectToNetworkResponse(const SocialConnectData& account, const Data::DataElement& answer) {
  const std::string playerId = answer["playerId"].ToText(), local = PlayerInfoService().PlayerId();
  const bool isKnown = ParseNumber<int64_t>(playerId).value_or(0) > 0;
  if (isKnown && playerId != local) {
    socialSyncLog.Info("HandleConnectToNetworkResponse - got new user id from server: {}, switching to it from {}",
                       playerId, local);
    // Her rows come with the next login. This player's are put away as they are.
    return SwitchUser(playerId);
  }
  // An answer without this row changes nothing here, and the signal goes out only if `SyncState`
  // returns true.
  if (const auto row = answer["socialState"]; row.Count() > 0) {
    socialSyncLog.Info("Got social update");
    if (gameDB->SyncState("socialState", row.ToText())) syncStatesSignal->Dispatch({"socialState"});
  }
  if (isKnown) {
    socialSyncLog.Info(
        "HandleConnectToNetworkResponse - got same user id, first time connected to this network => saving new "
        "network user id in state.");
    // Comes after the server's row, so this id is written last.
    socialStateModel->SetNetworkUserId(account.network, account.userId);
  }
  socialSyncCompletedSignal->Dispatch();
}

void SocialSync::SwitchUser(const std::string& playerId) {
  // The server counts its players.
  if (!ParseNumber<int64_t>(playerId)) return;
  if (playerId == "0") socialSyncLog.Info("SwitchUser - staring new game");
  else socialSyncLog.Info("SwitchUser - switching to playerId {}", playerId);
  // Has to run before the check below, which reads the player's id anew.
  modelSyncService->SwitchUserAndRestartFlow(playerId);
  // The id is saved only if the switch took effect. Otherwise the saved one stays with the player
  // who is still active.
  if (PlayerInfoService().PlayerId() == playerId) gameDB->SaveSyncInfo("playerId", playerId);
}

void SocialSync::RefreshRelationships() {
  // The answer is dropped, whether it succeeds or fails.
  connectionHandler->SendRequest(this, ServerRequest::RefreshRelationships(), [](Result, const std::string&) {});
}

// Fresh means that the cool-down is enabled, scores for the level are on the device, and the last
// request is recent enough. If one of these fails, the scores are fetched.
bool SocialSync::AreScoresFresh(const std::string& levelConfigId) const {
  if (!WexoSettingsData::Instance().socialScoreRefreshCoolDownEnabled) return false;
  if (!relationshipScoreStateModel->GetScores(levelConfigId)) return false;
  // A missing or unreadable time counts as 0, which in file time is centuries ago, so the scores
  // are stale.
  const auto last = ParseNumber<int64_t>(QVPreferences::GetValue(TimeKey(levelConfigId), "0")).value_or(0);
  const float hours = generalParameterConfigModel->GetFloat("RelationsScoreRequestInterval", 1.0f);
  // With an interval of 1 hour, an age of 40 minutes is fresh and 90 minutes is not. A stored time
  // 5 minutes ahead of the clock gives a negative age, which is not fresh either.
  const auto age = DateTime::UtcNow() - DateTime::FromFileTime(last);
  // The device's clock may have been turned back.
  return age >= Engine::TimeSpan() && age <= Engine::TimeSpan::Hours(hours);
}

void SocialSync::RefreshRelationsScores(const std::string& levelConfigId) {
  if (!ParseNumber<int>(levelConfigId))
    socialSyncLog.Error(
        "SocialSync.RefreshRelationsScores - cannot get score for a non-numeric level config id. levelConfigId={}",
        levelConfigId);
  if (AreScoresFresh(levelConfigId))
    return socialSyncLog.Info("SocialSync.RefreshRelationsScores - Skipping scores refresh...");
  socialSyncLog.Info("SocialSync.RefreshRelationsScores - Attempting to refresh friends scores");
  connectionHandler->SendRequest(this, ServerRequest::GetRelationshipsScores(levelConfigId),
                                 [this, levelConfigId](Result result, const std::string& text) {
                                   // The time is noted for failures too, so with older scores on
                                   // the device the next try waits out the interval. Without any,
                                   // `AreScoresFresh` still says no and the next call asks again.
                                   QVPreferences::SetValue(TimeKey(levelConfigId),
                                                           std::to_string(DateTime::UtcNow().ToFileTime()));
                                   QVPreferences::Save();
                                   if (result == Result::Ok) SaveScores(text);
                                   else socialSyncLog.Info("error getting relationships scores");
                                 });
}

// Stores the rows of the answer and announces the levels that `SaveSharedState` accepted. An
// answer that can't be parsed, or is no array, is logged and changes nothing.
void SocialSync::SaveScores(const std::string& text) {
  socialSyncLog.Info("HandleGetRelationshipsScoresResponse (result=Ok)\nresponse={}", SSubstring(text, 200));
  const std::string table = RelationshipScoreStateData().GetTableName();
  std::set<std::string> levels;
  Data::DataElement rows;
  try {
    rows = Data::DataElement::Parse(text);
  } catch (const Data::ParseError&) {
    // No list either.
  }
  if (rows.Type() != Data::DataType::Array) return socialSyncLog.Warning("relationships scores response bad format A");
  // The rows are written as one group of changes. If rows "3" and "4" come and only "4" returns
  // true, `levels` holds just "4".
  gameDB->ChangeTogether([&] {
    for (const auto& row : rows.Elements())
      if (gameDB->SaveSharedState(table, row["id"].ToText(), row.ToText())) levels.insert(row["id"].ToText());
  });
  // With no row accepted, neither signal goes out.
  if (levels.empty()) return;
  // The table is announced before the levels, so listeners to the scores signal run after those
  // that follow the table.
  syncSharedStateSignal->Dispatch({table});
  relationshipsScoresUpdateSignal->Dispatch(levels);
}

}  // namespace Quarvel
