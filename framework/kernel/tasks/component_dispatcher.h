#pragma once

#include <deque>
#include <functional>
#include <vector>

#include "engine/world/component.h"
#include "engine/world/routine.h"

namespace Quarvel {

/// Does things some frames later, and not too many of them in one frame.
class ComponentDispatcher : public Engine::Component {
 public:
  void OnEnable() override;
  /// Called in the first frame from now on, or in a later one, if the component still lives then. Frames in which its
  /// object is inactive don't count. What it throws is logged.
  void Post(std::function<void()> action, int minFrameDelay = 1);

 protected:
  /// How many of those that were posted may be taken up in one frame; all when negative.
  int actionsPerIteration = -1;

 private:
  struct Entry {
    std::function<void()> action;
    int delay;
  };

  void GoOn();
  Routine Dispatch();
  void Pass();

  std::deque<Entry> news;
  std::vector<Entry> posted;
  RoutineHandle loop;

  BOOST_DESCRIBE_CLASS(ComponentDispatcher, (Engine::Component), (), (actionsPerIteration), ())
};

}  // namespace Quarvel
