/*
 * Puts the fixture in the place of the logger's provider for the length of a test, so that tests
 * can compare the lines written.
 */
#pragma once

#include <gmock/gmock.h>

#include "framework/log/core_logger.h"
#include "tests/engine/world_fixture.h"

namespace Quarvel {

/// Takes what the framework writes, debug messages too.
class KernelFixture : public WorldFixture, public CoreLogger::ILoggerProvider {
 protected:
  KernelFixture() {
    // The shared pointer has no owner behind it, so the logger never deletes the fixture.
    CoreLogger::SetProvider({std::shared_ptr<void>(), this});
    CoreLogger::Enabled = true;
  }
  ~KernelFixture() override {
    CoreLogger::Enabled = false;
    CoreLogger::SetProvider(before);
  }
  void Write(CoreLogger::Severity severity, std::string_view, std::string_view message) override {
    if (severity >= lowest) lines.emplace_back(message);
  }
  std::vector<std::string> Lines() { return std::exchange(lines, {}); }

  CoreLogger::Severity lowest = CoreLogger::Debug;

 private:
  // Read before the constructor's body replaces the provider.
  std::shared_ptr<ILoggerProvider> before = CoreLogger::Provider();
  std::vector<std::string> lines;
};

}  // namespace Quarvel
