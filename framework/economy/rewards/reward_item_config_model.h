#pragma once

#include "framework/data/config_model.h"
#include "framework/data/models/game_element_data.h"

namespace Quarvel {

/// One of the rewards of a scheme.
struct RewardItemConfigData : IConfigData {
  std::string id;
  /// Its chance beside the others.
  float weight = 0;
  /// Above 1 the amounts are multiplied by something between 1 and this.
  float rangeMultiplayer = 1;
  GameElementList rewards, restrictions;
  bool allowSocialFactor = false, allowRVFactor = false;
  std::string rewardConfigId;
  /// Its place in the scheme.
  int index = 0;

  std::string GetTableName() const override { return "reward_item_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(RewardItemConfigData, (IConfigData),
                       (id, weight, rangeMultiplayer, rewards, restrictions, allowSocialFactor, allowRVFactor,
                        rewardConfigId, index),
                       (), ())
};

/// Callers get copies.
class RewardItemConfigModel : public ConfigModel<RewardItemConfigData> {
 public:
  /// None when there is no such reward.
  std::shared_ptr<RewardItemConfigData> GetItemById(const std::string& rewardItemId) const;
  /// All of a scheme, by their index.
  std::vector<std::shared_ptr<RewardItemConfigData>> GetRewards(const std::string& rewardConfigId) const;
};

}  // namespace Quarvel
