#pragma once

#include "game/social/gld_leaderboard_config.h"
#include "game/social/gld_state_model.h"

namespace Game::GLD {

/// The ranking of likes: the player among her rivals, who go on while she is away. Her likes are what the game shows as
/// her gold.
class GLDLeaderboardUnit {
 public:
  GLDLeaderboardUnit(GLDStateModel& state, GLDLeaderboardUnitConfigData config);
  /// Puts her among the rivals of the first day, with what she has.
  void InitState();

  /// Hers from now on. With `updateLast` everybody remembers the place that this move took them from; without, and while
  /// she has yet to see the last move, an earlier one, so that several moves count as one. Several changes that belong
  /// together are saved with the last one.
  void CommitMainRoleLikes(int likes, bool updateLast, bool save = true);
  /// The row stays in its place. Never fewer than before, and never more than can be counted.
  static void AddRoleRankLikes(GLDLeaderboardRoleRankData& row, int likes);
  /// The next moves count from here, unless she has yet to see earlier ones.
  void ResetRoleLastRankings();
  /// She has another place than when the ranking was last looked at.
  bool ShouldShowRanking = false;

  /// What the rivals did since she left.
  void RefreshAILikes();
  /// When she has been first for long, the second may pass her.
  void CheckFirstStay();

  /// In the order of their places.
  const std::vector<GLDLeaderboardRoleRankData>& RoleRankDatas() const { return Rows(); }
  int RankRoleTotalCount() const { return static_cast<int>(Rows().size()); }
  const GLDLeaderboardRoleRankData& mainRoleRankData() const { return *MainRow(); }
  bool IsMainRole(const std::string& roleId) const { return roleId == config.MainRoleId; }

  /// None for the player, and for who is unknown.
  const GLDLeaderboardRoleConfigData* GetRoleConfigData(const std::string& roleId) const;
  /// Different rivals for a contest; fewer when there are not so many.
  std::vector<GLDLeaderboardRoleConfigData> GetRandomRoleConfigDatas(int count) const;
  const std::string& MainRoleNickName() const { return state.Data().LeaderboardStateData.MainRoleNickName; }
  void SetMainRoleNickName(const std::string& name);

 private:
  using Ranks = std::vector<GLDLeaderboardRoleRankData>;

  Ranks& Rows() const { return state.Data().LeaderboardStateData.RankDatas; }
  Ranks::iterator MainRow() const;
  /// Her rivals and she are there, in the order of their likes.
  void Gather();
  void RefreshRoleRankings(bool updateLast);
  void NumberRows();

  void RunDailyMovers();
  void RunTimeMovers(double minutes);
  void LetGain(const std::vector<std::string>& group, const GLDLeaderboardAIGainData& gain);
  void GainAILikes(const std::string& roleId, int likes);

  GLDStateModel& state;
  GLDLeaderboardUnitConfigData config;
};

}  // namespace Game::GLD
