#pragma once

#include "framework/kernel/tasks/task_queue.h"

namespace Quarvel {

/// Stands before the player for as long as the tasks of the start-up run.
class SplashScreen : public TaskQueue {
 public:
  void ManualStart() override;

  HandlerList<> Done;

 private:
  Routine ShowSplashScreen();

  BOOST_DESCRIBE_CLASS(SplashScreen, (TaskQueue), (), (), ())
};

}  // namespace Quarvel
