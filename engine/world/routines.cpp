/*
 * Drives started routines, each run being a stack whose last entry is the innermost routine. Start
 * advances a new run at once up to its first wait; after that StepDue and StepEndOfFrame advance
 * the runs whose wait is over. Ended runs stay listed until Forget drops them, which it does only
 * at depth 0, so that loops over the list stay valid while a step starts or stops other routines.
 */
#include "engine/world/routines.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/world/object.h"
#include "engine/world/world.h"

namespace Engine {

bool RoutineHandle::IsRunning() const { return run && !run->ended && !run->stopped; }

void RoutineHandle::Stop() {
  if (IsRunning()) World::Get().routines.Stop(*run);
}

Routines::~Routines() {
  for (auto& run : runs) Stop(*run);
}

RoutineHandle Routines::Start(Component* owner, Routine routine) {
  if (owner && (owner->IsGone() || !owner->GetObject().IsActiveInScene())) {
    Log::Warning("a routine of [{}] was not started: its object is inactive", owner->GetObject().Path());
    return {};
  }
  auto run = std::make_shared<RoutineRun>();
  run->stack.push_back(std::make_unique<Routine>(std::move(routine)));
  run->owner = owner;
  if (owner) {
    // Keeps the owner's memory until the run has ended; the count beside it lets StopAll return
    // early for owners without routines.
    run->keep = std::static_pointer_cast<Component>(owner->shared_from_this());
    ++owner->routineCount;
  }
  runs.push_back(run);
  ++depth;
  Advance(run);
  --depth;
  return RoutineHandle(run);
}

void Routines::StopAll(Component& owner) {
  if (owner.routineCount == 0) return;
  for (size_t i = 0; i < runs.size(); ++i)
    if (runs[i]->owner == &owner) Stop(*runs[i]);
}

// A run in the middle of a step is only marked, because its coroutine frame is still executing and
// must not be destroyed; Advance ends it once the step returns.
void Routines::Stop(RoutineRun& run) {
  if (run.ended || run.stopped) return;
  run.stopped = true;
  if (!run.stepping) End(run);
}

void Routines::Advance(const std::shared_ptr<RoutineRun>& run) {
  run->stepping = true;
  while (!run->stopped) {
    bool more = false;
    try {
      more = run->stack.back()->Step();
    } catch (...) {
      // After a throw, more is still false, so the routine that threw is popped and its caller
      // goes on as if it had ended normally.
      World::Report(run->owner, "a routine");
    }
    if (run->stopped) break;
    if (!more) {
      run->stack.pop_back();
      if (run->stack.empty()) break;
      continue;
    }
    run->wait = run->stack.back()->Yielded();
    if (run->wait.what == Wait::For::Routine) {
      run->stack.push_back(run->stack.back()->TakeInner());
      continue;
    }
    Begin(*run);
    if (!GoesOnAtOnce(*run)) {
      run->stepping = false;
      return;
    }
  }
  run->stepping = false;
  End(*run);
}

// In frame 10, Frames{3} is due in frame 13; Frames{0} and NextFrame, which has no count, are due
// in 11.
void Routines::Begin(RoutineRun& run) {
  // Nothing but a condition or an ended routine goes on in the frame in which the wait began.
  run.dueFrame = clock.Frame() + std::max(1, run.wait.frames);
  if (run.wait.what == Wait::For::GameTime) run.due = clock.Game() + run.wait.length;
  if (run.wait.what == Wait::For::RealTime) run.due = clock.FrameReal() + run.wait.length;
}

bool Routines::GoesOnAtOnce(RoutineRun& run) {
  if (run.wait.what == Wait::For::Run) return !run.wait.run || run.wait.run->ended;
  return run.wait.what == Wait::For::Condition && Holds(run);
}

bool Routines::Holds(RoutineRun& run) {
  try {
    return run.wait.test();
  } catch (...) {
    World::Report(run.owner, "a routine's condition");
    Stop(run);
    return false;
  }
}

bool Routines::IsDue(const RoutineRun& run) const {
  switch (run.wait.what) {
    case Wait::For::Run: return !run.wait.run || run.wait.run->ended;
    case Wait::For::NextFrame:
    case Wait::For::Frames: return clock.Frame() >= run.dueFrame;
    case Wait::For::GameTime: return clock.Frame() >= run.dueFrame && clock.Game() >= run.due;
    case Wait::For::RealTime: return clock.Frame() >= run.dueFrame && clock.FrameReal() >= run.due;
    case Wait::For::Operation:
      return clock.Frame() >= run.dueFrame && (!run.wait.operation || run.wait.operation->IsDone());
    // Conditions and ends of frames land here, as StepEndOfFrame sees to them.
    default: return false;
  }
}

void Routines::StepDue() {
  ++depth;
  // The count is taken first, so runs that these steps start are not stepped again in this pass.
  for (size_t i = 0, count = runs.size(); i < count; ++i) {
    auto run = runs[i];
    if (!run->stopped && !run->stepping && IsDue(*run)) Advance(run);
  }
  WakeWaiters();
  --depth;
  Forget();
}

void Routines::StepEndOfFrame() {
  ++depth;
  // Only those that wait now: a wait that begins in this phase ends in the next frame's.
  std::vector<std::shared_ptr<RoutineRun>> waiting;
  for (auto& run : runs)
    if (!run->stopped && (run->wait.what == Wait::For::EndOfFrame || run->wait.what == Wait::For::Condition))
      waiting.push_back(run);
  for (auto& run : waiting)
    if (!run->stopped && (run->wait.what == Wait::For::EndOfFrame || Holds(*run))) Advance(run);
  WakeWaiters();
  --depth;
  Forget();
}

void Routines::WakeWaiters() {
  // Repeats until a pass wakes nobody: if A waits for B and B for C, the end of C lets B go on,
  // and only when B ends can A follow.
  for (bool again = stale; again;) {
    again = false;
    for (size_t i = 0; i < runs.size(); ++i) {
      auto run = runs[i];
      if (run->stopped || run->ended || run->stepping || run->wait.what != Wait::For::Run || !IsDue(*run)) continue;
      Advance(run);
      again = true;
    }
  }
}

void Routines::End(RoutineRun& run) {
  if (run.ended) return;
  // Set before the stack is emptied, so that a Stop called from a destructor in there returns at
  // once.
  run.ended = run.stopped = true;
  stale = true;
  if (run.owner) --run.owner->routineCount;
  // Innermost first: each lets go of what it holds while its callers still stand.
  while (!run.stack.empty()) run.stack.pop_back();
  run.wait = {};
  // The owner may be in the middle of this very call.
  if (run.keep) released.push_back(std::move(run.keep));
}

void Routines::Forget() {
  if (!stale || depth > 0) return;
  // Cleared first, and the released owners are moved to a local, so that runs ended while those
  // owners die mark the list stale again and add to a fresh one.
  stale = false;
  std::erase_if(runs, [](auto& run) { return run->ended; });
  auto gone = std::move(released);
}

}  // namespace Engine
