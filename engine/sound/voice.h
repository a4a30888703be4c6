#pragma once

#include <memory>

#include "engine/sound/sound_clip.h"

namespace Engine {

/// One sound on its way to the loudspeaker. Without a sound device it does nothing; nobody waits for it.
class Voice {
 public:
  /// Long clips are unpacked in the background and begin a moment later.
  static std::shared_ptr<Voice> Play(std::shared_ptr<const SoundClip> clip, bool loop, float volume);
  ~Voice();

  void SetVolume(float value);
  void SetPaused(bool value);
  /// Otherwise it sounds to its end.
  void Stop();

 private:
  struct Unpacked;
  Voice() = default;
  void Begin(std::shared_ptr<Unpacked> sound);
  /// The channel is given to another once this voice has ended by itself.
  bool HasChannel() const;

  std::shared_ptr<const SoundClip> clip;
  bool loop = false, paused = false, stopped = false;
  float volume = 1;
  int channel = -1, use = 0;
};

}  // namespace Engine
