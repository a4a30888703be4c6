#pragma once

#include "framework/data/config_model.h"

namespace Quarvel {

/// What an award of the game is called in a store.
struct AchievementsConfigData : IConfigData {
  std::string id, name, achievementId;
  int progress = 0;
  /// "google", "ios" or "all"
  std::string store;

  std::string GetTableName() const override { return "achievement_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(AchievementsConfigData, (IConfigData), (id, name, achievementId, progress, store), (), ())
};

class AchievementsConfigModel : public ConfigModel<AchievementsConfigData> {
 public:
  static std::string GetStoreType();
  /// In this device's store; empty when it has no such award.
  std::string GetAchievementId(const std::string& name) const;
};

}  // namespace Quarvel
