#pragma once

#include <string>
#include <string_view>

#include "engine/inject/command.h"

namespace Quarvel {

/// A command that logs under its own name.
class GameCommand : public Engine::Command {
 protected:
  /// "InitCommand"
  std::string Tag() const;
  void Log(std::string_view text) const;
};

}  // namespace Quarvel
