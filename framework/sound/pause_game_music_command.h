#pragma once

#include "framework/events/game_command.h"
#include "framework/sound/sound_manager.h"

namespace Quarvel {

/// Lets music and sounds wait while something else wants to be heard: for a game whose only sounds these are.
class PauseGameMusicCommand : public GameCommand {
 public:
  void Execute() override {
    Log("PauseGameMusicCommand executed!");
    Log(*mute ? "PauseGameMusicCommand - Attempting to mute game sounds"
              : "PauseGameMusicCommand - Attempting to unmute game sounds");
    // A mute would be remembered, and take the place of what the player has chosen.
    if (*mute) soundManager->PauseAllLayers();
    else soundManager->UnPauseAllLayers();
  }

 private:
  Inject<SoundManager> soundManager;
  Inject<bool> mute;
};

}  // namespace Quarvel
