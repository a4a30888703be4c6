#pragma once

#include <optional>
#include <string>

#include "engine/inject/signal.h"
#include "engine/world/object.h"
#include "engine/world/operation.h"
#include "framework/kernel/tasks/routine_steps.h"

namespace Quarvel {

enum class TaskState { Ready, Started, Done };
enum class TaskEnding { Cancelled, Timeout, Done, Exception };
BOOST_DESCRIBE_ENUM(TaskEnding, Cancelled, Timeout, Done, Exception)

inline bool IsOk(TaskEnding ending) { return ending == TaskEnding::Done; }

/// What becomes of a task whose work throws: an error in the log, a notice, or a throw into the engine, after which
/// the task never ends.
enum class ExceptionHandling { ReportAsError, Ignore, Raise };
BOOST_DESCRIBE_ENUM(ExceptionHandling, ReportAsError, Ignore, Raise)

/// Work that goes on over frames and ends once, in one of four ways. A routine waits for it by `co_yield task`.
class BaseTask : public Engine::Thing, public Engine::Operation {
 public:
  /// The work runs on the component and stops silently with it.
  BaseTask(Engine::Component& host, std::string name) : name(std::move(name)), host(host) {}

  std::string name;
  /// Whoever is added after the end is not called.
  HandlerList<TaskEnding> Done;
  ExceptionHandling exceptionHandling = ExceptionHandling::ReportAsError;

  TaskState State() const { return state; }
  bool IsDone() const override { return state == TaskState::Done; }
  /// How the last run ended.
  TaskEnding Ending() const { return ending; }

  /// Takes the first step at once. Seconds of game time after which it ends as timed out; 0 and less is no limit. It
  /// may be started again once it has ended.
  virtual void Start(float timeout);
  void Start() { Start(-1); }
  /// Ends it as cancelled after its next step, unless that is the last.
  virtual void Cancel() { cancelRequested = true; }
  /// Does the work within this call; frames and seconds pass at once. Work that has to wait for somebody else can't
  /// be done so, and ends as timed out. What it throws reaches the caller.
  virtual TaskEnding Handle();

 protected:
  /// The work; a new routine for each run.
  virtual Routine Controller() = 0;
  /// Ends the run before its time. Only the first ending counts.
  void InvokeDone(TaskEnding how);
  /// Steps that this run has taken.
  int Iterations() const { return iterations; }

 private:
  Routine Run();
  /// False when the run is over. Whoever hears of its end may have begun the next one by then.
  bool TakeStep(std::optional<RoutineSteps>& steps);
  void Report(const std::exception& error) const;

  Ref<Engine::Component> host;
  TaskState state = TaskState::Ready;
  TaskEnding ending = TaskEnding::Done;
  int runs = 0, iterations = 0;
  Engine::Nanoseconds deadline = Engine::Nanoseconds::max();
  bool cancelRequested = false;
};

}  // namespace Quarvel
