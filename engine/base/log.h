#pragma once

#include <fmt/format.h>

#include <functional>
#include <string_view>

namespace Engine {

enum class LogLevel { Info, Warning, Error, Exception };

/// The one way out for messages: info, warnings, errors and caught exceptions, each with an optional tag.
class Log {
 public:
  using Handler = std::function<void(LogLevel level, std::string_view tag, std::string_view text)>;

  template <class... Args>
  static void Info(fmt::format_string<Args...> format, Args&&... args) {
    Write(LogLevel::Info, {}, fmt::format(format, std::forward<Args>(args)...));
  }
  template <class... Args>
  static void Warning(fmt::format_string<Args...> format, Args&&... args) {
    Write(LogLevel::Warning, {}, fmt::format(format, std::forward<Args>(args)...));
  }
  template <class... Args>
  static void Error(fmt::format_string<Args...> format, Args&&... args) {
    Write(LogLevel::Error, {}, fmt::format(format, std::forward<Args>(args)...));
  }

  static void Write(LogLevel level, std::string_view tag, std::string_view text);
  /// Lines below this level are dropped before they reach the handler.
  static void SetLowest(LogLevel level);
  /// Replaces the handler and gives the old one back, so that the new one may forward to it.
  static Handler SetHandler(Handler handler);
};

}  // namespace Engine
