#include "engine/sound/voice.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <future>

#include "engine/base/log.h"
#include "engine/world/world.h"

namespace Engine {

namespace {

constexpr int channelCount = 32;
constexpr Nanoseconds longClip = std::chrono::seconds(4);

bool OpenDevice() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) == 0) {
    Mix_Init(MIX_INIT_OGG);
    Mix_AllocateChannels(channelCount);
    return true;
  }
  Log::Info("No sound device, the game stays silent: {}", SDL_GetError());
  return false;
}

bool HasDevice() {
  static const bool open = OpenDevice();
  return open;
}

}  // namespace

struct Voice::Unpacked {
  explicit Unpacked(const SoundClip& clip)
      : chunk(Mix_LoadWAV_RW(SDL_RWFromConstMem(clip.Bytes().data(), static_cast<int>(clip.Bytes().size())), 1)) {}
  ~Unpacked() { Mix_FreeChunk(chunk); }
  Mix_Chunk* chunk;
};

namespace {

/// What each channel plays, kept until another sound takes its place.
struct Channel {
  std::shared_ptr<void> sound;
  int use = 0;
};
// Never torn down: the device plays from it until the very end.
auto& channels = *new std::array<Channel, channelCount>;

void LetGoOfEnded() {
  for (int i = 0; i < channelCount; ++i)
    if (channels[i].sound && !Mix_Playing(i)) channels[i].sound = nullptr;
}

void WhenReady(std::shared_ptr<std::future<void>> work, std::function<void()> then) {
  World::Get().Later([work, then = std::move(then)] {
    if (work->wait_for(std::chrono::seconds(0)) == std::future_status::ready) then();
    else WhenReady(work, then);
  });
}

}  // namespace

std::shared_ptr<Voice> Voice::Play(std::shared_ptr<const SoundClip> clip, bool loop, float volume) {
  std::shared_ptr<Voice> voice(new Voice);
  voice->clip = clip;
  voice->loop = loop;
  voice->volume = volume;
  // A loudspeaker can't follow a clock that is stepped by hand.
  if (World::Get().clock.IsStepped() || !HasDevice()) return voice;
  LetGoOfEnded();
  if (clip->Length() < longClip) {
    voice->Begin(std::make_shared<Unpacked>(*clip));
    return voice;
  }
  auto sound = std::make_shared<std::shared_ptr<Unpacked>>();
  auto work = std::make_shared<std::future<void>>(
      std::async(std::launch::async, [sound, clip] { *sound = std::make_shared<Unpacked>(*clip); }));
  WhenReady(work, [sound, waiting = std::weak_ptr(voice)] {
    if (auto voice = waiting.lock()) voice->Begin(std::move(*sound));
  });
  return voice;
}

Voice::~Voice() = default;

void Voice::Begin(std::shared_ptr<Unpacked> sound) {
  if (!sound->chunk) Log::Error("Sound \"{}\" can't be unpacked", clip->name);
  if (stopped || !sound->chunk) return;
  channel = Mix_PlayChannel(-1, sound->chunk, loop ? -1 : 0);
  if (channel < 0) return;
  channels[channel].sound = std::move(sound);
  use = ++channels[channel].use;
  SetVolume(volume);
  SetPaused(paused);
}

bool Voice::HasChannel() const { return channel >= 0 && channels[channel].use == use; }

void Voice::SetVolume(float value) {
  volume = value;
  if (HasChannel()) Mix_Volume(channel, static_cast<int>(std::lround(std::clamp(value, 0.0f, 1.0f) * MIX_MAX_VOLUME)));
}

void Voice::SetPaused(bool value) {
  paused = value;
  if (!HasChannel()) return;
  if (paused) Mix_Pause(channel);
  else Mix_Resume(channel);
}

void Voice::Stop() {
  stopped = true;
  // Cut off in the middle of a note it would click. What is silent or paused can't fade.
  constexpr int fade = 150;
  if (HasChannel() && (paused || Mix_FadeOutChannel(channel, fade) == 0)) Mix_HaltChannel(channel);
}

}  // namespace Engine
