#pragma once

#include <deque>
#include <string>

#include "engine/base/log.h"

namespace Quarvel {

/// Keeps what is logged while it lives, until somebody takes it; the usual log goes on. Lines may come from any thread.
class DebugPanelLogger {
 public:
  struct Line {
    Engine::LogLevel level;
    std::string text;
  };

  DebugPanelLogger();
  ~DebugPanelLogger();
  DebugPanelLogger(const DebugPanelLogger&) = delete;
  DebugPanelLogger& operator=(const DebugPanelLogger&) = delete;

  /// Since the last time; the oldest are gone when nobody came for long.
  std::deque<Line> Take();

 private:
  struct Listeners;
  static Listeners& All();

  std::deque<Line> lines;
};

}  // namespace Quarvel
