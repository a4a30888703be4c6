#pragma once

#include <string>

#include "engine/world/object.h"
#include "shell/ids/audio_id.h"

namespace RezeZedi {

/// Everything that studio and game let be heard. A sound goes by its id, or by its clip's name.
class LumoAudio {
 public:
  /// For the whole game, and only for this run: what the player has muted in the settings stays muted.
  static bool IsOn();
  static void SetIsOn(bool isOn);

  /// One piece at a time, without end.
  static void PlayBgMusic(const std::string& name);
  static void PlayBgMusic(Game::LumoAudioID id) { PlayBgMusic(NameOf(id)); }
  static void StopBgMusic();

  static void PlaySound(const std::string& name, bool loop = false);
  static void PlaySound(Game::LumoAudioID id, bool loop = false) { PlaySound(NameOf(id), loop); }
  static void StopSound(const std::string& name);
  static void StopSound(Game::LumoAudioID id) { StopSound(NameOf(id)); }
  /// All but the music.
  static void StopSound();

  /// On an object's own source: a new sound ends the old one.
  static void PlayOnTarget(Engine::Object& object, const std::string& name, bool loop = false);
  static void PlayOnTarget(Engine::Object& object, Game::LumoAudioID id, bool loop = false) {
    PlayOnTarget(object, NameOf(id), loop);
  }
  static void StopOnTarget(Engine::Object& object);

  static void StopAll();
  /// What was playing goes on unheard.
  static void MuteAll(bool mute);

 private:
  static std::string NameOf(Game::LumoAudioID id);
};

}  // namespace RezeZedi
