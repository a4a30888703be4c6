#pragma once

#include <set>
#include <string>

#include "engine/inject/inject.h"
#include "framework/publishing/adverts/advert_signals.h"

namespace Quarvel::Plugins::Orvo {

/// Remembers who wants the game's own music to be silent, and tells the game.
class OrvoEventSystem : public Engine::Thing {
 public:
  /// The music comes back when no caller wants the silence any more.
  void PauseGameMusicEventNotification(bool pause, const std::string& caller);

 private:
  std::set<std::string> pausingCallers;

  Inject<PauseGameMusicSignal> pauseGameMusicSignal;
};

}  // namespace Quarvel::Plugins::Orvo
