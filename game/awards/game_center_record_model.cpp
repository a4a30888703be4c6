/*
 * Adds to two lists for each category, the things used and the numbers reached, saves only when an
 * entry is new, and tells the caller what changed.
 */
#include "game/awards/game_center_record_model.h"

#include <algorithm>

namespace Game {

std::string GameCenterRecordData::ToLogString() const {
  std::string text = "GameCenter HistoryData:\n";
  for (const auto& [category, items] : m_HistoryData) text += fmt::format("{} = {}\n", category, items.size());
  return text;
}

GameHistroyData GameCenterRecordModel::AddHistory(const std::string& category, const std::vector<std::string>& items) {
  auto& known = data->m_HistoryData[category];
  const int start = static_cast<int>(known.size());
  // Searching the growing list also drops doubles within `items`: with a and b known, adding b, c,
  // c gives {2, 3}.
  for (const auto& item : items)
    if (std::ranges::find(known, item) == known.end()) known.push_back(item);
  const int end = static_cast<int>(known.size());
  if (end > start) Save();
  return {start, end};
}

bool GameCenterRecordModel::AddCountData(const std::string& category, int threshold) {
  auto& reached = data->m_CountData[category];
  if (std::ranges::find(reached, threshold) != reached.end()) return false;
  reached.push_back(threshold);
  Save();
  return true;
}

}  // namespace Game
