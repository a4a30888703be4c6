#pragma once

#include "engine/base/dates.h"
#include "framework/data/state_model.h"
#include "framework/economy/rewards/reward_item_config_model.h"

namespace Quarvel {

class RewardConfigModel;
class ServerTime;

/// A reward that the player got.
struct RewardItemData {
  std::string rewardItemConfigId, rewardConfigId;
  /// The server's text of the time, "2015-01-01T00:00:00Z".
  std::string rewardDate;

  std::string ToString() const;

  BOOST_DESCRIBE_CLASS(RewardItemData, (), (rewardItemConfigId, rewardConfigId, rewardDate), (), ())
};

struct RewardStateData : IStateData {
  /// Oldest first.
  std::vector<std::shared_ptr<RewardItemData>> rewards;

  std::string GetStateName() const override { return "rewardState"; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(RewardStateData, (IStateData), (rewards), (), ())
};

/// What the player got from each scheme, and what comes next. A scheme's history holds each reward once: it begins
/// anew when one repeats.
class RewardStateModel : public StateModel<RewardStateData> {
 public:
  std::vector<std::shared_ptr<RewardItemData>> GetRewardHistory(const std::string& rewardConfigId) const;
  /// None when there was none yet.
  std::shared_ptr<RewardItemConfigData> GetLastReward(const std::string& rewardConfigId) const;
  /// Long ago when there was none yet.
  std::string GetLastRewardedDate(const std::string& rewardConfigId) const;

  /// None for a scheme without rewards.
  std::shared_ptr<RewardItemConfigData> NextReward(const std::string& rewardConfigId) const;
  /// How long the player waits for it; none when there is nothing to wait for.
  std::optional<Engine::TimeSpan> GetDelay(const std::string& rewardConfigId) const;
  /// How many places the sequence goes on.
  int RewardSkip(const std::string& rewardConfigId) const;

  bool ClaimReward(const std::string& rewardConfigId, const std::string& rewardItemId);
  /// Saved with the next reward.
  void ResetRewards(const std::string& rewardConfigId);

 private:
  Inject<RewardConfigModel> rewardConfigModel;
  Inject<RewardItemConfigModel> rewardItemConfigModel;
  Inject<ServerTime> serverTime;
};

}  // namespace Quarvel
