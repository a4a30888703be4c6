/*
 * Decides whether a scheme may pay, picks one of its rewards, multiplies the amounts and hands
 * them over. The sequence and the draws differ only in how they pick; both end in Claim, which
 * pays and records inside one ChangeTogether. The recorded history lives in the state model and
 * sets the next delay and the next place. A video factor is held for one scheme until a reward of
 * it is paid, while the social factor stays on.
 */
#include "framework/economy/rewards/reward_service.h"

#include <algorithm>
#include <cmath>

#include "engine/base/log.h"
#include "engine/base/random.h"
#include "framework/economy/restriction_verifier.h"
#include "framework/economy/rewards/reward_config_model.h"
#include "framework/net/server_time.h"

namespace Quarvel {

using Engine::Random;
using Engine::TimeSpan;

namespace {

std::vector<std::string> IdsOf(const std::vector<std::shared_ptr<RewardItemConfigData>>& rewards) {
  std::vector<std::string> ids;
  for (const auto& reward : rewards) ids.push_back(reward->id);
  return ids;
}

/// Halves go to the even neighbour.
int Times(float factor, int amount) { return static_cast<int>(std::lrint(factor * static_cast<float>(amount))); }

}  // namespace

bool RewardService::EligbleForReward(const std::string& rewardConfigId) const {
  return VerifyDelayPassed(rewardConfigId) && VerifyRestrictions(rewardConfigId);
}

bool RewardService::VerifyDelayPassed(const std::string& rewardConfigId) const {
  // The delay belongs to the reward that comes next and runs from the date of the last one.
  // Without a history that date lies in 2015, so a first reward is due unless its delay spans
  // years.
  const auto delay = rewardStateModel->GetDelay(rewardConfigId);
  return !delay ||
         serverTime->GetLocalTime() - ServerTime::ToLocal(rewardStateModel->GetLastRewardedDate(rewardConfigId)) >=
             *delay;
}

bool RewardService::VerifyRestrictions(const std::string& rewardConfigId) const {
  const auto scheme = rewardConfigModel->GetById(rewardConfigId);
  return !scheme || restrictionVerifier->VerifyRestrictions(scheme->restrictions);
}

GameElementList RewardService::CollectReward(const std::string& rewardConfigId) {
  if (!EligbleForReward(rewardConfigId)) return {};
  // A broken streak clears the history, so this has to come before NextReward, which then starts
  // at the first reward.
  UpdateConsecutiveStatus(rewardConfigId);
  const auto next = rewardStateModel->NextReward(rewardConfigId);
  return next ? Claim(rewardConfigId, next->id) : GameElementList();
}

bool RewardService::TimeForConsecutiveRewardPassed(const std::string& rewardConfigId) const {
  if (rewardConfigModel->GetRewardType(rewardConfigId) != RewardType::Consecutive) return false;
  const auto today = ServerTime::GetDateStart(serverTime->GetLocalTime());
  const auto lastDay =
      ServerTime::GetDateStart(ServerTime::ToLocal(rewardStateModel->GetLastRewardedDate(rewardConfigId)));
  // Whoever comes back on the next day has missed nothing, however short the delay.
  const auto delay = rewardStateModel->GetDelay(rewardConfigId).value_or(TimeSpan());
  // Whole days are compared. With a delay of 4 hours the limit is 1 day: a reward from Monday
  // 23:00 keeps the streak all Tuesday, and on Wednesday the difference of 2 days breaks it.
  return today - lastDay > std::max(delay, TimeSpan::Days(1));
}

void RewardService::UpdateConsecutiveStatus(const std::string& rewardConfigId) {
  if (TimeForConsecutiveRewardPassed(rewardConfigId)) rewardStateModel->ResetRewards(rewardConfigId);
}

RewardData RewardService::CollectRandomReward(const std::string& rewardConfigId) {
  return CollectRandomReward(rewardConfigId, IdsOf(rewardItemConfigModel->GetRewards(rewardConfigId)), true);
}

RewardData RewardService::CollectImmediateRandomReward(const std::string& rewardConfigId) {
  return CollectRandomReward(rewardConfigId, IdsOf(rewardItemConfigModel->GetRewards(rewardConfigId)), false);
}

RewardData RewardService::CollectRandomReward(const std::string& rewardConfigId, int subsetSize) {
  auto ids = IdsOf(rewardItemConfigModel->GetRewards(rewardConfigId));
  Random::Shared().Shuffle(ids);
  // Weights play no part until the draw below. Of 5 rewards, a size of 9 keeps all 5, and -1 keeps
  // none, which gives an empty result.
  ids.resize(std::clamp(subsetSize, 0, static_cast<int>(ids.size())));
  return CollectRandomReward(rewardConfigId, ids, true);
}

RewardData RewardService::CollectRandomReward(const std::string& rewardConfigId,
                                              const std::vector<std::string>& rewardItemIds, bool checkEligibility) {
  if (checkEligibility && !EligbleForReward(rewardConfigId)) return {};
  std::vector<std::shared_ptr<RewardItemConfigData>> candidates;
  float allWeights = 0;
  // The scheme's own rewards are walked, not the given ids, so an id from elsewhere adds neither a
  // candidate nor weight.
  for (const auto& reward : rewardItemConfigModel->GetRewards(rewardConfigId)) {
    const auto times = std::ranges::count(rewardItemIds, reward->id);
    candidates.insert(candidates.end(), times, reward);
    allWeights += reward->weight * static_cast<float>(times);
  }
  if (candidates.empty()) return {};

  // With weights 1, 3 and 6 the roll lies between 0 and 10. A roll of 3.5 passes the first, leaves
  // 2.5 and stops at the second, as 2.5 is not above 3.
  float left = Random::Shared().Real(0, allWeights);
  // Rounding may leave a rest: it is the last one's.
  size_t drawn = 0;
  while (drawn + 1 < candidates.size() && left > candidates[drawn]->weight) left -= candidates[drawn++]->weight;
  const std::string id = candidates[drawn]->id;
  return {Claim(rewardConfigId, id), id};
}

GameElementList RewardService::Claim(const std::string& rewardConfigId, const std::string& rewardItemId) {
  GameElementList amounts;
  // The amounts are filled in by the lambda and returned below, so it must have run when
  // ChangeTogether returns.
  gameDB->ChangeTogether([&] {
    amounts = ClaimItemConfigId(rewardItemId);
    rewardStateModel->ClaimReward(rewardConfigId, rewardItemId);
  });
  return amounts;
}

GameElementList RewardService::ClaimItemConfigId(const std::string& rewardItemId) {
  const auto reward = rewardItemConfigModel->GetItemById(rewardItemId);
  if (!reward) {
    Engine::Log::Error("RewardService - there is no reward with id {}", rewardItemId);
    return {};
  }
  // The amounts are changed in place, so this comes before the dispatch, and before the erase,
  // since it reads the video factor. That factor is spent even on a reward that doesn't allow it.
  Multiply(*reward);
  collectGameElementsSignal->Dispatch(reward->rewards);
  rvFactors.erase(reward->rewardConfigId);
  return reward->rewards;
}

void RewardService::Multiply(RewardItemConfigData& reward) const {
  const auto scheme = rewardConfigModel->GetById(reward.rewardConfigId);
  const bool withVideo = scheme && reward.allowRVFactor && rvFactors.contains(reward.rewardConfigId);
  // When both could count and the scheme has no doubleFactor, the video wins.
  const bool withFriends = scheme && reward.allowSocialFactor && socialFactor && (!withVideo || scheme->doubleFactor);
  for (const auto& amount : reward.rewards) {
    // Each step rounds before the next one: 5 times a video factor of 1.5 is 7.5 and becomes 8,
    // and friends with 1.5 make it 12.
    if (withVideo) amount->value = Times(scheme->rvFactor, amount->value);
    if (withFriends) amount->value = Times(scheme->socialFactor, amount->value);
    if (reward.rangeMultiplayer <= 1) continue;
    // Rolled anew for each amount, so two amounts of one reward may grow differently.
    const float range = Random::Shared().Real(1, reward.rangeMultiplayer);
    Engine::Log::Info("RewardService - Applying random range multiplier : {}", range);
    amount->value = Times(range, amount->value);
  }
}

}  // namespace Quarvel
