#include "game/social/gld_leaderboard_unit.h"

namespace Game::GLD {
namespace {

constexpr const char* mainRole = "lumo";
constexpr int firstLikes = 1250;

}  // namespace

const GLDLeaderboardRoleRankData& GLDLeaderboardUnit::mainRoleRankData() {
  auto& rows = state.Data().LeaderboardStateData.RankDatas;
  for (auto& row : rows)
    if (row.RoleId == mainRole) return row;
  rows.push_back({mainRole, firstLikes});
  state.SaveState();
  return rows.back();
}

void GLDLeaderboardUnit::CommitMainRoleLikes(int likes, bool save) {
  auto& rows = state.Data().LeaderboardStateData.RankDatas;
  std::ranges::find(rows, mainRoleRankData().RoleId, &GLDLeaderboardRoleRankData::RoleId)->Likes += likes;
  if (save) state.SaveState();
}

}  // namespace Game::GLD
