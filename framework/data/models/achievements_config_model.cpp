/*
 * Finds the id of an award by its name among the loaded rows, for the store that the device's
 * platform stands for.
 */
#include "framework/data/models/achievements_config_model.h"

#include "engine/device/device.h"

namespace Quarvel {

std::string AchievementsConfigData::ToLogString() const {
  return fmt::format("{{ Achievement: id:{} name:{} achievementId:{}progress:{} store:{}}}", id, name, achievementId,
                     progress, store);
}

std::string AchievementsConfigModel::GetStoreType() {
  return Engine::Device::Facts().platform == "Android" ? "google" : "ios";
}

// The first row that fits wins, so one for "all" that comes before one for "google" hides it.
std::string AchievementsConfigModel::GetAchievementId(const std::string& name) const {
  const std::string store = GetStoreType();
  for (const auto& achievement : configs)
    if (achievement->name == name && (achievement->store == store || achievement->store == "all"))
      return achievement->achievementId;
  return {};
}

}  // namespace Quarvel
