#pragma once

#include <map>
#include <string>
#include <vector>

#include "framework/data/state_model.h"

namespace Game {

/// Of a category: how much was counted before a change, and after it.
struct GameHistroyData {
  int start = 0, end = 0;
};

/// What counts towards awards.
struct GameCenterRecordData : Quarvel::IStateData {
  /// By category: the things that were used, each once.
  std::map<std::string, std::vector<std::string>> m_HistoryData;
  /// The same: the numbers that were reached.
  std::map<std::string, std::vector<int>> m_CountData;

  std::string GetStateName() const override { return "GameCenterRecord"; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(GameCenterRecordData, (Quarvel::IStateData), (m_HistoryData, m_CountData), (), ())
};

/// Remembers it, so that every award is given once.
class GameCenterRecordModel : public Quarvel::StateModel<GameCenterRecordData> {
 public:
  GameHistroyData AddHistory(const std::string& category, const std::vector<std::string>& items);
  /// False when it was reached before.
  bool AddCountData(const std::string& category, int threshold);
  const GameCenterRecordData& Record() const { return *data; }
};

}  // namespace Game
