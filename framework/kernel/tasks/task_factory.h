#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "framework/kernel/tasks/base_task.h"
#include "framework/kernel/tasks/component_dispatcher.h"
#include "framework/kernel/tasks/enumerable_action.h"

namespace Quarvel {

/// Makes tasks whose work runs on this component. None of them is started.
class TaskFactory : public ComponentDispatcher {
 public:
  std::shared_ptr<BaseTask> FromEnumerableAction(EnumerableAction action);
  /// Ends when the condition holds, which is tested at once and then in every frame.
  std::shared_ptr<BaseTask> FromPredicate(std::function<bool()> holds, std::string name);
  /// Begins an operation of the engine and ends with it. Its time-out counts in real time, and 0 ends it at once.
  std::shared_ptr<BaseTask> FromAsyncOperation(std::function<std::shared_ptr<Engine::Operation>()> begin,
                                               std::string name);
  /// Waits for seconds of game time, then for frames. It heeds no time-out.
  std::shared_ptr<BaseTask> GetWaiter(float seconds, int frames);
  /// One after the other, however each of them ends.
  std::shared_ptr<BaseTask> Serialize(std::vector<std::shared_ptr<BaseTask>> tasks);
  /// All side by side, however they end.
  std::shared_ptr<BaseTask> Parallelize(std::vector<std::shared_ptr<BaseTask>> tasks);

 protected:
  /// For the tasks made here.
  ExceptionHandling exceptionHandling = ExceptionHandling::ReportAsError;

  BOOST_DESCRIBE_CLASS(TaskFactory, (ComponentDispatcher), (), (exceptionHandling), ())
};

}  // namespace Quarvel
