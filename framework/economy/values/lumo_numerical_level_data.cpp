/*
 * Works out level and progress afresh from the current number whenever that is initialised, raised
 * or lowered, or when another table of levels is set.
 */
#include "framework/economy/values/lumo_numerical_level_data.h"

namespace RezeZedi {

void LumoNumericalLevelData::Init(int amount, int min, int max) {
  LumoNumericalData::Init(amount, min, max);
  UpdateLevel();
}

void LumoNumericalLevelData::SetLevelConfigData(Config config) {
  levelConfigData = std::move(config);
  UpdateLevel();
}

void LumoNumericalLevelData::UpdateLevel() {
  if (levelConfigData) CurrLevelProgress = levelConfigData->GetLevelProgress(Value, CurrLevel);
}

}  // namespace RezeZedi
