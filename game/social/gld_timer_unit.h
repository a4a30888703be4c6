#pragma once

#include <set>

#include "engine/inject/signal.h"
#include "game/social/gld_state_model.h"

namespace Game::GLD {

/// A timer has reached its end. Told once for each time that it was started.
struct GLDTimerTargetReachedSignal : Signal<GLDTimerID> {};

/// Timers that go on while the game is closed.
class GLDTimerUnit {
 public:
  GLDTimerUnit(GLDStateModel& state, GLDTimerTargetReachedSignal& targetReached)
      : state(state), targetReached(targetReached) {}

  /// None when there is no such timer.
  const RezeZedi::LumoTimerData* GetTimerData(GLDTimerID id) const { return Find(id); }
  /// Tells of those that have reached their end.
  void TimerTick();

  // Several changes that belong together are saved with the last one.
  bool StartTimer(GLDTimerID id, bool save = true);
  void ResetTimerFinishCount(GLDTimerID id, bool save = true);
  // One that runs.
  void FinishTimer(GLDTimerID id, bool save = true) { Stop(id, &RezeZedi::LumoTimerData::FinishTimer, save); }
  void ReachTargetNow(GLDTimerID id, bool save = true) { Stop(id, &RezeZedi::LumoTimerData::ReachTargetNow, save); }

 private:
  RezeZedi::LumoTimerData* Find(GLDTimerID id) const;
  void Stop(GLDTimerID id, void (RezeZedi::LumoTimerData::*how)(), bool save);

  GLDStateModel& state;
  GLDTimerTargetReachedSignal& targetReached;
  std::set<GLDTimerID> told;
};

}  // namespace Game::GLD
