#pragma once

#include "framework/events/game_command.h"

namespace Quarvel {

// Where analytics may hear of what the player earns and spends. The game reports neither.

class CurrencyIncreasingCommand : public GameCommand {
 public:
  void Execute() override {}
};

class CurrencyDecreasingCommand : public GameCommand {
 public:
  void Execute() override {}
};

}  // namespace Quarvel
