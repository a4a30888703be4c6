/*
 * Drives nested routines from outside the engine by means of a stack. The innermost routine is on
 * top: one that it waits for is pushed and stepped next, and one that ends is popped, so that its
 * caller goes on within the same call of Next.
 */
#include "framework/kernel/tasks/routine_steps.h"

namespace Quarvel {

using Engine::Wait;

RoutineSteps::RoutineSteps(Routine work) { stack.push_back(std::make_unique<Routine>(std::move(work))); }

RoutineSteps::~RoutineSteps() {
  // Innermost first: each lets go of what it holds while its callers still stand.
  while (!stack.empty()) stack.pop_back();
}

bool RoutineSteps::IsHeld() const {
  const auto& wait = stack.back()->Yielded();
  return wait.what == Wait::For::Condition && !wait.test();
}

bool RoutineSteps::Next() {
  if (!stack.empty() && IsHeld()) return true;
  while (!stack.empty()) {
    // Refers to the routine itself, not to its place in the vector, so it outlasts a push.
    auto& innermost = *stack.back();
    if (!innermost.Step()) stack.pop_back();
    else if (innermost.Yielded().what == Wait::For::Routine) stack.push_back(innermost.TakeInner());
    else if (innermost.Yielded().what != Wait::For::Condition || IsHeld()) return true;
  }
  return false;
}

Wait RoutineSteps::WaitsFor() const {
  Wait wait = stack.back()->Yielded();
  // Next tests the condition itself, so whoever steps this only has to come back a frame later.
  if (wait.what == Wait::For::Condition) wait.what = Wait::For::NextFrame;
  return wait;
}

bool RoutineSteps::WaitsForOthers() const {
  const auto& wait = stack.back()->Yielded();
  switch (wait.what) {
    case Wait::For::Condition: return true;
    case Wait::For::Operation: return wait.operation && !wait.operation->IsDone();
    case Wait::For::Run: return Engine::RoutineHandle(wait.run).IsRunning();
    default: return false;
  }
}

}  // namespace Quarvel
