#pragma once

#include <optional>
#include <string>

namespace Quarvel {

class IGameDB;
struct SocialConnectData;

/// What the game's server is asked. The path follows the server's address.
struct ServerRequest {
  /// In the log.
  std::string name;
  std::string path;
  /// None for a question, with one it is a message.
  std::optional<std::string> body;
  /// What can't be delivered is sent again, up to so many times in all. Whatever adds or reports goes out once.
  int sends = 3;
  /// Seconds that the server has for its whole answer, each time.
  long longestSeconds = 600;

  // Her rows.
  static ServerRequest Login();
  static ServerRequest GetData(IGameDB& gameDB);
  static ServerRequest SyncData(IGameDB& gameDB, std::string rows);
  static ServerRequest GetAvatar(const std::string& playerId);
  /// Rows of a configuration, for tools.
  static ServerRequest UploadConfig(const std::string& table, std::string rows);

  // Her friends.
  static ServerRequest ConnectToSocialNetwork(const SocialConnectData& account);
  static ServerRequest RefreshRelationships();
  static ServerRequest GetRelationshipsScores(const std::string& levelConfigId);

  // Competitions.
  static ServerRequest EventSystemRegistration(const std::string& eventId, const std::string& playerName);
  static ServerRequest GetTopLeaderboard(const std::string& eventId, int bucket);
  static ServerRequest GetRankAndNeighbours(const std::string& eventId, int bucket, int score);

  /// The game begins only when it is answered, or has failed.
  static ServerRequest GetVersion() { return {"GetVersionRequest", "version", {}, 3, 3}; }
  static ServerRequest GetServerTime() { return {"GetServerTime", "serverTime", {}}; }
  static ServerRequest GetCountry() { return {"GetCountryRequest", "country", {}}; }
  static ServerRequest PushNotificationData(const std::string& pushToken);

  /// The body of a message that says nothing more.
  static constexpr const char* Nothing = " ";
};

}  // namespace Quarvel
