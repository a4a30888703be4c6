/*
 * Play adds voices in the caller's thread while Mix sums them up in the sound device's; the lock
 * guards the list they share.
 */
#include "engine/sound/mixer.h"

#include <algorithm>

#include "engine/base/log.h"

namespace Engine {

std::shared_ptr<Voice> Mixer::Play(std::shared_ptr<const SoundClip> clip, bool loop, float volume) {
  if (auto begun = loop ? nullptr : FindJustBegun(*clip)) {
    begun->volume = volume;
    begun->stopped = false;
    return begun;
  }
  // Opened before the lock is taken, so that the sound never waits for the unpacking of a new
  // clip.
  auto voice = std::make_shared<Voice>(clip, loop, volume);
  if (!voice->stream.IsOpen()) {
    Log::Error("Sound \"{}\" can't be unpacked", clip->name);
    return nullptr;
  }
  const std::scoped_lock lock(mixing);
  // Those that have ended go here, so that nothing is freed in the other thread.
  std::erase_if(voices, [](auto& one) { return one->ended; });
  voices.push_back(voice);
  return voice;
}

std::shared_ptr<Voice> Mixer::FindJustBegun(const SoundClip& clip) {
  // A twentieth of a second, counted in samples.
  constexpr size_t moment = OggStream::rate / 20;
  const std::scoped_lock lock(mixing);
  const auto found = std::ranges::find_if(voices, [&](auto& voice) {
    return voice->clip.get() == &clip && !voice->loop && !voice->paused && !voice->ended && voice->heard < moment;
  });
  return found == voices.end() ? nullptr : *found;
}

void Mixer::Mix(std::span<glm::vec2> sum) {
  // The voices add to what is there, so it has to begin silent.
  std::ranges::fill(sum, glm::vec2(0));
  const std::scoped_lock lock(mixing);
  for (auto& voice : voices) voice->AddTo(sum);
  limiter.Hold(sum);
}

}  // namespace Engine
