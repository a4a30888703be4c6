/*
 * Passes each message that is not below the lowest level to one handler, which is the console on
 * stderr until `SetHandler` puts another in its place. Level and handler lie in one state for the
 * whole program.
 */
#include "engine/base/log.h"

#include <spdlog/sinks/stdout_color_sinks.h>
#include <spdlog/spdlog.h>

#include <utility>

namespace Engine {
namespace {

void ToConsole(LogLevel level, std::string_view tag, std::string_view text) {
  // Made once, at the first message, since spdlog refuses a second logger of the same name.
  static auto console = [] {
    auto made = spdlog::stderr_color_mt("lumo");
    made->set_pattern("%^%L%$ %v");
    return made;
  }();
  auto severity = level == LogLevel::Info      ? spdlog::level::info
                  : level == LogLevel::Warning ? spdlog::level::warn
                                               : spdlog::level::err;
  // The text goes in as an argument, so braces in it aren't read as gaps.
  if (tag.empty()) console->log(severity, "{}", text);
  else console->log(severity, "[{}] {}", tag, text);
}

struct State {
  Log::Handler handler = ToConsole;
  LogLevel lowest = LogLevel::Info;
};

// Built on first use, so that static initializers elsewhere can already log.
State& TheState() {
  static State state;
  return state;
}

}  // namespace

void Log::Write(LogLevel level, std::string_view tag, std::string_view text) {
  if (level < TheState().lowest) return;
  // A copy: the handler may replace itself.
  if (auto handler = TheState().handler) handler(level, tag, text);
}

void Log::SetLowest(LogLevel level) { TheState().lowest = level; }

Log::Handler Log::SetHandler(Handler handler) { return std::exchange(TheState().handler, std::move(handler)); }

}  // namespace Engine
