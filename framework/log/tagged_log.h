/*
 * Formats a message and hands it to the engine's log under a fixed tag, with one method for each
 * of three levels.
 */
#pragma once

#include <string>
#include <utility>

#include "engine/base/log.h"

namespace Quarvel {

/// The engine's log under the name of whoever speaks.
class TaggedLog {
 public:
  explicit TaggedLog(std::string tag) : tag(std::move(tag)) {}

  // The format string is checked against the argument types at compile time, so text made at run
  // time belongs in an argument, for instance of "{}".
  template <class... Args>
  void Info(fmt::format_string<Args...> text, Args&&... args) const {
    Engine::Log::Write(Engine::LogLevel::Info, tag, fmt::format(text, std::forward<Args>(args)...));
  }
  template <class... Args>
  void Warning(fmt::format_string<Args...> text, Args&&... args) const {
    Engine::Log::Write(Engine::LogLevel::Warning, tag, fmt::format(text, std::forward<Args>(args)...));
  }
  template <class... Args>
  void Error(fmt::format_string<Args...> text, Args&&... args) const {
    Engine::Log::Write(Engine::LogLevel::Error, tag, fmt::format(text, std::forward<Args>(args)...));
  }

 private:
  std::string tag;
};

}  // namespace Quarvel
