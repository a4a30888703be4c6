/*
 * Keeps the claims of all schemes in one list and works out from them what comes next. A scheme's
 * last claim gives both its place in the sequence and the date from which the wait runs. Claims
 * are appended and never sorted, so the order of the list is the order in time. With an Advent
 * scheme the step depends on the clock too, so NextReward may change its answer without a new
 * claim.
 */
#include "framework/economy/rewards/reward_state_model.h"

#include <algorithm>

#include "engine/base/log.h"
#include "framework/economy/rewards/reward_config_model.h"
#include "framework/net/server_time.h"
#include "framework/util/string_extensions.h"

namespace Quarvel {

using Engine::DateTime;
using Engine::TimeSpan;

std::string RewardItemData::ToString() const {
  return fmt::format("[RewardItemData: rewardItemConfigId={}, rewardConfigId={}, rewardDate={}]", rewardItemConfigId,
                     rewardConfigId, rewardDate);
}

std::string RewardStateData::ToLogString() const {
  return fmt::format("[RewardStateData: rewards={}]", ArrayString(rewards));
}

std::vector<std::shared_ptr<RewardItemData>> RewardStateModel::GetRewardHistory(
    const std::string& rewardConfigId) const {
  std::vector<std::shared_ptr<RewardItemData>> history;
  for (const auto& reward : data->rewards) {
    if (reward->rewardConfigId != rewardConfigId) continue;
    // Rewards that the scheme no longer has don't count.
    const auto item = rewardItemConfigModel->GetItemById(reward->rewardItemConfigId);
    if (item && item->rewardConfigId == rewardConfigId) history.push_back(Clone(*reward));
  }
  return history;
}

std::shared_ptr<RewardItemConfigData> RewardStateModel::GetLastReward(const std::string& rewardConfigId) const {
  const auto history = GetRewardHistory(rewardConfigId);
  return history.empty() ? nullptr : rewardItemConfigModel->GetItemById(history.back()->rewardItemConfigId);
}

std::string RewardStateModel::GetLastRewardedDate(const std::string& rewardConfigId) const {
  const auto history = GetRewardHistory(rewardConfigId);
  // The fixed date has the same form as a recorded one, because callers pass either to
  // ServerTime::ToLocal.
  return history.empty() ? "2015-01-01T00:00:00Z" : history.back()->rewardDate;
}

std::shared_ptr<RewardItemConfigData> RewardStateModel::NextReward(const std::string& rewardConfigId) const {
  const auto rewards = rewardItemConfigModel->GetRewards(rewardConfigId);
  if (rewards.empty()) return nullptr;
  const auto last = GetLastReward(rewardConfigId);
  if (!last) return rewards.front();

  // The last reward is found in the list, since the history leaves out those that are no longer in
  // the scheme.
  const auto place = std::ranges::find(rewards, last->id, &RewardItemConfigData::id) - rewards.begin();
  const size_t next = static_cast<size_t>(place) + RewardSkip(rewardConfigId);
  if (next < rewards.size()) return rewards[next];
  // A calendar begins anew, a sequence goes round.
  const bool isCalendar = rewardConfigModel->GetRewardType(rewardConfigId) == RewardType::Advent;
  // Take a calendar of 4 rewards whose last one was at place 2: a step of 3 gives 5, and it starts
  // again at 0, not at 5 % 4 = 1.
  return rewards[isCalendar ? 0 : next % rewards.size()];
}

std::optional<TimeSpan> RewardStateModel::GetDelay(const std::string& rewardConfigId) const {
  const auto scheme = rewardConfigModel->GetById(rewardConfigId);
  const auto next = NextReward(rewardConfigId);
  // The delay is chosen by the index from the reward's config, not by its place in the sorted
  // list.
  return scheme && next ? scheme->GetDelay(next->index) : std::nullopt;
}

int RewardStateModel::RewardSkip(const std::string& rewardConfigId) const {
  const auto scheme = rewardConfigModel->GetById(rewardConfigId);
  if (scheme && scheme->rewardType != RewardType::Advent) return 1;
  // An unknown scheme ends up here as well. The step of 0 makes NextReward give the last reward
  // once more.
  if (!scheme || scheme->delays.size() != 1) {
    Engine::Log::Error(
        "RewardConfigId {} is Advent but has more than one delay or none at all, set to only have one delay value",
        rewardConfigId);
    return 0;
  }
  const bool countsDays = scheme->delayType == DelayType::Days;
  const int delay = scheme->delays.front();
  // The delay is a divisor below, so 0 must not get that far.
  if (delay <= 0) return 1;

  const DateTime now = serverTime->GetLocalTime();
  const auto elapsed =
      (countsDays ? ServerTime::GetDateStart(now) : now) - ServerTime::ToLocal(GetLastRewardedDate(rewardConfigId));
  const double units = (countsDays ? elapsed.TotalDays() : elapsed.TotalHours()) / delay;
  // With a delay of 4 hours and 13 hours gone, units is 3.25 and the calendar moves 3 places,
  // passing over 2 rewards. Before the first delay is over the step is still 1, so there is a next
  // reward to wait for.
  return std::max(1, static_cast<int>(units));
}

bool RewardStateModel::ClaimReward(const std::string& rewardConfigId, const std::string& rewardItemId) {
  const bool isRepeated = std::ranges::any_of(data->rewards, [&](const auto& reward) {
    return reward->rewardConfigId == rewardConfigId && reward->rewardItemConfigId == rewardItemId;
  });
  // After A, B and C, a second claim of A leaves only the new A. The look for a repeat has to come
  // before the new claim is added, or each claim would find itself and clear the history.
  if (isRepeated) ResetRewards(rewardConfigId);
  const RewardItemData claim{rewardItemId, rewardConfigId, serverTime->GetAsServerString()};
  data->rewards.push_back(std::make_shared<RewardItemData>(claim));
  return Save();
}

void RewardStateModel::ResetRewards(const std::string& rewardConfigId) {
  std::erase_if(data->rewards, [&](const auto& reward) { return reward->rewardConfigId == rewardConfigId; });
}

}  // namespace Quarvel
