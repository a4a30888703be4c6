/*
 * Opens the sound device when the first sound is played and lets SDL fetch the sum of all voices
 * from one mixer, in a thread of its own.
 */
#include "engine/sound/loudspeaker.h"

#include <SDL.h>

#include "engine/base/log.h"
#include "engine/world/world.h"

namespace Engine {

namespace {

// The size is in bytes, and a stereo pair of floats takes 8 of them: 8192 bytes are 1024 pairs.
void Fill(void* mixer, Uint8* bytes, int size) {
  static_cast<Mixer*>(mixer)->Mix({reinterpret_cast<glm::vec2*>(bytes), size / sizeof(glm::vec2)});
}

/// None without a device.
Mixer* Open() {
  auto mixer = std::make_unique<Mixer>();
  SDL_AudioSpec spec{};
  spec.freq = OggStream::rate;
  spec.format = AUDIO_F32SYS;
  spec.channels = 2;
  // A multiple of the limiter's part, as Mix demands.
  spec.samples = 8 * Limiter::part;
  spec.callback = Fill;
  spec.userdata = mixer.get();
  const auto device = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 ? SDL_OpenAudioDevice(nullptr, 0, &spec, nullptr, 0) : 0;
  if (!device) {
    Log::Info("No sound device, the game stays silent: {}", SDL_GetError());
    return nullptr;
  }
  SDL_PauseAudioDevice(device, 0);
  // Never torn down: the device plays from it until the very end.
  return mixer.release();
}

}  // namespace

std::shared_ptr<Voice> Loudspeaker::Play(std::shared_ptr<const SoundClip> clip, bool loop, float volume) {
  if (World::Get().clock.IsStepped()) return nullptr;
  // Tried once: without a device, later calls stay silent too.
  static auto* const mixer = Open();
  return mixer ? mixer->Play(std::move(clip), loop, volume) : nullptr;
}

}  // namespace Engine
