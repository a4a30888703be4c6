#include "framework/kernel/tasks/task_queue.h"

#include "engine/base/format.h"
#include "engine/classes/enum_names.h"
#include "engine/world/world.h"
#include "framework/log/core_logger.h"

namespace Quarvel {

LUMO_CLASS(TaskQueue);

void TaskQueue::OnEnable() {
  TaskFactory::OnEnable();
  // A frame later: it may be its own task that switches it off and on, and that one's step has yet to end.
  if (loop)
    Post([this] {
      if (!loop->IsRunning()) loop->Start();
    });
}

void TaskQueue::OnStart() {
  if (autoStart) ManualStart();
}

void TaskQueue::ManualStart() {
  if (loop && loop->IsRunning()) {
    CoreLogger::LogNotice(GetObject().name, "TaskQueue.ManualStart called when queue already handling!");
    return;
  }
  if (!loop) loop = FromEnumerableAction({[this] { return RunTasks(); }, "queue"});
  loop->Start();
}

std::shared_ptr<BaseTask> TaskQueue::Enqueue(EnumerableAction action) {
  auto task = FromEnumerableAction(std::move(action));
  // One that throws on would never end, and nobody behind it would have a turn.
  task->exceptionHandling = ExceptionHandling::ReportAsError;
  waiting.push_back(task);
  return task;
}

std::shared_ptr<BaseTask> TaskQueue::TakeNext() {
  if (waiting.empty()) {
    QueueEmpty.Raise();
    return nullptr;
  }
  auto next = waiting.front();
  waiting.pop_front();
  return next;
}

void TaskQueue::HandleAll() {
  while (const auto task = TakeNext()) task->Handle();
}

Routine TaskQueue::RunTasks() {
  // What stopped halfway, together with the queue, begins anew.
  if (const auto halfway = std::exchange(current, nullptr); halfway && !halfway->IsDone()) waiting.push_front(halfway);
  for (;;) {
    if (active) current = TakeNext();
    if (!current) {
      co_yield Engine::NextFrame();
      continue;
    }
    CoreLogger::LogInfo(GetObject().name, "starting task..." + current->name);
    current->Start();
    while (!current->IsDone()) co_yield Engine::NextFrame();
    const auto seconds = static_cast<float>(GetWorld().clock.GameSeconds());
    CoreLogger::LogInfo(GetObject().name, fmt::format("done with task {}, result: {}, time: {}", current->name,
                                                      Engine::NameOf(current->Ending()), Engine::NumberText(seconds)));
    current.reset();
  }
}

}  // namespace Quarvel
