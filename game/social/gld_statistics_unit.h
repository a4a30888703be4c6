#pragma once

#include "game/social/gld_state_model.h"

namespace Game::GLD {

/// Counts what the player has done, and remembers what counts in the next contest.
class GLDStatisticsUnit {
 public:
  explicit GLDStatisticsUnit(GLDStateModel& state) : state(state) {}

  int GetCount(GLDStatisticsCountType type) const;
  void IncreaseCount(GLDStatisticsCountType type, bool save = true);

  /// All of these flags.
  bool IsFlagCompleted(GLDStatisticsFlagType flags) const { return (Flags() & flags) == flags; }
  /// Any of them.
  bool IsFlagTouched(GLDStatisticsFlagType flags) const { return (Flags() & flags) != GLDStatisticsFlagType::None; }
  void CompleteFlag(GLDStatisticsFlagType flags, bool save = true) { SetFlags(Flags() | flags, save); }
  void CleanFlag(GLDStatisticsFlagType flags, bool save = true) { SetFlags(Flags() & ~flags, save); }

 private:
  GLDStatisticsFlagType Flags() const { return state.Data().StatisticsStateData.FlagTypes; }
  /// Saves only what has changed.
  void SetFlags(GLDStatisticsFlagType flags, bool save);

  GLDStateModel& state;
};

}  // namespace Game::GLD
