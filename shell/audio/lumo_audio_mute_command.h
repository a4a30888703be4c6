#pragma once

#include "engine/inject/command.h"
#include "engine/inject/inject.h"
#include "shell/audio/lumo_audio.h"

namespace RezeZedi {

/// Something else than the game wants to be heard, or does no longer.
class LumoAudioMuteCommand : public Engine::Command {
 public:
  void Execute() override { LumoAudio::MuteAll(*mute); }

 private:
  Inject<bool> mute;
};

}  // namespace RezeZedi
