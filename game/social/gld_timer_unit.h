#pragma once

#include "game/social/gld_state_model.h"

namespace Game::GLD {

/// Timers that go on while the game is closed.
class GLDTimerUnit {
 public:
  explicit GLDTimerUnit(GLDStateModel& state) : state(state) {}

  /// None when there is no such timer.
  const RezeZedi::LumoTimerData* GetTimerData(GLDTimerID id) const;

  // Several changes that belong together are saved with the last one.
  bool StartTimer(GLDTimerID id, bool save = true);
  /// One that runs.
  void FinishTimer(GLDTimerID id, bool save = true);
  void ResetTimerFinishCount(GLDTimerID id, bool save = true);

 private:
  RezeZedi::LumoTimerData* Find(GLDTimerID id) const;

  GLDStateModel& state;
};

}  // namespace Game::GLD
