#pragma once

#include "engine/base/dates.h"
#include "framework/data/config_model.h"
#include "framework/data/models/game_element_data.h"

namespace Quarvel {

/// Advent goes on with the time that passes, Consecutive begins anew after a gap.
enum class RewardType { Advent, Consecutive, NonConsecutive, Random, MysteryBox };
BOOST_DESCRIBE_ENUM(RewardType, Advent, Consecutive, NonConsecutive, Random, MysteryBox)

enum class DelayType { Hours, Days, Minutes, None };
BOOST_DESCRIBE_ENUM(DelayType, Hours, Days, Minutes, None)

/// A scheme by which rewards are given.
struct RewardConfigData : IConfigData {
  std::string id;
  RewardType rewardType = RewardType::Advent;
  DelayType delayType = DelayType::Hours;
  /// Before each reward; they come round again when there are more rewards.
  std::vector<int> delays;
  /// What a friend's help and a watched video multiply the amounts by.
  float socialFactor = 0, rvFactor = 0;
  /// Both may count for one reward.
  bool doubleFactor = false;
  bool permanentSocialFactor = false;
  GameElementList restrictions;

  /// How long the player waits for the reward with this index; none when she doesn't.
  std::optional<Engine::TimeSpan> GetDelay(int rewardIndex) const;

  std::string GetTableName() const override { return "reward_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(RewardConfigData, (IConfigData),
                       (id, rewardType, delayType, delays, socialFactor, rvFactor, doubleFactor, permanentSocialFactor,
                        restrictions),
                       (), ())
};

class RewardConfigModel : public ConfigModel<RewardConfigData> {
 public:
  /// A copy; none when there is no such scheme.
  std::shared_ptr<RewardConfigData> GetById(const std::string& id) const;
  /// Advent when there is no such scheme.
  RewardType GetRewardType(const std::string& id) const;
};

}  // namespace Quarvel
