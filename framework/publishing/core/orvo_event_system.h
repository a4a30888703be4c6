#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "engine/inject/inject.h"
#include "framework/publishing/adverts/advert_signals.h"
#include "framework/publishing/adverts/i_adverts.h"

namespace Quarvel::Plugins::Orvo {

/// Remembers who wants the game's own music to be silent, and tells the game.
class OrvoEventSystem : public Engine::Thing {
 public:
  /// The attributes of what is heard instead. Only what has music of its own silences the game's.
  static constexpr int64_t PlaysMusic = 2;

  /// The music comes back when no caller wants the silence any more.
  void PauseGameMusicEventNotification(int64_t attributes, bool pause, const std::string& caller);

 private:
  std::map<std::string, bool> pausingCallers;

  Inject<Publishing::ILocationManager> locationManager;
  Inject<PauseGameMusicSignal> pauseGameMusicSignal;
};

}  // namespace Quarvel::Plugins::Orvo
