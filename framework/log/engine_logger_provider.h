#pragma once

#include "framework/log/core_logger.h"

namespace Quarvel {

/// Writes to the engine's log, with the game time in front.
class EngineLoggerProvider : public CoreLogger::ILoggerProvider {
 public:
  void Write(CoreLogger::Severity severity, std::string_view module, std::string_view message) override;
};

}  // namespace Quarvel
