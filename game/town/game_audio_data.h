#pragma once

#include "shell/audio/lumo_audio_data.h"
#include "shell/ids/scene_id.h"

namespace Game {

/// The clips of all the game's sounds, and the music of its scenes.
class GameAudioData : public RezeZedi::LumoAudioBaseData {
 public:
  GameAudioData();

  static LumoAudioID GetSceneBgMusicID(LumoSceneID scene);
};

}  // namespace Game
