#pragma once

#include <string>

#include "engine/world/object.h"
#include "framework/sound/sound_manager_player.h"
#include "shell/ids/audio_id.h"

namespace RezeZedi {

/// Everything that studio and game let be heard. A sound goes by its id, or by its clip's name.
class LumoAudio {
 public:
  /// For the whole game, and only for this run: what the player has muted in the settings stays muted.
  static bool IsOn();
  static void SetIsOn(bool isOn);
  /// Music, or all sounds: remembered, as in the settings.
  static bool GetLayerEnable(Quarvel::SoundLayer layer);
  static void SetLayerEnable(Quarvel::SoundLayer layer, bool isOn);

  /// One piece at a time, without end.
  static void PlayBgMusic(const std::string& name);
  static void PlayBgMusic(Game::LumoAudioID id) { PlayBgMusic(NameOf(id)); }
  static void StopBgMusic();
  static void PauseBgMusic(bool pause);

  /// Is there a clip of that name?
  static bool Has(const std::string& name);
  static void PlaySound(const std::string& name, bool loop = false);
  static void PlaySound(Game::LumoAudioID id, bool loop = false) { PlaySound(NameOf(id), loop); }
  static void StopSound(const std::string& name);
  static void StopSound(Game::LumoAudioID id) { StopSound(NameOf(id)); }
  // All but the music.
  static void StopSound();
  static void PauseSound(bool pause);

  /// On an object's own source: a new sound ends the old one.
  static void PlayOnTarget(Engine::Object& object, const std::string& name, bool loop = false);
  static void PlayOnTarget(Engine::Object& object, Game::LumoAudioID id, bool loop = false) {
    PlayOnTarget(object, NameOf(id), loop);
  }
  static void StopOnTarget(Engine::Object& object);
  // The clip that its source has, which stays there.
  static void PlayTargetSound(Engine::Object& object, bool loop = false);
  static void StopTargetSound(Engine::Object& object);
  static void PauseOnTarget(Engine::Object& object, bool pause);
  static void MuteOnTarget(Engine::Object& object, bool mute);

  // Those of all objects, but neither the music nor what has no object.
  static void StopOnAllTargets();
  static void PauseOnAllTargets(bool pause);
  static void MuteOnAllTargets(bool mute);

  static void StopAll();
  static void PauseAll(bool pause);
  /// What was playing goes on unheard.
  static void MuteAll(bool mute);

 private:
  static std::string NameOf(Game::LumoAudioID id);
};

}  // namespace RezeZedi
