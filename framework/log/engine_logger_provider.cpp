/*
 * Turns one framework log entry into one line of the engine's log, with the time, severity name,
 * module and message joined in its text.
 */
#include "framework/log/engine_logger_provider.h"

#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/world/world.h"

namespace Quarvel {

void EngineLoggerProvider::Write(CoreLogger::Severity severity, std::string_view module, std::string_view message) {
  // Entries can come before there is a world; they get the time 0.
  const auto seconds = Engine::World::Exists() ? static_cast<float>(Engine::World::Get().clock.GameSeconds()) : 0.0f;
  // Tested from the top down, so the severities must rise in order; what lies below Warning
  // becomes Info, and its own name survives just in the text.
  const auto level = severity >= CoreLogger::Error     ? Engine::LogLevel::Error
                     : severity >= CoreLogger::Warning ? Engine::LogLevel::Warning
                                                       : Engine::LogLevel::Info;
  Engine::Log::Write(level, {},
                     fmt::format("{}:{}:                  {}:{}", Engine::NumberText(seconds),
                                 CoreLogger::NameOf(severity), module, message));
}

}  // namespace Quarvel
