#pragma once

#include "engine/world/world.h"

namespace Quarvel {

/// Runs routines for those that are no components. They go on until the game ends.
class RoutineRunner {
 public:
  RoutineHandle StartRoutine(Routine routine) {
    return Engine::World::Get().routines.Start(nullptr, std::move(routine));
  }
};

}  // namespace Quarvel
