/*
 * Finds ranks by id or by experience and lists them in order. The search by experience looks at
 * the xp of the ranks alone, while GetRanks sorts by index.
 */
#include "framework/data/models/rank_config_model.h"

#include <algorithm>

#include "framework/util/string_extensions.h"

namespace Quarvel {

std::string RankConfigData::ToLogString() const {
  return fmt::format("RankConfigData: Id:{}, Name: {}, Xp:{}, RankUpTextId:{}, Index:{},Restrictions:{},Properties:{}",
                     id, name, xp, rankUpTextId, index, ArrayString(restrictions), ArrayString(properties));
}

std::shared_ptr<RankConfigData> RankConfigModel::GetRank(const std::string& id) const {
  const auto rank = Find(configs, id);
  return rank ? Clone(*rank) : nullptr;
}

std::shared_ptr<const RankConfigData> RankConfigModel::GetRankForXp(int xp) const {
  std::shared_ptr<const RankConfigData> reached;
  for (const auto& rank : configs)
    if (rank->xp < xp && (!reached || rank->xp >= reached->xp)) reached = rank;
  return reached;
}

std::vector<std::shared_ptr<RankConfigData>> RankConfigModel::GetRanks() const {
  auto ranks = GetAllConfigs();
  // Stable, so ranks with the same index stay in the order in which they came.
  std::ranges::stable_sort(ranks, {}, &RankConfigData::index);
  return ranks;
}

}  // namespace Quarvel
