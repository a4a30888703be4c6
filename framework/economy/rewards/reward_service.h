#pragma once

#include <set>

#include "framework/economy/collect_game_elements_command.h"
#include "framework/economy/rewards/reward_state_model.h"

namespace Quarvel {

class IGameDB;
class RestrictionVerifier;
class RewardConfigModel;

/// What a draw gave; without an id nothing was drawn.
struct RewardData {
  GameElementList rewards;
  std::string rewardItemId;
};

/// Hands out the rewards of the schemes: the next of a sequence, or one by chance.
class RewardService {
 public:
  /// The waiting time is over and the player has what the scheme asks.
  bool EligbleForReward(const std::string& rewardConfigId) const;
  bool VerifyDelayPassed(const std::string& rewardConfigId) const;
  bool VerifyRestrictions(const std::string& rewardConfigId) const;

  /// The next of the sequence; empty when it isn't time yet.
  GameElementList CollectReward(const std::string& rewardConfigId);
  /// A streak of days was broken.
  bool TimeForConsecutiveRewardPassed(const std::string& rewardConfigId) const;
  void UpdateConsecutiveStatus(const std::string& rewardConfigId);

  /// By weight, of all rewards of the scheme.
  RewardData CollectRandomReward(const std::string& rewardConfigId);
  /// The same, whether it is time or not.
  RewardData CollectImmediateRandomReward(const std::string& rewardConfigId);
  /// Of some rewards; an id that stands there twice counts twice.
  RewardData CollectRandomReward(const std::string& rewardConfigId, const std::vector<std::string>& rewardItemIds,
                                 bool checkEligibility);
  /// Of so many rewards, which are chosen first, each with the same chance.
  RewardData CollectRandomReward(const std::string& rewardConfigId, int subsetSize);

  /// Gives one reward with its factors, whatever the scheme says.
  GameElementList ClaimItemConfigId(const std::string& rewardItemId);

  void ResetState(const std::string& rewardConfigId) { rewardStateModel->ResetRewards(rewardConfigId); }
  /// A video was watched: it counts for the scheme's next reward.
  void ActivateRVFactor(const std::string& rewardConfigId) { rvFactors.insert(rewardConfigId); }
  /// Friends help from now on, with all schemes.
  void ActivateSocialFactor() { socialFactor = true; }

 private:
  GameElementList Claim(const std::string& rewardConfigId, const std::string& rewardItemId);
  void Multiply(RewardItemConfigData& reward) const;

  /// Schemes whose next reward is multiplied.
  std::set<std::string> rvFactors;
  bool socialFactor = false;

  Inject<RewardStateModel> rewardStateModel;
  Inject<RewardConfigModel> rewardConfigModel;
  Inject<RewardItemConfigModel> rewardItemConfigModel;
  Inject<RestrictionVerifier> restrictionVerifier;
  Inject<ServerTime> serverTime;
  Inject<CollectGameElementsSignal> collectGameElementsSignal;
  Inject<IGameDB> gameDB;
};

}  // namespace Quarvel
