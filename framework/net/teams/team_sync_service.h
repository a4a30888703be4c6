#pragma once

#include "engine/base/dates.h"
#include "engine/inject/promise.h"
#include "framework/net/connection_handler.h"
#include "framework/net/teams/team_state_model.h"

namespace Quarvel {

class GeneralParameterConfigModel;
class ServerTime;

/// The places of the player and of the player's team, before and after.
struct RankChange {
  int teamRank = 0, previousTeamRank = 0, playerRank = 0, previousPlayerRank = 0;
};
struct RankChangedSignal : Signal<RankChange> {};
/// The team's new score.
struct TeamScoreUpdatedSignal : Signal<int> {};

/// The server's teams.
class ITeamSyncService {
 public:
  virtual ~ITeamSyncService() = default;
  /// Adds to the score of the player's team, and gives the new one. Rejected without a team.
  virtual Promise<int> UpdateTeamScore(int scoreToAdd) = 0;
  /// Scores begin anew once a day.
  virtual Engine::TimeSpan TimeUntilNextTeamScoreReset() const = 0;
};

/// Asks the server about teams.
class TeamSyncConnectionHandler : public ConnectionHandler {
 public:
  void SendUpdateScoreRequest(Engine::Owner owner, int score, Callback callback);

 private:
  Inject<TeamStateModel> teamStateModel;
};

class TeamSyncService : public Engine::Thing, public ITeamSyncService {
 public:
  Promise<int> UpdateTeamScore(int scoreToAdd) override;
  Engine::TimeSpan TimeUntilNextTeamScoreReset() const override;

 private:
  Inject<TeamSyncConnectionHandler> connectionHandler;
  Inject<TeamStateModel> teamStateModel;
  Inject<ServerTime> serverTime;
  Inject<GeneralParameterConfigModel> generalParameterConfigModel;
  Inject<TeamScoreUpdatedSignal> teamScoreUpdatedSignal;
};

}  // namespace Quarvel
