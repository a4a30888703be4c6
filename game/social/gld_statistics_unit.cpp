/*
 * Reads and changes the counters, flags and named values that lie in the shared game state.
 * Reading adds no entry: what was never stored reads as 0. Changes are made in memory at once;
 * with `save` false the caller must save later, so that several changes can share one save.
 */
#include "game/social/gld_statistics_unit.h"

#include <algorithm>

#include "engine/classes/enum_names.h"

namespace Game::GLD {

int GLDStatisticsUnit::GetCount(GLDStatisticsCountType type) const {
  const auto& counts = state.Data().StatisticsStateData.CountDatas;
  const auto found = std::ranges::find(counts, type, &GLDStatisticsCountData::CountType);
  return found == counts.end() ? 0 : found->Count;
}

void GLDStatisticsUnit::IncreaseCount(GLDStatisticsCountType type, bool save) {
  auto& counts = state.Data().StatisticsStateData.CountDatas;
  auto found = std::ranges::find(counts, type, &GLDStatisticsCountData::CountType);
  // A first count starts at 0 and leaves here as 1. Inserting may move the vector's storage, so
  // the iterator is taken anew.
  if (found == counts.end()) found = counts.insert(found, {type, 0});
  ++found->Count;
  if (save) state.SaveState();
}

int GLDStatisticsUnit::GetValue(GLDStatisticsValueType type) const {
  const auto& values = state.Data().StatisticsStateData.ValueTypes;
  const auto found = values.find(Engine::NameOf(type));
  return found == values.end() ? 0 : found->second;
}

void GLDStatisticsUnit::SetValue(GLDStatisticsValueType type, int value, bool save) {
  const auto [kept, isNew] = state.Data().StatisticsStateData.ValueTypes.try_emplace(Engine::NameOf(type), value);
  // A new entry is saved even when its value is 0.
  if (!isNew && std::exchange(kept->second, value) == value) return;
  if (save) state.SaveState();
}

void GLDStatisticsUnit::SetFlags(GLDStatisticsFlagType flags, bool save) {
  auto& kept = state.Data().StatisticsStateData.FlagTypes;
  if (kept == flags) return;
  kept = flags;
  if (save) state.SaveState();
}

}  // namespace Game::GLD
