/*
 * Gives the stored result of a level, or a blank one where nothing is stored, so that callers
 * needn't check for null. GetLevelProgress builds on GetLevel and fills in a missing counter in
 * the same way.
 */
#include "framework/data/models/level_state_model.h"

#include "framework/util/string_extensions.h"

namespace Quarvel {

std::string LevelStateData::ToLogString() const {
  return fmt::format(
      "[LevelSharedData: LevelConfigId={}, Score={}, XpGained={}, Status={}, ItemsInUse={}, Progress={}, "
      "CurrenciesEarned={}, Properties={}]",
      id, score, xpGained, Engine::NameOf(status), ArrayString(itemsInUse), ArrayString(progress),
      ArrayString(currenciesEarned), ArrayString(properties));
}

std::shared_ptr<LevelStateData> LevelStateModel::GetLevel(const std::string& levelConfigId) const {
  if (auto level = GetSharedStateItem(levelConfigId)) return level;
  // Blank means a score of 0 and the status Lost, from the defaults of the struct.
  auto level = std::make_shared<LevelStateData>();
  level->id = levelConfigId;
  return level;
}

std::shared_ptr<GameElementData> LevelStateModel::GetLevelProgress(const std::string& levelConfigId,
                                                                   const std::string& key) const {
  // Find returns a shared pointer, so the counter outlives the level record, which may be a
  // temporary one.
  const auto reached = GameElementListExtensions::Find(GetLevel(levelConfigId)->progress, key);
  return reached ? reached : GameElementData::CreateState(key, 0);
}

}  // namespace Quarvel
