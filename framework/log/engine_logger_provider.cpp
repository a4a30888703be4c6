#include "framework/log/engine_logger_provider.h"

#include <array>

#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/world/world.h"

namespace Quarvel {

void EngineLoggerProvider::Write(CoreLogger::Severity severity, std::string_view module, std::string_view message) {
  static constexpr std::array<std::string_view, 7> words{"Trace",   "Info",  "Debug",   "Notice",
                                                         "Warning", "Error", "Critical"};
  const auto seconds = Engine::World::Exists() ? static_cast<float>(Engine::World::Get().clock.GameSeconds()) : 0.0f;
  const auto level = severity >= CoreLogger::Error     ? Engine::LogLevel::Error
                     : severity >= CoreLogger::Warning ? Engine::LogLevel::Warning
                                                       : Engine::LogLevel::Info;
  Engine::Log::Write(level, {},
                     fmt::format("{}:{}:                  {}:{}", Engine::NumberText(seconds),
                                 words[severity / 100 - 1], module, message));
}

}  // namespace Quarvel
