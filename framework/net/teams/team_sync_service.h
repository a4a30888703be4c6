#pragma once

#include "engine/base/dates.h"
#include "engine/inject/promise.h"
#include "framework/net/connection_handler.h"
#include "framework/net/teams/team_data.h"

namespace Quarvel {

class GeneralParameterConfigModel;
class RegionalService;
class ServerTime;
class SocialStateModel;

/// The places of the player and of the player's team, before and after.
struct RankChange {
  int teamRank = 0, previousTeamRank = 0, playerRank = 0, previousPlayerRank = 0;

  bool IsPlayerRankChanged() const { return playerRank != previousPlayerRank; }
  bool IsTeamRankChanged() const { return teamRank != previousTeamRank; }
  std::string ToString() const { return Engine::ToJson(*this); }

  BOOST_DESCRIBE_CLASS(RankChange, (), (teamRank, previousTeamRank, playerRank, previousPlayerRank), (), ())
};
struct RankChangedSignal : Signal<RankChange> {};
/// The team's new score.
struct TeamScoreUpdatedSignal : Signal<int> {};

/// The server's teams. What it can't tell is rejected.
class ITeamSyncService {
 public:
  virtual ~ITeamSyncService() = default;
  /// By the beginning of their names.
  virtual Promise<std::vector<TeamData>> GetTeamsByName(const std::string& begin) = 0;
  virtual Promise<std::vector<TeamData>> GetTopTeams(bool calculateRankChanges) = 0;
  /// Of the player's team.
  virtual Promise<std::vector<TeamStateData>> GetTeamTopPlayers() = 0;
  virtual Promise<TopData> RefreshTopIds() = 0;
  /// Founds one.
  virtual Promise<> AddTeam(const TeamData& team) = 0;
  virtual Promise<TeamStateData> JoinTeam(const std::string& teamId) = 0;
  virtual Promise<TeamData> GetTeamData(const std::string& teamId) = 0;
  /// Adds to the score of the player's team, and gives the new one.
  virtual Promise<int> UpdateTeamScore(int scoreToAdd) = 0;
  /// Scores begin anew once a day.
  virtual Engine::TimeSpan TimeUntilNextTeamScoreReset() const = 0;
};

class TeamSyncService : public Engine::Thing, public ITeamSyncService {
 public:
  Promise<std::vector<TeamData>> GetTeamsByName(const std::string& begin) override;
  Promise<std::vector<TeamData>> GetTopTeams(bool calculateRankChanges) override;
  Promise<std::vector<TeamStateData>> GetTeamTopPlayers() override;
  Promise<TopData> RefreshTopIds() override;
  Promise<> AddTeam(const TeamData& team) override;
  Promise<TeamStateData> JoinTeam(const std::string& teamId) override;
  Promise<TeamData> GetTeamData(const std::string& teamId) override;
  Promise<int> UpdateTeamScore(int scoreToAdd) override;
  Engine::TimeSpan TimeUntilNextTeamScoreReset() const override;

 private:
  /// The team's own country, or else the player's.
  Promise<std::string> Country();
  /// As its members see the player.
  std::string PlayerQuery() const;
  int TellScore(int score);

  Inject<ConnectionHandler> connectionHandler;
  Inject<TeamStateModel> teamStateModel;
  Inject<SocialStateModel> socialStateModel;
  Inject<RegionalService> regionalService;
  Inject<ServerTime> serverTime;
  Inject<GeneralParameterConfigModel> generalParameterConfigModel;
  Inject<TeamScoreUpdatedSignal> teamScoreUpdatedSignal;
};

}  // namespace Quarvel
