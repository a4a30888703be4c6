#pragma once

#include "engine/base/dates.h"
#include "framework/data/asset_data.h"
#include "framework/data/config_model.h"
#include "framework/data/models/game_element_data.h"
#include "framework/data/models/generic_property_data.h"

namespace Quarvel {

/// What a rank or a step of progress in an event brings.
struct EventPrizeData {
  std::shared_ptr<GameElementData> prize = GameElementData::CreateItem("", 0);
  int value = 0;

  std::string ToString() const;

  BOOST_DESCRIBE_CLASS(EventPrizeData, (), (prize, value), (), ())
};

/// A competition between two moments of the server's clock.
struct EventConfigData : IConfigData {
  std::string id, name, description, objectiveId;
  Engine::DateTime startTime, endTime;
  std::vector<std::string> levels, affinityItems;
  std::vector<std::shared_ptr<EventPrizeData>> rankPrizes, progressionPrizes;
  AssetList assets;
  GenericPropertyList properties;
  GameElementList restrictions;

  std::string GetTableName() const override { return "event_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(EventConfigData, (IConfigData),
                       (id, name, description, objectiveId, startTime, endTime, levels, affinityItems, rankPrizes,
                        progressionPrizes, assets, properties, restrictions),
                       (), ())
};

class EventConfigModel : public ConfigModel<EventConfigData> {
 public:
  bool EventExists(const std::string& id) const { return Find(configs, id) != nullptr; }
  /// Year 1 for an event that there isn't.
  Engine::DateTime GetEventEndDate(const std::string& id) const;
  /// The best rank first; the highest step of progress first.
  std::vector<std::shared_ptr<EventPrizeData>> GetRankPrizes(const std::string& id) const;
  std::vector<std::shared_ptr<EventPrizeData>> GetProgressionPrizes(const std::string& id) const;
};

}  // namespace Quarvel
