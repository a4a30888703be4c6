/*
 * Answers how long a reward of a scheme has to wait and looks schemes up by id.
 */
#include "framework/economy/rewards/reward_config_model.h"

#include "framework/util/string_extensions.h"

namespace Quarvel {

using Engine::TimeSpan;

std::optional<TimeSpan> RewardConfigData::GetDelay(int rewardIndex) const {
  // This has to come first, as the remainder below can't be taken by a size of 0. With delays {4,
  // 8}, index 3 gives 3 % 2 = 1 and so a wait of 8.
  if (delays.empty()) return std::nullopt;
  const int delay = delays[static_cast<size_t>(rewardIndex) % delays.size()];
  switch (delayType) {
    case DelayType::Hours: return TimeSpan::Hours(delay);
    case DelayType::Days: return TimeSpan::Days(delay);
    case DelayType::Minutes: return TimeSpan::Minutes(delay);
    case DelayType::None: break;
  }
  return std::nullopt;
}

std::string RewardConfigData::ToLogString() const {
  const auto truth = [](bool value) { return value ? "True" : "False"; };
  return fmt::format(
      "[RewardConfigData: id={}, rewardType={}, delayType={}, delays={}, socialFactor={}, rvFactor={}, "
      "doubleFactor={}, permanentSocialFactor={}, restrictions={}]",
      id, Engine::NameOf(rewardType), Engine::NameOf(delayType), ArrayString(delays), socialFactor, rvFactor,
      truth(doubleFactor), truth(permanentSocialFactor), ArrayString(restrictions));
}

std::shared_ptr<RewardConfigData> RewardConfigModel::GetById(const std::string& id) const {
  const auto config = Find(configs, id);
  return config ? Clone(*config) : nullptr;
}

RewardType RewardConfigModel::GetRewardType(const std::string& id) const {
  const auto config = Find(configs, id);
  // An unknown id looks just like a real Advent scheme here; GetById tells the two apart.
  return config ? config->rewardType : RewardType::Advent;
}

}  // namespace Quarvel
