#include "game/social/gld_leaderboard_unit.h"

#include <algorithm>

namespace Game::GLD {

const GLDLeaderboardRoleRankData& GLDLeaderboardUnit::mainRoleRankData() const {
  return *std::ranges::find(state.Data().LeaderboardStateData.RankDatas, GLDStateModel::mainRole,
                            &GLDLeaderboardRoleRankData::RoleId);
}

}  // namespace Game::GLD
