/*
 * Translates between values and levels, which may run up or down from StartLevel to FullLevel. The
 * base class works with an index counted from StartLevel; the derived classes find the index for a
 * value, and the start and length for an index, from one fixed interval or from a table whose last
 * entry repeats.
 */
#include "framework/economy/values/lumo_numerical_level_config_data.h"

#include <algorithm>
#include <cstdlib>
#include <numeric>

namespace RezeZedi {

using Level = LumoNumericalLevelConfigData::Level;

Level LumoNumericalLevelConfigData::GetLevelData(int level) const {
  const auto [lowest, highest] = std::minmax(StartLevel, FullLevel);
  // With levels from 10 down to 1, level 7 has index 3, and 12 is taken as 10.
  return GetLevelDataByIndex(std::abs(std::clamp(level, lowest, highest) - StartLevel));
}

int LumoNumericalLevelConfigData::GetLevelByValue(int value) const {
  const int last = std::abs(FullLevel - StartLevel);
  const int index = static_cast<int>(std::clamp<int64_t>(GetLevelIndexByValue(value), 0, last));
  return LevelIsAscending() ? StartLevel + index : StartLevel - index;
}

float LumoNumericalLevelConfigData::GetLevelProgress(int value, int& level) const {
  level = GetLevelByValue(value);
  const auto [start, interval] = GetLevelData(level);
  if (interval == 0) return 0;
  return std::clamp(static_cast<float>(Way(value) - Way(start)) / static_cast<float>(interval), 0.0f, 1.0f);
}

bool LumoNumericalLevelConfigData::LevelIsFull(int value) const {
  const auto [start, interval] = GetLevelData(FullLevel);
  // Full means that the last level's interval is covered too, not just reached.
  return Way(value) >= Way(start) + interval;
}

bool LumoNumericalLevelConfigData::LevelIsEmpty(int value) const { return Way(value) < 0; }

Level LumoNumericalLevelFixedIntervalConfigData::GetLevelDataByIndex(int index) const {
  return {ValueAfter(index * Interval), Interval};
}

int64_t LumoNumericalLevelFixedIntervalConfigData::GetLevelIndexByValue(int value) const {
  return Interval == 0 ? 0 : Way(value) / Interval;
}

Level LumoNumericalLevelNonFixedIntervalConfigData::GetLevelDataByIndex(int index) const {
  if (LevelIntervals.empty()) return {};
  const int inTable = std::min(index, static_cast<int>(LevelIntervals.size()) - 1);
  const int interval = LevelIntervals[inTable];
  // For {10, 20, 30} index 4 starts at 10 + 20 + 2 * 30 = 90.
  const int way = std::accumulate(LevelIntervals.begin(), LevelIntervals.begin() + inTable, 0);
  return {ValueAfter(way + (index - inTable) * interval), interval};
}

int64_t LumoNumericalLevelNonFixedIntervalConfigData::GetLevelIndexByValue(int value) const {
  int64_t way = Way(value), index = 0;
  if (LevelIntervals.empty() || way < 0) return 0;
  for (const int interval : LevelIntervals) {
    if (way < interval) return index;
    way -= interval;
    ++index;
  }
  const int last = LevelIntervals.back();
  // With the table {10, 20, 30} a way of 95 leaves 35 after 60, so the index is 3 + 35 / 30 = 4.
  return last == 0 ? index : index + way / last;
}

}  // namespace RezeZedi
