/*
 * Adds the samples of one clip to the mixer's sum, while its loudness slides towards what the
 * atomics ask for.
 */
#include "engine/sound/voice.h"

#include <algorithm>
#include <array>

namespace Engine {

Voice::Voice(std::shared_ptr<const SoundClip> clip, bool loop, float volume)
    : clip(clip), loop(loop), volume(volume), stream(clip, loop) {}

void Voice::AddTo(std::span<glm::vec2> sum) {
  const float wanted = paused || stopped ? 0 : volume.load();
  // Before the first sample there is nothing to fade from.
  if (heard == 0) level = wanted;
  ended = ended || (stopped && level == 0);
  // A paused voice is read on until it has faded out; then its stream stands still.
  if (ended || (paused && level == 0)) return;

  // From 0 to 1 takes 0.15 * 44,100 = 6,615 samples.
  constexpr float fadeSeconds = 0.15f, step = 1 / (fadeSeconds * OggStream::rate);
  std::array<glm::vec2, 256> sound;
  while (!sum.empty() && !ended) {
    const auto part = std::span(sound).first(std::min(sound.size(), sum.size()));
    const size_t count = stream.Read(part);
    for (size_t i = 0; i < count; ++i) {
      level += std::clamp(wanted - level, -step, step);
      sum[i] += part[i] * level;
    }
    heard += count;
    ended = count < part.size();
    sum = sum.subspan(count);
  }
}

}  // namespace Engine
