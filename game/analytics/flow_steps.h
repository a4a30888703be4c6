#pragma once

#include "game/analytics/game_ddna.h"

namespace Game::DDNA {

/// A moment of the first way through the game, as it is told.
struct GameDDNAFlowStepConfigData {
  GameDDNAStepType type;
  const char* name;
  /// Whoever is further on has passed it, told or not.
  bool isOptional;
};

/// None for a moment that nobody tells.
const GameDDNAFlowStepConfigData* FlowStep(GameDDNAStepType type);

}  // namespace Game::DDNA
