#pragma once

#include "framework/data/config_model.h"
#include "framework/data/models/game_element_data.h"
#include "framework/data/models/generic_property_data.h"

namespace Quarvel {

/// A rank that experience leads to.
struct RankConfigData : IConfigData {
  std::string id;
  int index = 0;
  std::string name;
  /// The rank is reached with more than this.
  int xp = 0;
  std::string rankUpTextId;
  GameElementList restrictions;
  GenericPropertyList properties;

  std::string GetTableName() const override { return "rank_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(RankConfigData, (IConfigData), (id, index, name, xp, rankUpTextId, restrictions, properties), (),
                       ())
};

/// The new rank's index.
struct RankUpSignal : Signal<int> {};

/// Tells which rank the player's experience reaches.
class RankConfigModel : public ConfigModel<RankConfigData> {
 public:
  std::shared_ptr<RankConfigData> GetRank(const std::string& id) const;
  /// None when the experience reaches none.
  std::shared_ptr<const RankConfigData> GetRankForXp(int xp) const;
  /// All ranks by their index.
  std::vector<std::shared_ptr<RankConfigData>> GetRanks() const;
};

}  // namespace Quarvel
