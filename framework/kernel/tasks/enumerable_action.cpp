#include "framework/kernel/tasks/enumerable_action.h"

#include "framework/kernel/tasks/routine_steps.h"

namespace Quarvel {

namespace {

Routine RunInTurn(std::vector<EnumerableAction> actions) {
  for (auto& action : actions) co_yield action.Run();
}

Routine RunSideBySide(std::vector<EnumerableAction> actions) {
  std::vector<RoutineSteps> running;
  for (auto& action : actions) running.emplace_back(action.Run());
  while (!running.empty()) {
    std::erase_if(running, [](auto& one) { return !one.Next(); });
    co_yield Engine::NextFrame();
  }
}

}  // namespace

Routine EnumerableAction::Once(std::function<void()> work) {
  work();
  co_return;
}

EnumerableAction EnumerableAction::Serialize(std::vector<EnumerableAction> actions) {
  return [actions = std::move(actions)] { return RunInTurn(actions); };
}

EnumerableAction EnumerableAction::Parallelize(std::vector<EnumerableAction> actions) {
  return [actions = std::move(actions)] { return RunSideBySide(actions); };
}

}  // namespace Quarvel
