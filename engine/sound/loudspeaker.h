#pragma once

#include "engine/sound/mixer.h"

namespace Engine {

/// The machine's sound device.
class Loudspeaker {
 public:
  /// None without a device, and while the clock is stepped by hand, which no loudspeaker can follow.
  static std::shared_ptr<Voice> Play(std::shared_ptr<const SoundClip> clip, bool loop, float volume);
};

}  // namespace Engine
