#pragma once

#include "engine/inject/promise.h"
#include "framework/net/connection_handler.h"
#include "framework/net/timed_events/event_state_model.h"

namespace Quarvel {

struct EventConfigData;
class EventConfigModel;
class ModelSyncService;
class NetworkCheck;
class PlayerInfoService;
class RemoteImageService;
class ServerTime;
class SocialStateModel;

/// A line of a server's leaderboard.
struct LeaderboardPlayerData {
  int64_t playerId = 0;
  int score = 0, rank = 0;
  std::string playerName;

  std::string ToString() const;

  BOOST_DESCRIBE_CLASS(LeaderboardPlayerData, (), (playerId, score, rank, playerName), (), ())
};

/// Of those who compete with the player.
struct EventLeaderboardData {
  /// -1 while she isn't among them.
  int rank = -1;
  /// None when the server couldn't be asked.
  std::optional<std::vector<LeaderboardPlayerData>> leaderboardData;
};

/// What a screen about events has to show.
enum class EventDispatch { noInternet, showCurrent, showAvailable, noEvents, requestFailed };

/// Tells which competition is on, and lets the player take part. Ends are noticed by whoever asks next.
class EventSystemService : public Engine::Thing {
 public:
  void Init();
  /// The one that is on now, or none.
  std::shared_ptr<EventConfigData> GetAvailableEvent();
  /// The player's part in it, once she has joined.
  std::shared_ptr<EventStateData> GetCurrentEvent();
  EventDispatch CheckEventState();
  /// Those that are over and that she hasn't closed yet.
  std::vector<std::shared_ptr<EventStateData>> GetEndedEvents() const;

  // Rejected when the server can't be reached.
  Promise<std::shared_ptr<EventStateData>> RegisterToEvent(const std::string& eventId);
  Promise<EventLeaderboardData> GetRankAndNeighbours(const std::string& eventId);
  /// Without lines in place of a rejection.
  Promise<EventLeaderboardData> GetTopLeaderboard(const std::string& eventId);
  /// Only a better one counts.
  void UpdateEventScore(const std::string& eventId, int score);

  /// Empty for an event without levels.
  std::string GetRandomLevelForEvent(const std::string& eventId) const;
  Engine::TimeSpan TimeUntilEventEnds(const std::string& eventId) const;
  /// By one pattern with days ("{0} days"), or one with hours, minutes and seconds; empty once it is over.
  std::string TimeUntilEventEndsFormatted(const std::string& eventId, const std::string& daily,
                                          const std::string& intraDay) const;

 private:
  void FindNextEvents();
  void LoadAvailableEventBannersToCache();
  std::shared_ptr<EventStateData> StoreRegistration(const Data::DataElement& answer);
  /// What also halts the sync with the server.
  ConnectionHandler::Callback Failure();

  /// Those that have not ended, by their start.
  std::vector<std::shared_ptr<EventConfigData>> nextEvents;

  Inject<IGameDB> gameDB;
  Inject<ServerTime> serverTime;
  Inject<EventConfigModel> eventConfigModel;
  Inject<EventStateModel> eventStateModel;
  Inject<SocialStateModel> socialStateModel;
  Inject<NetworkCheck> networkCheck;
  Inject<PlayerInfoService> playerInfoService;
  Inject<RemoteImageService> remoteImageService;
  Inject<ModelSyncService> modelSyncService;
  Inject<ConnectionHandler> connectionHandler;
  Inject<SyncSharedStateSignal> syncSharedStateSignal;
  Inject<EventEndedSignal> eventEndedSignal;
};

}  // namespace Quarvel
