#pragma once

#include <stdexcept>
#include <string>

namespace Quarvel {

/// A promise inside the program was broken.
class AssertionError : public std::logic_error {
 public:
  using std::logic_error::logic_error;
};

/// Stops the current operation when a promise inside the program is broken.
class Debugger {
 public:
  /// Logs the message as an error and throws it when the condition doesn't hold.
  static void Assert(bool condition, const std::string& message);
};

}  // namespace Quarvel
