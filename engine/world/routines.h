#pragma once

#include <memory>
#include <vector>

#include "engine/world/routine.h"

namespace Engine {

class Component;

/// One started routine with the inner routines that it waits for, innermost last.
class RoutineRun {
 public:
  std::vector<std::unique_ptr<Routine>> stack;
  Component* owner = nullptr;
  std::shared_ptr<Component> keep;
  Wait wait;
  Nanoseconds due{0};
  int64_t dueFrame = 0;
  bool stepping = false, stopped = false, ended = false;
};

/// Steps the started routines of a world in the order of their start.
class Routines {
 public:
  explicit Routines(Clock& clock) : clock(clock) {}
  ~Routines();

  RoutineHandle Start(Component* owner, Routine routine);
  void Stop(RoutineRun& run);
  void StopAll(Component& owner);

  /// Those whose time, frame or operation has come.
  void StepDue();
  /// Those that wait for the end of the frame or for a condition.
  void StepEndOfFrame();

 private:
  void Advance(const std::shared_ptr<RoutineRun>& run);
  void Begin(RoutineRun& run);
  bool GoesOnAtOnce(RoutineRun& run);
  bool Holds(RoutineRun& run);
  bool IsDue(const RoutineRun& run) const;
  void WakeWaiters();
  void End(RoutineRun& run);
  void Forget();

  Clock& clock;
  std::vector<std::shared_ptr<RoutineRun>> runs;
  std::vector<std::shared_ptr<Component>> released;
  int depth = 0;
  bool stale = false;
};

}  // namespace Engine
