#pragma once

#include <memory>
#include <vector>

#include "engine/world/routine.h"

namespace Quarvel {

/// Steps a routine by hand, together with those that it waits for.
class RoutineSteps {
 public:
  explicit RoutineSteps(Routine work);
  RoutineSteps(RoutineSteps&&) = default;
  RoutineSteps& operator=(RoutineSteps&&) = default;
  ~RoutineSteps();

  /// Goes on to where the work waits next; false when it has ended. While it waits for a condition, a step is another
  /// look at it. What the work throws comes out here.
  bool Next();
  /// What to wait for before the next step.
  Engine::Wait WaitsFor() const;
  /// What it waits for is brought by somebody else, not by time alone.
  bool WaitsForOthers() const;

 private:
  bool IsHeld() const;

  std::vector<std::unique_ptr<Routine>> stack;
};

}  // namespace Quarvel
