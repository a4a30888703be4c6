/*
 * Builds the routines behind the ready-made actions: waiting, calling in turn, and running other
 * actions in turn or together. Each factory method keeps its arguments in a lambda, which makes a
 * new routine from them on every run.
 */
#include "framework/kernel/tasks/enumerable_action.h"

#include "engine/world/world.h"
#include "framework/kernel/tasks/routine_steps.h"

namespace Quarvel {

namespace {

Routine WaitUntil(std::function<bool()> holds, float timeout) {
  const auto& clock = Engine::World::Get().clock;
  const double start = clock.GameSeconds();
  // The time is looked at first, so the condition isn't called any more once the limit has passed.
  auto isOver = [&] { return (timeout >= 0 && clock.GameSeconds() - start > timeout) || holds(); };
  co_yield Engine::Until(isOver);
}

Routine CallOneAFrame(std::vector<std::function<void()>> actions) {
  for (auto& action : actions) {
    action();
    // Yields after the last call too, so three actions take three frames.
    co_yield Engine::NextFrame();
  }
}

Routine RunInTurn(std::vector<EnumerableAction> actions) {
  for (auto& action : actions) co_yield action.Run();
}

Routine RunSideBySide(std::vector<EnumerableAction> actions) {
  std::vector<RoutineSteps> running;
  for (auto& action : actions) running.emplace_back(action.Run());
  while (!running.empty()) {
    // One pass gives each routine one step and drops those that have ended. A frame still passes
    // after the last has gone.
    std::erase_if(running, [](auto& one) { return !one.Next(); });
    co_yield Engine::NextFrame();
  }
}

}  // namespace

Routine EnumerableAction::Once(std::function<void()> work) {
  work();
  co_return;
}

EnumerableAction EnumerableAction::WaitForPredicate(std::function<bool()> holds, float timeout) {
  return [holds = std::move(holds), timeout] { return WaitUntil(holds, timeout); };
}

EnumerableAction EnumerableAction::FromActions(std::vector<std::function<void()>> actions) {
  // Passes a copy, so the stored list is whole for the next run.
  return [actions = std::move(actions)] { return CallOneAFrame(actions); };
}

EnumerableAction EnumerableAction::Serialize(std::vector<EnumerableAction> actions) {
  return [actions = std::move(actions)] { return RunInTurn(actions); };
}

EnumerableAction EnumerableAction::Parallelize(std::vector<EnumerableAction> actions) {
  return [actions = std::move(actions)] { return RunSideBySide(actions); };
}

}  // namespace Quarvel
