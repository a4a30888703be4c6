#pragma once

#include <string>
#include <vector>

#include "engine/inject/inject.h"
#include "engine/inject/signal.h"
#include "framework/sound/sound_manager_player.h"

namespace Quarvel {

struct SoundManagerReadySignal : Signal<> {};
/// Lets the phone tremble.
struct VibrationSignal : Signal<> {};

/// Plays the clips of "Sounds/" on two layers, in every scene. Muting a layer is remembered; pausing it is not.
class SoundManager : public Engine::Thing {
 public:
  void Init();

  /// One of the names by chance.
  void PlaySound(const std::vector<std::string>& names, SoundLayer layer, bool isLooping);
  /// One of them, again and again for so many seconds of game time. Asked for again, it goes on from now.
  void PlayTimedSound(const std::vector<std::string>& names, SoundLayer layer, float seconds);
  /// All of the names.
  void StopSound(const std::vector<std::string>& names, SoundLayer layer);
  /// By a clip's path, with "Sounds/".
  bool IsClipPlaying(const std::string& path, SoundLayer layer) const { return player->IsPlaying(layer, path); }
  void StopSoundLayer(SoundLayer layer) { player->Stop(layer); }
  /// Begins anew what the last stop has ended.
  void StartSoundLayer(SoundLayer layer) { player->Start(layer); }

  bool IsLayerMuted(SoundLayer layer) const;
  void MuteSoundLayer(SoundLayer layer) { SetLayerMuted(layer, true); }
  void UnMuteSoundLayer(SoundLayer layer) { SetLayerMuted(layer, false); }
  void MuteAllLayers();
  void UnMuteAllLayers();

  void PauseSoundLayer(SoundLayer layer) { player->Pause(layer); }
  void UnPauseSoundLayer(SoundLayer layer) { player->Resume(layer); }
  void PauseAllLayers();
  void UnPauseAllLayers();

 private:
  void SetLayerMuted(SoundLayer layer, bool muted);

  Ref<SoundManagerPlayer> player;
  Inject<SoundManagerReadySignal> soundManagerReadySignal;
};

}  // namespace Quarvel
