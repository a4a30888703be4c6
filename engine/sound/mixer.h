#pragma once

#include <mutex>
#include <vector>

#include "engine/sound/limiter.h"
#include "engine/sound/voice.h"

namespace Engine {

/// Brings all voices together. The sum is asked for in another thread.
class Mixer {
 public:
  /// None when the clip can't be unpacked. One that plays once doesn't begin twice within 50 ms, which would only be
  /// louder: who asks again shares the voice.
  std::shared_ptr<Voice> Play(std::shared_ptr<const SoundClip> clip, bool loop, float volume);
  /// What comes next. The length is a multiple of `Limiter::part`.
  void Mix(std::span<glm::vec2> sum);

 private:
  std::shared_ptr<Voice> FindJustBegun(const SoundClip& clip);

  std::mutex mixing;
  std::vector<std::shared_ptr<Voice>> voices;
  Limiter limiter;
};

}  // namespace Engine
