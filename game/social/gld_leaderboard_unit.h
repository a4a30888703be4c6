#pragma once

#include "game/social/gld_state_model.h"

namespace Game::GLD {

/// Who has how many likes. The player's likes are what the game shows as her gold.
class GLDLeaderboardUnit {
 public:
  explicit GLDLeaderboardUnit(GLDStateModel& state) : state(state) {}
  /// Hers from now on. Several changes that belong together are saved with the last one.
  void CommitMainRoleLikes(int likes, bool save = true);

  const GLDLeaderboardRoleRankData& mainRoleRankData() const;
  int RankRoleTotalCount() const { return static_cast<int>(state.Data().LeaderboardStateData.RankDatas.size()); }
  /// She has another place than when the ranking was last looked at.
  bool ShouldShowRanking = false;

 private:
  GLDStateModel& state;
};

}  // namespace Game::GLD
