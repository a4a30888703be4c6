#pragma once

#include <functional>

#include "engine/world/routine.h"

namespace RezeZedi {

/// Routines that wait for something and then act. Whoever starts one can stop it; then the action never runs.
class LumoWait {
 public:
  using Action = std::function<void()>;

  static Routine WaitForTime(double seconds, Action action);
  static Routine WaitForRealTime(double seconds, Action action);
  /// So many ends of a frame; 0 acts at once.
  static Routine WaitForFrame(int frames, Action action);
  /// For as long as the condition says so.
  static Routine WaitForFunc(std::function<bool()> goesOn, Action action);
  static Routine WaitForYield(Routine routine, Action action);
};

}  // namespace RezeZedi
