/*
 * Holds posted actions until their frame comes. Post puts them into news, and one routine moves
 * them on to posted, counts their delays down once a frame and calls those that are due. The
 * routine ends when both lists are empty, and GoOn starts it again on the next Post or OnEnable.
 */
#include "framework/kernel/tasks/component_dispatcher.h"

#include <algorithm>

#include "engine/world/object.h"
#include "framework/log/core_logger.h"

namespace Quarvel {

LUMO_CLASS(ComponentDispatcher);

void ComponentDispatcher::OnEnable() { GoOn(); }

void ComponentDispatcher::Post(std::function<void()> action, int minFrameDelay) {
  news.push_back({std::move(action), std::max(1, minFrameDelay)});
  GoOn();
}

void ComponentDispatcher::GoOn() {
  const bool waits = !news.empty() || !posted.empty();
  if (waits && !loop.IsRunning() && GetObject().IsActiveInScene()) loop = StartRoutine(Dispatch());
}

Routine ComponentDispatcher::Dispatch() {
  while (!news.empty() || !posted.empty()) {
    co_yield Engine::NextFrame();
    Pass();
  }
}

void ComponentDispatcher::Pass() {
  // A negative limit is never met by the count, so everything is taken up.
  for (int taken = 0; !news.empty() && taken != actionsPerIteration; ++taken) {
    posted.push_back(std::move(news.front()));
    news.pop_front();
  }
  // An action may call Post here: that fills news and leaves this vector alone.
  for (auto& entry : posted) {
    if (--entry.delay > 0) continue;
    try {
      entry.action();
    } catch (const std::exception& error) {
      CoreLogger::LogError(LoggerModules::Tasks, fmt::format("Error in Dispatcher Action: {}", error.what()));
    }
  }
  std::erase_if(posted, [](const Entry& entry) { return entry.delay <= 0; });
}

}  // namespace Quarvel
