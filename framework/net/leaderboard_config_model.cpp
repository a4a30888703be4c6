/*
 * Finds the id by which this device's store knows a leaderboard.
 */
#include "framework/net/leaderboard_config_model.h"

#include "framework/data/models/achievements_config_model.h"

namespace Quarvel {

std::string LeaderboardConfigData::ToLogString() const {
  return fmt::format("{{ LeaderboardConfigData: id:{} name:{} leaderboardId:{} store:{}}}", id, name, leaderboardId,
                     store);
}

std::string LeaderboardConfigModel::GetLeaderboardId(const std::string& name) const {
  const std::string here = AchievementsConfigModel::GetStoreType();
  // The first fitting row wins: an "all" row that stands before the store's own one is taken
  // instead of it.
  for (const auto& row : configs)
    if (row->name == name && (row->store == here || row->store == "all")) return row->leaderboardId;
  return "";
}

}  // namespace Quarvel
