/*
 * The error is logged before the throw, so it is on record even when a caller catches the
 * exception.
 */
#include "framework/log/debugger.h"

#include "framework/log/core_logger.h"

namespace Quarvel {

void Debugger::Assert(bool condition, const std::string& message) {
  if (condition) return;
  CoreLogger::LogError(message);
  throw AssertionError(message);
}

}  // namespace Quarvel
