#include "game/social/gld_statistics_unit.h"

#include <algorithm>

namespace Game::GLD {

int GLDStatisticsUnit::GetCount(GLDStatisticsCountType type) const {
  const auto& counts = state.Data().StatisticsStateData.CountDatas;
  const auto found = std::ranges::find(counts, type, &GLDStatisticsCountData::CountType);
  return found == counts.end() ? 0 : found->Count;
}

void GLDStatisticsUnit::IncreaseCount(GLDStatisticsCountType type, bool save) {
  auto& counts = state.Data().StatisticsStateData.CountDatas;
  auto found = std::ranges::find(counts, type, &GLDStatisticsCountData::CountType);
  if (found == counts.end()) found = counts.insert(found, {type, 0});
  ++found->Count;
  if (save) state.SaveState();
}

void GLDStatisticsUnit::SetFlags(GLDStatisticsFlagType flags, bool save) {
  auto& kept = state.Data().StatisticsStateData.FlagTypes;
  if (kept == flags) return;
  kept = flags;
  if (save) state.SaveState();
}

}  // namespace Game::GLD
