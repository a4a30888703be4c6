#pragma once

#include <glm/glm.hpp>

#include <atomic>
#include <span>

#include "engine/sound/ogg_stream.h"

namespace Engine {

/// One clip that sounds. What changes it is faded: cut off in the middle of a note it would click.
class Voice {
 public:
  Voice(std::shared_ptr<const SoundClip> clip, bool loop, float volume);

  void SetVolume(float value) { volume = value; }
  void SetPaused(bool value) { paused = value; }
  /// Otherwise it sounds to its end.
  void Stop() { stopped = true; }

 private:
  friend class Mixer;
  void AddTo(std::span<glm::vec2> sum);

  const std::shared_ptr<const SoundClip> clip;
  const bool loop;
  std::atomic<float> volume;
  std::atomic<bool> paused = false, stopped = false;

  // The mixer's.
  OggStream stream;
  size_t heard = 0;
  float level = 0;
  bool ended = false;
};

}  // namespace Engine
