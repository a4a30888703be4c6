#pragma once

#include "framework/data/config_model.h"

namespace Quarvel {

/// What a leaderboard of the game is called in a store.
struct LeaderboardConfigData : IConfigData {
  std::string id, name, leaderboardId;
  /// "google", "ios" or "all"
  std::string store;

  std::string GetTableName() const override { return "leaderboard_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(LeaderboardConfigData, (IConfigData), (id, name, leaderboardId, store), (), ())
};

class LeaderboardConfigModel : public ConfigModel<LeaderboardConfigData> {
 public:
  /// In this device's store; empty when it has no such leaderboard.
  std::string GetLeaderboardId(const std::string& name) const;
};

}  // namespace Quarvel
