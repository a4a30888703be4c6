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

}  // namespace Game::GLD
