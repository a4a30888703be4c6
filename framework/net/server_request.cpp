/*
 * Builds the path, body and log name of the questions and messages for the server; nothing is sent
 * here. Paths are put together from small helpers, and ids, names and stamps go through
 * PercentEncode, so that a "&" or "/" in them can't break the path apart. The body alone decides
 * the kind: none makes a question, any text a message. The functions here leave the other members
 * at their defaults of 3 sends and 600 seconds.
 */
#include "framework/net/server_request.h"

#include <fmt/format.h>

#include "engine/classes/enum_names.h"
#include "engine/net/encoding.h"
#include "framework/data/i_game_db.h"
#include "framework/net/player_info_service.h"
#include "framework/net/social/social_network.h"

namespace Quarvel {

using Engine::PercentEncode;

namespace {

// Read anew for each request, so a changed id shows in the next path. Before the server has given
// one this is "0", and OfPlayer begins with "players/0".
std::string PlayerId() { return PercentEncode(PlayerInfoService().PlayerId()); }

/// "players/7" and what follows.
std::string OfPlayer(const std::string& rest) { return "players/" + PlayerId() + rest; }

/// What the server told last, so that it sends only what is newer.
std::string Stamp(IGameDB& gameDB, const char* key) { return PercentEncode(gameDB.LoadSyncInfo(key)); }

// Ends in a slash for the caller to go on from: event "cup" in bucket 3 gives
// "events/cup/bucket/3/leaderboard/", to which GetTopLeaderboard adds "top".
std::string Leaderboard(const std::string& eventId, int bucket) {
  return fmt::format("events/{}/bucket/{}/leaderboard/", PercentEncode(eventId), bucket);
}

}  // namespace

ServerRequest ServerRequest::Login() {
  // Nothing is a single space rather than no body, since a request without one would be a
  // question.
  return {"LoginRequest", fmt::format("players/login?playerId={}&platform=Android", PlayerId()), Nothing};
}

ServerRequest ServerRequest::GetData(IGameDB& gameDB) {
  return {"GetDataRequest",
          OfPlayer(fmt::format("?lastStateUpdate={}&lastConfigUpdate={}&lastSharedUpdate={}&maxProgress={}",
                               Stamp(gameDB, "lastStateUpdate"), Stamp(gameDB, "lastConfigUpdate"),
                               Stamp(gameDB, "lastSharedStateUpdate"), Stamp(gameDB, "maxProgress"))),
          {}};
}

// Unlike GetData this sends no lastConfigUpdate. The stamps are read as the request is built, so
// one that is built before a merge still carries the old ones.
ServerRequest ServerRequest::SyncData(IGameDB& gameDB, std::string rows) {
  return {
      "SaveRequest",
      OfPlayer(fmt::format("?lastStateUpdate={}&lastSharedUpdate={}&maxProgress={}", Stamp(gameDB, "lastStateUpdate"),
                           Stamp(gameDB, "lastSharedStateUpdate"), Stamp(gameDB, "maxProgress"))),
      std::move(rows)};
}

ServerRequest ServerRequest::GetAvatar(const std::string& playerId) {
  return {"GetAvatarRequest", "players/" + PercentEncode(playerId) + "/avatar", {}};
}

ServerRequest ServerRequest::UploadConfig(const std::string& table, std::string rows) {
  return {"UploadConfigDataRequest", "admin/gamedata/" + PercentEncode(table), std::move(rows)};
}

ServerRequest ServerRequest::ConnectToSocialNetwork(const SocialConnectData& account) {
  const std::string path =
      fmt::format("/socialstate?type={}&id={}&socialToken={}&playerName={}&playerEmail={}&playerImage={}",
                  Engine::NameOf(account.network), PercentEncode(account.userId), PercentEncode(account.userToken),
                  PercentEncode(account.userName), PercentEncode(account.email), PercentEncode(account.photoUrl));
  // Only a first connection has a body; a later one goes out as a question with the same kind of
  // path.
  const auto body = account.firstTimeConnect ? std::optional<std::string>("FirstTimeConnect") : std::nullopt;
  return {"ConnectToNetworkRequest", OfPlayer(path), body};
}

ServerRequest ServerRequest::RefreshRelationships() {
  return {"RefreshRelationshipsRequest", OfPlayer("/refreshRelationships"), Nothing};
}

ServerRequest ServerRequest::GetRelationshipsScores(const std::string& levelConfigId) {
  // The server spells it so.
  return {"GetRelationshipsScoresRequest", OfPlayer("/realtionshipsScore/" + PercentEncode(levelConfigId)), {}};
}

ServerRequest ServerRequest::EventSystemRegistration(const std::string& eventId, const std::string& playerName) {
  return {
      "RegisterEventRequest",
      fmt::format("events/{}/players/{}?playerName={}", PercentEncode(eventId), PlayerId(), PercentEncode(playerName)),
      Nothing};
}

ServerRequest ServerRequest::GetTopLeaderboard(const std::string& eventId, int bucket) {
  return {"TopEventLeaderboardRequest", Leaderboard(eventId, bucket) + "top", {}};
}

ServerRequest ServerRequest::GetRankAndNeighbours(const std::string& eventId, int bucket, int score) {
  return {"RankAndNeighboursRequest", Leaderboard(eventId, bucket) + fmt::format("neighbors?score={}", score), {}};
}

ServerRequest ServerRequest::PushNotificationData(const std::string& pushToken) {
  return {"GetTokenRequest", OfPlayer("/pushToken?registerToken=" + PercentEncode(pushToken)), {}};
}

}  // namespace Quarvel
