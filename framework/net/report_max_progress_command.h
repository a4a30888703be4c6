#pragma once

#include "engine/inject/inject.h"
#include "framework/events/game_command.h"
#include "framework/net/i_sync_service.h"

namespace Quarvel {

/// Tells the game's server how far the player has come.
class ReportMaxProgressCommand : public GameCommand {
 public:
  void Execute() override {
    // Her other phone may have come farther.
    if (*levelReached <= syncService->GetMaxProgress()) return;
    Log("Execute : reporting max progress for new level reached - " + std::to_string(*levelReached));
    syncService->ReportMaxProgress(*levelReached);
  }

 private:
  Inject<int> levelReached;
  Inject<ISyncService> syncService;
};

}  // namespace Quarvel
