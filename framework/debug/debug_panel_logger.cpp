/*
 * Puts one handler into the engine's log on behalf of all living loggers and copies each line into
 * the queue of each. The first logger installs it, and the last to go puts the former one back.
 * One mutex guards the list, the queues and the saved handler.
 */
#include "framework/debug/debug_panel_logger.h"

#include <mutex>
#include <utility>
#include <vector>

namespace Quarvel {

using Engine::Log;

/// They share one place in the log, so that each may come and go when it wants.
struct DebugPanelLogger::Listeners {
  std::mutex access;
  std::vector<DebugPanelLogger*> loggers;
  Log::Handler m_DefaultLogHandler;
};

DebugPanelLogger::Listeners& DebugPanelLogger::All() {
  static Listeners listeners;
  return listeners;
}

DebugPanelLogger::DebugPanelLogger() {
  auto& all = All();
  std::lock_guard lock(all.access);
  all.loggers.push_back(this);
  if (all.loggers.size() > 1) return;
  // SetHandler gives back the handler it replaces, so an empty one is set for a moment just to get
  // hold of the usual one.
  all.m_DefaultLogHandler = Log::SetHandler({});
  Log::SetHandler([&all, usual = all.m_DefaultLogHandler](auto level, auto tag, auto text) {
    // Called before the lock is taken, so that a slow handler doesn't hold up Take().
    usual(level, tag, text);
    constexpr size_t most = 1000;
    std::lock_guard lock(all.access);
    for (auto* logger : all.loggers) {
      logger->lines.push_back({level, tag.empty() ? std::string(text) : fmt::format("[{}] {}", tag, text)});
      // The line that makes it 1001 drops the oldest.
      if (logger->lines.size() > most) logger->lines.pop_front();
    }
  });
}

DebugPanelLogger::~DebugPanelLogger() {
  auto& all = All();
  std::lock_guard lock(all.access);
  std::erase(all.loggers, this);
  if (all.loggers.empty()) Log::SetHandler(std::exchange(all.m_DefaultLogHandler, {}));
}

std::deque<DebugPanelLogger::Line> DebugPanelLogger::Take() {
  std::lock_guard lock(All().access);
  return std::exchange(lines, {});
}

}  // namespace Quarvel
