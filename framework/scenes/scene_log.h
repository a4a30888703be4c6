/*
 * Formats log lines for the scene manager's logger module and measures how long a step has taken.
 * A `TimeTaken` reads the clock once, when it is made, and its getters subtract that reading from
 * the current one, so it can be asked again and again.
 */
#pragma once

#include <fmt/format.h>

#include "engine/base/clock.h"
#include "framework/log/core_logger.h"

namespace Quarvel::SceneManager {

template <class... Values>
void LogInfo(fmt::format_string<Values...> text, Values&&... values) {
  CoreLogger::LogInfo(LoggerModules::SceneManager, fmt::format(text, std::forward<Values>(values)...));
}

template <class... Values>
void LogDebug(fmt::format_string<Values...> text, Values&&... values) {
  CoreLogger::LogDebug(LoggerModules::SceneManager, fmt::format(text, std::forward<Values>(values)...));
}

/// What has passed since it was made.
class TimeTaken {
 public:
  // Subtracts in double and narrows only the difference, so a short span stays exact even when the
  // clock's own value is large.
  float RealSeconds() const { return static_cast<float>(Engine::Clock::Current().RealNowSeconds() - real); }
  float GameSeconds() const { return static_cast<float>(Engine::Clock::Current().GameSeconds() - game); }
  int64_t Frames() const { return Engine::Clock::Current().Frame() - frame; }

 private:
  double real = Engine::Clock::Current().RealNowSeconds(), game = Engine::Clock::Current().GameSeconds();
  int64_t frame = Engine::Clock::Current().Frame();
};

}  // namespace Quarvel::SceneManager
