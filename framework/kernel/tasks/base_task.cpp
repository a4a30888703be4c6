/*
 * Takes a task from its start to its one ending. Start hands the host a routine that takes a step
 * whenever the last wait is over, while Handle takes the same steps in a loop without waiting.
 * Both go through TakeStep, which decides after each step whether the run goes on, and through
 * InvokeDone, which settles the ending and tells the listeners.
 */
#include "framework/kernel/tasks/base_task.h"

#include "engine/world/world.h"
#include "framework/log/core_logger.h"

namespace Quarvel {

using Engine::Clock;
using Engine::World;

void BaseTask::Start(float timeout) {
  if (IsRunning()) {
    CoreLogger::LogError(LoggerModules::Tasks, fmt::format("task [{}] is running already", name));
    return;
  }
  // Without a new limit the one of an earlier run counts.
  if (timeout > 0) deadline = World::Get().clock.Game() + Clock::Length(timeout);
  // Begin comes first, so the task already counts as started when its first step runs.
  host->StartRoutine(GoOn(Begin()));
}

TaskEnding BaseTask::Handle() {
  const auto run = Begin();
  while (TakeStep(run))
    if (run->steps->WaitsForOthers()) {
      InvokeDone(TaskEnding::Timeout);
      break;
    }
  return ending;
}

std::shared_ptr<BaseTask::Run> BaseTask::Begin() {
  state = TaskState::Started;
  iterations = 1;
  began = ended = World::Get().clock.Game();
  auto run = std::make_shared<Run>();
  // Only a weak hold: when the host drops the routine, the run goes with it and IsRunning turns
  // false.
  current = run;
  return run;
}

void BaseTask::InvokeDone(TaskEnding how) {
  if (IsDone()) return;
  state = TaskState::Done;
  ended = World::Get().clock.Game();
  ending = how;
  // Raised last, so that a listener finds state and ending settled and may start the task again.
  Done.Raise(how);
}

Routine BaseTask::GoOn(std::shared_ptr<Run> run) {
  while (TakeStep(run)) {
    const Engine::Wait wait = run->steps->WaitsFor();
    co_yield wait;
  }
}

bool BaseTask::TakeStep(const std::shared_ptr<Run>& run) {
  bool goesOn = false;
  try {
    // Made inside the try, so that a throw from Controller itself is handled like one from a step.
    if (!run->steps) run->steps.emplace(Controller());
    goesOn = run->steps->Next();
  } catch (const std::exception& error) {
    if (exceptionHandling == ExceptionHandling::Raise) throw;
    Report(error);
    if (run == current.lock()) InvokeDone(TaskEnding::Exception);
    return false;
  }
  // The work has ended the run itself, and who heard of it has started the task again.
  if (run != current.lock()) return false;
  // A step that finishes the work counts, however late it comes.
  if (!goesOn) {
    InvokeDone(TaskEnding::Done);
    return false;
  }
  // Begin sets 1, so a throw in the third step is reported as iteration 3.
  ++iterations;
  const bool isLate = World::Get().clock.Game() > deadline;
  if (!isLate && !cancelRequested) return true;
  InvokeDone(isLate ? TaskEnding::Timeout : TaskEnding::Cancelled);
  return false;
}

void BaseTask::Report(const std::exception& error) const {
  const auto text = iterations == 1 ? fmt::format("exception raised by task [{}]: {})", name, error.what())
                                    : fmt::format("exception raised by task [{}] during iteration #{}: {})", name,
                                                  iterations, error.what());
  if (exceptionHandling == ExceptionHandling::Ignore) CoreLogger::LogNotice(LoggerModules::Tasks, text);
  else CoreLogger::LogError(LoggerModules::Tasks, text);
}

}  // namespace Quarvel
