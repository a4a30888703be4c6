#include "framework/kernel/tasks/base_task.h"

#include "engine/world/world.h"
#include "framework/log/core_logger.h"

namespace Quarvel {

using Engine::Clock;
using Engine::World;

void BaseTask::Start(float timeout) {
  if (state == TaskState::Started) {
    CoreLogger::LogError(LoggerModules::Tasks, fmt::format("task [{}] is running already", name));
    return;
  }
  state = TaskState::Started;
  ++runs;
  // Without a new limit the one of an earlier run counts.
  if (timeout > 0) deadline = World::Get().clock.Game() + Clock::Length(timeout);
  host->StartRoutine(Run());
}

TaskEnding BaseTask::Handle() {
  state = TaskState::Started;
  RoutineSteps steps(Controller());
  bool isStuck = false;
  while (!isStuck && steps.Next()) isStuck = steps.WaitsForOthers();
  InvokeDone(isStuck ? TaskEnding::Timeout : TaskEnding::Done);
  return ending;
}

void BaseTask::InvokeDone(TaskEnding how) {
  if (IsDone()) return;
  state = TaskState::Done;
  ending = how;
  Done.Raise(how);
}

Routine BaseTask::Run() {
  std::optional<RoutineSteps> steps;
  iterations = 1;
  while (TakeStep(steps)) {
    const Engine::Wait wait = steps->WaitsFor();
    co_yield wait;
  }
}

bool BaseTask::TakeStep(std::optional<RoutineSteps>& steps) {
  const int run = runs;
  bool goesOn = false;
  try {
    if (!steps) steps.emplace(Controller());
    goesOn = steps->Next();
  } catch (const std::exception& error) {
    if (exceptionHandling == ExceptionHandling::Raise) throw;
    Report(error);
    if (run == runs) InvokeDone(TaskEnding::Exception);
    return false;
  }
  if (run != runs) return false;
  // A step that finishes the work counts, however late it comes.
  if (!goesOn) {
    InvokeDone(TaskEnding::Done);
    return false;
  }
  ++iterations;
  const bool isLate = World::Get().clock.Game() > deadline;
  if (!isLate && !cancelRequested) return true;
  InvokeDone(isLate ? TaskEnding::Timeout : TaskEnding::Cancelled);
  return false;
}

void BaseTask::Report(const std::exception& error) const {
  const auto text = iterations == 1
                        ? fmt::format("exception raised by task [{}]: {})", name, error.what())
                        : fmt::format("exception raised by task [{}] during iteration #{}: {})", name, iterations,
                                      error.what());
  if (exceptionHandling == ExceptionHandling::Ignore) CoreLogger::LogNotice(LoggerModules::Tasks, text);
  else CoreLogger::LogError(LoggerModules::Tasks, text);
}

}  // namespace Quarvel
