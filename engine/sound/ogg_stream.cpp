/*
 * Unpacks Ogg Vorbis piece by piece, as much as a reader asks for. The library gives 16-bit
 * samples, and an SDL audio stream turns them into stereo floats at the common rate. The clip is
 * held because its bytes are read in place.
 */
#include "engine/sound/ogg_stream.h"

#include <array>

namespace Engine {

namespace {

SDL_RWops* Bytes(void* source) { return static_cast<SDL_RWops*>(source); }

// In the library's order: read, seek, close, tell. Both sides number the starting points of a seek
// alike.
constexpr ov_callbacks fromBytes{
    [](void* to, size_t size, size_t count, void* source) { return SDL_RWread(Bytes(source), to, size, count); },
    [](void* source, ogg_int64_t at, int from) { return SDL_RWseek(Bytes(source), at, from) < 0 ? -1 : 0; },
    [](void* source) { return SDL_RWclose(Bytes(source)); },
    [](void* source) { return static_cast<long>(SDL_RWtell(Bytes(source))); }};

}  // namespace

OggStream::OggStream(std::shared_ptr<const SoundClip> given, bool loop) : clip(std::move(given)), loop(loop) {
  auto& bytes = clip->Bytes();
  auto* source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
  if (ov_open_callbacks(source, &file, nullptr, 0, fromBytes) != 0) {
    // When opening fails the source still belongs to the caller; after success ov_clear closes it.
    SDL_RWclose(source);
    return;
  }
  const auto* kind = ov_info(&file, -1);
  samples = SDL_NewAudioStream(AUDIO_S16SYS, static_cast<Uint8>(kind->channels), static_cast<int>(kind->rate),
                               AUDIO_F32SYS, 2, rate);
  if (samples) Unpack();
}

OggStream::~OggStream() {
  SDL_FreeAudioStream(samples);
  ov_clear(&file);
}

void OggStream::Unpack() {
  std::array<char, 4096> part;
  constexpr int isBigEndian = SDL_BYTEORDER == SDL_BIG_ENDIAN;
  // Where it is scratched it goes on behind the scratch.
  long size = OV_HOLE;
  while (size == OV_HOLE) size = ov_read(&file, part.data(), part.size(), isBigEndian, 2, 1, nullptr);

  // It starts over only if the last read gave sound. A clip without any would otherwise be rewound
  // forever: the second empty read in a row ends it.
  const bool wasHeard = std::exchange(hasSounded, size > 0);
  if (hasSounded) SDL_AudioStreamPut(samples, part.data(), static_cast<int>(size));
  if (hasSounded || (size == 0 && loop && wasHeard && ov_pcm_seek(&file, 0) == 0)) return;
  // For good: who reads on after an error makes the library divide by zero.
  hasEnded = true;
  // Brings out the last samples, which the conversion holds back while it waits for more.
  SDL_AudioStreamFlush(samples);
}

size_t OggStream::Read(std::span<glm::vec2> sound) {
  const int wanted = static_cast<int>(sound.size_bytes());
  while (!hasEnded && SDL_AudioStreamAvailable(samples) < wanted) Unpack();
  // Fewer than wanted come only at the end, and an error counts as none.
  return static_cast<size_t>(std::max(0, SDL_AudioStreamGet(samples, sound.data(), wanted))) / sizeof(glm::vec2);
}

}  // namespace Engine
