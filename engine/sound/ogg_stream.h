#pragma once

#include <SDL.h>
#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

#include <glm/glm.hpp>

#include <memory>
#include <span>

#include "engine/sound/sound_clip.h"

namespace Engine {

/// Unpacks a clip while it sounds: left and right, 44,100 times a second.
class OggStream {
 public:
  static constexpr int rate = 44100;

  OggStream(std::shared_ptr<const SoundClip> clip, bool loop);
  ~OggStream();
  OggStream(const OggStream&) = delete;

  /// False when nothing comes out of it.
  bool IsOpen() const { return samples && !hasEnded; }
  /// How many were left to read; less than asked for only at its end.
  size_t Read(std::span<glm::vec2> sound);

 private:
  void Unpack();

  std::shared_ptr<const SoundClip> clip;
  bool loop, hasSounded = false, hasEnded = false;
  OggVorbis_File file{};
  SDL_AudioStream* samples = nullptr;
};

}  // namespace Engine
