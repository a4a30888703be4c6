/*
 * Finds the rewards of schemes, one by its id or all those of a scheme in sequence.
 */
#include "framework/economy/rewards/reward_item_config_model.h"

#include <algorithm>

#include "framework/util/string_extensions.h"

namespace Quarvel {

std::string RewardItemConfigData::ToLogString() const {
  return fmt::format(
      "[RewardItemConfigData: id={}, rewardConfigId={}, index={}, weight={}, rangeMultiplayer={}, rewards={}]", id,
      rewardConfigId, index, weight, rangeMultiplayer, ArrayString(rewards));
}

std::shared_ptr<RewardItemConfigData> RewardItemConfigModel::GetItemById(const std::string& rewardItemId) const {
  const auto item = Find(configs, rewardItemId);
  // RewardService::Multiply writes new amounts into this copy, so it must not share them with the
  // config.
  return item ? Clone(*item) : nullptr;
}

std::vector<std::shared_ptr<RewardItemConfigData>> RewardItemConfigModel::GetRewards(
    const std::string& rewardConfigId) const {
  std::vector<std::shared_ptr<RewardItemConfigData>> rewards;
  for (const auto& item : configs)
    if (item->rewardConfigId == rewardConfigId) rewards.push_back(Clone(*item));
  // RewardStateModel::NextReward walks this order. Rewards with equal indexes stay as the configs
  // list them.
  std::ranges::stable_sort(rewards, {}, &RewardItemConfigData::index);
  return rewards;
}

}  // namespace Quarvel
