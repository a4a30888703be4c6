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

/// What becomes of a task whose work throws: an error in the log, a notice, or a throw to whoever runs it, after which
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
  /// Its work goes on. A task that was started but stopped with its component may be started again.
  bool IsRunning() const { return state == TaskState::Started && !current.expired(); }
  bool IsDone() const override { return state == TaskState::Done; }
  /// How the last run ended.
  TaskEnding Ending() const { return ending; }
  // Of the last run, in seconds of game time.
  double StartTime() const { return Engine::Clock::Seconds(began); }
  double WorkTime() const { return Engine::Clock::Seconds(ended - began); }

  /// Takes the first step at once. Seconds of game time after which it ends as timed out; 0 and less is no limit. It
  /// may be started again once it has ended.
  virtual void Start(float timeout);
  void Start() { Start(-1); }
  /// Ends it as cancelled after its next step, unless that is the last.
  virtual void Cancel() { cancelRequested = true; }
  /// Does the work within this call; frames and seconds pass at once. Work that has to wait for somebody else can't
  /// be done so, and ends as timed out.
  virtual TaskEnding Handle();

 protected:
  /// The work; a new routine for each run.
  virtual Routine Controller() = 0;
  /// Ends the run before its time. Only the first ending counts.
  void InvokeDone(TaskEnding how);
  /// Steps that this run has taken.
  int Iterations() const { return iterations; }

 private:
  /// One start, and its way to the end.
  struct Run {
    std::optional<RoutineSteps> steps;
  };

  std::shared_ptr<Run> Begin();
  Routine GoOn(std::shared_ptr<Run> run);
  /// False when the run is over.
  bool TakeStep(const std::shared_ptr<Run>& run);
  void Report(const std::exception& error) const;

  Ref<Engine::Component> host;
  TaskState state = TaskState::Ready;
  TaskEnding ending = TaskEnding::Done;
  /// Held by the routine that takes its steps.
  std::weak_ptr<Run> current;
  int iterations = 0;
  Engine::Nanoseconds began{0}, ended{0};
  Engine::Nanoseconds deadline = Engine::Nanoseconds::max();
  bool cancelRequested = false;
};

}  // namespace Quarvel
