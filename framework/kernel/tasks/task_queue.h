#pragma once

#include <deque>

#include "framework/kernel/tasks/task_factory.h"

namespace Quarvel {

/// Runs tasks one at a time, in the order in which they came.
class TaskQueue : public TaskFactory {
 public:
  void OnEnable() override;
  void OnStart() override;
  /// For queues that don't start by themselves.
  virtual void ManualStart();

  /// The task is started when its turn comes.
  std::shared_ptr<BaseTask> Enqueue(EnumerableAction action);
  /// Does all that waits within this call, as `BaseTask::Handle` does it.
  void HandleAll();
  /// Those that wait, and the one that runs.
  int Count() const { return static_cast<int>(waiting.size()) + (current ? 1 : 0); }

  /// While it is off no new task begins.
  bool active = true;
  /// Nothing waits and nothing runs. Told in every frame in which that is so.
  HandlerList<> QueueEmpty;

 protected:
  bool autoStart = true;

 private:
  Routine RunTasks();
  std::shared_ptr<BaseTask> TakeNext();

  std::deque<std::shared_ptr<BaseTask>> waiting;
  std::shared_ptr<BaseTask> current;
  /// The queue's own work, from its start on.
  std::shared_ptr<BaseTask> loop;

  BOOST_DESCRIBE_CLASS(TaskQueue, (TaskFactory), (), (autoStart), ())
};

}  // namespace Quarvel
