#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "engine/base/log.h"
#include "engine/world/world.h"

/// Errors and warnings that nobody takes are failures.
class LogWatch {
 public:
  LogWatch() {
    previous = Engine::Log::SetHandler([this](Engine::LogLevel level, std::string_view tag, std::string_view text) {
      all.push_back(fmt::format("{}{}{}", tag, tag.empty() ? "" : ": ", text));
      if (level != Engine::LogLevel::Info) lines.emplace_back(text);
    });
  }
  ~LogWatch() {
    Engine::Log::SetHandler(previous);
    for (auto& line : lines) ADD_FAILURE() << "logged: " << line;
  }
  /// What was logged since the last call.
  std::vector<std::string> Take() { return std::exchange(lines, {}); }
  /// Notes too, each after its tag.
  const std::vector<std::string>& All() const { return all; }

 private:
  std::vector<std::string> lines, all;
  Engine::Log::Handler previous;
};

/// A world whose clock the test owns.
class WorldFixture : public testing::Test {
 protected:
  WorldFixture() { world.clock.Step({}); }
  void Step(int frames = 1, double seconds = 1.0 / 60) {
    for (int i = 0; i < frames; ++i) world.StepFrame(seconds);
  }
  std::vector<std::string> TakeLog() { return log.Take(); }

  LogWatch log;
  Engine::World world;
};
