#pragma once

#include "game/social/gld_state_model.h"

namespace Game::GLD {

/// Counts what the player has done, and remembers what counts in the next contest.
class GLDStatisticsUnit {
 public:
  explicit GLDStatisticsUnit(GLDStateModel& state) : state(state) {}

  int GetCount(GLDStatisticsCountType type) const;
  void IncreaseCount(GLDStatisticsCountType type, bool save = true);

  GLDStatisticsFlagType FlagTypes() const { return state.Data().StatisticsStateData.FlagTypes; }
  /// All of these flags.
  bool IsFlagCompleted(GLDStatisticsFlagType flags) const { return (FlagTypes() & flags) == flags; }
  /// Any of them.
  bool IsFlagTouched(GLDStatisticsFlagType flags) const { return (FlagTypes() & flags) != GLDStatisticsFlagType::None; }
  void CompleteFlag(GLDStatisticsFlagType flags, bool save = true) { SetFlags(FlagTypes() | flags, save); }
  void CleanFlag(GLDStatisticsFlagType flags, bool save = true) { SetFlags(FlagTypes() & ~flags, save); }

  /// 0 until it is set.
  int GetValue(GLDStatisticsValueType type) const;
  void SetValue(GLDStatisticsValueType type, int value, bool save = true);

 private:
  /// Saves only what has changed.
  void SetFlags(GLDStatisticsFlagType flags, bool save);

  GLDStateModel& state;
};

}  // namespace Game::GLD
