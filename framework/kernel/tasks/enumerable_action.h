#pragma once

#include <concepts>
#include <functional>
#include <limits>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/world/routine.h"

namespace Quarvel {

/// A named piece of work that can be run again and again: each run is a new routine. Made from whatever returns a
/// routine, or from a plain function, which is then done in one step.
class EnumerableAction {
 public:
  /// Does nothing.
  EnumerableAction() : EnumerableAction([] {}, "NullAction") {}
  template <std::invocable F>
  EnumerableAction(F work, std::string name = "", int estimatedIterations = std::numeric_limits<int>::max())
      : name(std::move(name)), estimatedIterations(estimatedIterations) {
    if constexpr (std::is_same_v<std::invoke_result_t<F&>, Routine>) run = std::move(work);
    else run = [work = std::function<void()>(std::move(work))] { return Once(work); };
  }

  std::string name;
  int estimatedIterations;

  Routine Run() const { return run(); }
  float EstimateProgress(int iteration) const {
    return static_cast<float>(iteration) / static_cast<float>(estimatedIterations);
  }

  /// Ends when the condition holds, or after the seconds of game time; a negative length is no limit.
  static EnumerableAction WaitForPredicate(std::function<bool()> holds, float timeout = -1);
  /// One call a frame.
  static EnumerableAction FromActions(std::vector<std::function<void()>> actions);
  /// One after the other, without a frame between them.
  static EnumerableAction Serialize(std::vector<EnumerableAction> actions);
  /// All side by side, each one step a frame, whatever they wait for.
  static EnumerableAction Parallelize(std::vector<EnumerableAction> actions);

 private:
  static Routine Once(std::function<void()> work);

  std::function<Routine()> run;
};

}  // namespace Quarvel
