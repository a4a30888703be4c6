/*
 * Makes the kinds of task that the framework offers, each a BaseTask with its own Controller and
 * this component as host. Plain actions, predicates and parallel groups all become an ActionTask;
 * engine operations, serial groups and waiters have classes of their own, because they treat
 * time-outs or cancelling in their own way. A Controller that has to end otherwise than as done
 * calls InvokeDone before it returns.
 */
#include "framework/kernel/tasks/task_factory.h"

#include <algorithm>
#include <limits>

#include "engine/world/world.h"

namespace Quarvel {

LUMO_CLASS(TaskFactory);

using Engine::NextFrame;
using Engine::Until;

namespace {

double RealNow() { return Engine::World::Get().clock.RealNowSeconds(); }

class ActionTask : public BaseTask {
 public:
  ActionTask(Engine::Component& host, EnumerableAction action)
      : BaseTask(host, action.name), action(std::move(action)) {}

  // With an estimate of 4 the first step gives 0.25. Without an estimate the divisor is the
  // largest int, and the progress stays close to 0.
  float Progress() const override { return action.EstimateProgress(Iterations()); }

 private:
  Routine Controller() override { return action.Run(); }

  EnumerableAction action;
};

class AsyncOperationTask : public BaseTask {
 public:
  AsyncOperationTask(Engine::Component& host, std::function<std::shared_ptr<Engine::Operation>()> begin,
                     std::string name)
      : BaseTask(host, std::move(name)), begin(std::move(begin)) {}

  using BaseTask::Start;
  void Start(float timeout) override {
    // Kept for Controller, which measures it in real time. A negative limit means none.
    limit = timeout;
    BaseTask::Start(timeout);
  }

 private:
  Routine Controller() override {
    const double start = RealNow();
    const auto operation = begin();
    // With a limit of 0 this holds at once: the operation has been begun, but nobody waits for it.
    auto isLate = [this, start] { return limit >= 0 && RealNow() - start >= limit; };
    if (!isLate()) {
      co_yield NextFrame();
      auto isOver = [&] { return operation->IsDone() || isLate(); };
      co_yield Until(isOver);
      // Looked at before the time-out, so an operation that finishes just as the limit passes
      // still counts as done.
      if (operation->IsDone()) co_return;
    }
    // Has to come before the routine ends, since TakeStep then reports Done and only the first
    // ending counts.
    InvokeDone(TaskEnding::Timeout);
  }

  std::function<std::shared_ptr<Engine::Operation>()> begin;
  float limit = -1;
};

class SerializedTask : public BaseTask {
 public:
  SerializedTask(Engine::Component& host, std::vector<std::shared_ptr<BaseTask>> tasks)
      : BaseTask(host, "serialized task"), tasks(std::move(tasks)) {}

  using BaseTask::Start;
  void Start(float timeout) override {
    if (timeout > 0) deadline = RealNow() + timeout;
    // The limit is kept here in real time, and the base is given none.
    BaseTask::Start(-1);
  }
  // Doesn't set the base's flag, which would end this run without a word to the task that is
  // running. Controller sees this one and passes the cancelling on.
  void Cancel() override { isCancelled = true; }

 private:
  Routine Controller() override {
    for (auto& task : tasks) {
      task->Start();
      auto goesOn = [&] { return task->IsDone() || isCancelled || RealNow() > deadline; };
      co_yield Until(goesOn);
      // A task that has ended by itself, in whatever way, lets the next one have its turn.
      if (!task->IsDone()) {
        task->Cancel();
        InvokeDone(isCancelled ? TaskEnding::Cancelled : TaskEnding::Timeout);
        co_return;
      }
      co_yield NextFrame();
    }
  }

  std::vector<std::shared_ptr<BaseTask>> tasks;
  double deadline = std::numeric_limits<double>::max();
  bool isCancelled = false;
};

class WaitTask : public BaseTask {
 public:
  WaitTask(Engine::Component& host, float seconds, int frames)
      : BaseTask(host, "waiter"), seconds(seconds), frames(frames) {}

  float Progress() const override {
    return seconds > 0 ? std::clamp(static_cast<float>(RealNow() - start) / seconds, 0.0f, 1.0f) : 1;
  }

  using BaseTask::Start;
  // Drops the limit it is given, so that the wait has its full length.
  void Start(float) override { BaseTask::Start(-1); }

 private:
  Routine Controller() override {
    start = RealNow();
    if (seconds > 0) co_yield Engine::Seconds(seconds);
    // For 0 seconds and 2 frames only this loop waits. With 0 for both nothing is yielded, and the
    // task ends in its first step.
    for (int i = 0; i < frames; ++i) co_yield NextFrame();
  }

  float seconds;
  int frames;
  double start = std::numeric_limits<double>::max();
};

Routine RunAll(std::vector<std::shared_ptr<BaseTask>> tasks) {
  // All are started before the first wait. An empty list counts as done at once.
  for (auto& task : tasks) task->Start();
  auto areDone = [&] { return std::ranges::all_of(tasks, [](auto& task) { return task->IsDone(); }); };
  co_yield Until(areDone);
}

}  // namespace

std::shared_ptr<BaseTask> TaskFactory::FromEnumerableAction(EnumerableAction action) {
  auto task = std::make_shared<ActionTask>(*this, std::move(action));
  // Copied now, so a later change to the factory's setting doesn't reach this task.
  task->exceptionHandling = exceptionHandling;
  return task;
}

std::shared_ptr<BaseTask> TaskFactory::FromPredicate(std::function<bool()> holds, std::string name) {
  auto wait = EnumerableAction::WaitForPredicate(std::move(holds));
  wait.name = std::move(name);
  return FromEnumerableAction(std::move(wait));
}

std::shared_ptr<BaseTask> TaskFactory::FromAsyncOperation(std::function<std::shared_ptr<Engine::Operation>()> begin,
                                                          std::string name) {
  return std::make_shared<AsyncOperationTask>(*this, std::move(begin), std::move(name));
}

std::shared_ptr<BaseTask> TaskFactory::GetWaiter(float seconds, int frames) {
  return std::make_shared<WaitTask>(*this, seconds, frames);
}

std::shared_ptr<BaseTask> TaskFactory::Serialize(std::vector<std::shared_ptr<BaseTask>> tasks) {
  return std::make_shared<SerializedTask>(*this, std::move(tasks));
}

std::shared_ptr<BaseTask> TaskFactory::Parallelize(std::vector<std::shared_ptr<BaseTask>> tasks) {
  // Counted before the list is moved into the lambda. The number serves as the estimate of
  // iterations too.
  const int count = static_cast<int>(tasks.size());
  return FromEnumerableAction(
      {[tasks = std::move(tasks)] { return RunAll(tasks); }, fmt::format("parallelization of {} tasks", count), count});
}

}  // namespace Quarvel
