#pragma once

#include <string>
#include <vector>

#include "engine/inject/inject.h"
#include "engine/inject/signal.h"
#include "framework/sound/sound_manager_player.h"
#include "framework/sound/sound_mapping.h"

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
  void StopSoundLayer(SoundLayer layer);

  bool IsLayerMuted(SoundLayer layer) const;
  void MuteSoundLayer(SoundLayer layer) { SetLayerMuted(layer, true); }
  void UnMuteSoundLayer(SoundLayer layer) { SetLayerMuted(layer, false); }
  void MuteAllLayers();
  void UnMuteAllLayers();

  void PauseSoundLayer(SoundLayer layer);
  void UnPauseSoundLayer(SoundLayer layer);

 private:
  void SetLayerMuted(SoundLayer layer, bool muted);

  Ref<SoundManagerPlayer> player;
  Inject<SoundManagerReadySignal> soundManagerReadySignal;
};

}  // namespace Quarvel
