#include "game/social/gld_leaderboard_unit.h"

#include <algorithm>

namespace Game::GLD {

const GLDLeaderboardRoleRankData& GLDLeaderboardUnit::mainRoleRankData() const {
  return *std::ranges::find(state.Data().LeaderboardStateData.RankDatas, GLDStateModel::mainRole,
                            &GLDLeaderboardRoleRankData::RoleId);
}

void GLDLeaderboardUnit::CommitMainRoleLikes(int likes, bool save) {
  auto& rows = state.Data().LeaderboardStateData.RankDatas;
  std::ranges::find(rows, mainRoleRankData().RoleId, &GLDLeaderboardRoleRankData::RoleId)->Likes += likes;
  if (save) state.SaveState();
}

}  // namespace Game::GLD
