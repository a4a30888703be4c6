#pragma once

#include "framework/data/data_records.h"
#include "framework/data/models/game_element_data.h"
#include "framework/data/models/item_data.h"
#include "framework/data/models/match_status.h"
#include "framework/data/shared_state_model.h"

namespace Quarvel {

/// The best result of one level.
struct LevelStateData : ISharedData {
  std::string id;
  int score = 0, xpGained = 0;
  MatchStatus status = MatchStatus::Lost;
  std::vector<std::shared_ptr<ItemData>> itemsInUse;
  GameElementList progress, currenciesEarned, properties;

  std::string GetTableName() const override { return "level_state"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(LevelStateData, (ISharedData),
                       (id, score, xpGained, status, itemsInUse, progress, currenciesEarned, properties), (), ())
};

/// What the player has reached in each level.
class LevelStateModel : public SharedStateModel<LevelStateData> {
 public:
  /// A new record of that id when there is none; it is not kept.
  std::shared_ptr<LevelStateData> GetLevel(const std::string& levelConfigId) const;
  bool SetLevel(const LevelStateData& level) { return Save(level); }
  /// The counter that is called after a value of an enum; a new one with 0 when there is none.
  template <class E>
  std::shared_ptr<GameElementData> GetLevelProgress(const std::string& levelConfigId, E key) const {
    return GetLevelProgress(levelConfigId, Engine::NameOf(key));
  }
  std::shared_ptr<GameElementData> GetLevelProgress(const std::string& levelConfigId, const std::string& key) const;
};

}  // namespace Quarvel
