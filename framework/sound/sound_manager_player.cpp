/*
 * Keeps a growing pool of sound sources for each layer and notes for each clip whether it is
 * paused, was cut off by a stop of the layer, or has an end time. `Play` gets a clip from
 * `FindFreeAudioSource`, fills it and leaves the start to `Begin`; both forms of `Stop`, and
 * `OnUpdate` for timed loops that are over, go through `End`, which clears these marks. The marks
 * are needed because a silent source may be free, paused or due to begin again with `Start`.
 */
#include "framework/sound/sound_manager_player.h"

#include "engine/classes/enum_names.h"
#include "engine/content/resources.h"
#include "engine/sound/sound_source.h"
#include "engine/world/world.h"

namespace Quarvel {

LUMO_CLASS(SoundManagerPlayer);

SoundManagerPlayer& SoundManagerPlayer::FindOrCreate(Engine::World& world) {
  constexpr const char* name = "SoundManagerPlayer";
  // `GetOrAdd` also serves an object that has the name but not yet the component.
  if (auto* object = world.Find(name)) return object->GetOrAdd<SoundManagerPlayer>();
  auto& object = world.Create(name);
  world.scenes.KeepAlive(object);
  return object.Add<SoundManagerPlayer>();
}

// The result points into the layer's vector, so it holds only until another clip is added there.
SoundManagerPlayer::SoundManagerClip& SoundManagerPlayer::FindFreeAudioSource(SoundLayer layer,
                                                                              const std::string& path) {
  auto& clips = Of(layer).clips;
  SoundManagerClip* same = nullptr;
  for (auto& clip : clips) {
    // A clip cut off by a stop of the layer counts as free too; once it is used for something
    // else, `Start` no longer brings its old sound back.
    if (!clip.source->IsPlaying() && !clip.isPaused) return clip;
    // Timed loops are left out, since `Play` would overwrite their end.
    if (clip.path == path && clip.playUntil == 0) same = &clip;
  }
  // All are busy: what sounds already begins anew instead of piling up.
  if (same) return *same;
  auto& source = GetObject().Add<Engine::SoundSource>();
  source.SetGroup(Engine::NameOf(layer));
  return clips.emplace_back(SoundManagerClip{.source = source});
}

void SoundManagerPlayer::Play(const std::string& path, SoundLayer layer, bool isLooping, float until) {
  // A timed loop under way only has its end moved: asked for 5 seconds at 10 and again at 12, it
  // runs until 17 without beginning anew. Ended ones have a `playUntil` of 0 and are not found
  // here.
  if (until > 0) {
    for (auto& one : layers) {
      for (auto& clip : one.clips) {
        if (clip.path != path || clip.playUntil == 0) continue;
        clip.playUntil = until;
        return;
      }
    }
  }
  auto& clip = FindFreeAudioSource(layer, path);
  clip.path = path;
  clip.playUntil = until;
  clip.source->clip = Engine::Resources::Load<Engine::SoundClip>(path);
  clip.source->loop = isLooping;
  Begin(Of(layer), clip);
}

void SoundManagerPlayer::Begin(const Layer& layer, SoundManagerClip& clip) {
  clip.isCut = false;
  clip.isPaused = layer.isPaused;
  // Stopped first, so that a clip that is still sounding starts from its beginning.
  clip.source->Stop();
  clip.source->Play();
  // On a paused layer the sound is started and halted at once, which lets `Resume` set it going
  // later.
  if (clip.isPaused) clip.source->Pause();
}

void SoundManagerPlayer::End(SoundManagerClip& clip) {
  clip.source->Stop();
  clip.isPaused = clip.isCut = false;
  clip.playUntil = 0;
}

bool SoundManagerPlayer::IsPlaying(SoundLayer layer, const std::string& path) const {
  const auto& clips = layers[static_cast<std::size_t>(layer)].clips;
  return std::ranges::any_of(clips, [&](auto& clip) { return clip.path == path && clip.source->IsPlaying(); });
}

void SoundManagerPlayer::Stop(SoundLayer layer, const std::string& path) {
  for (auto& clip : Of(layer).clips)
    if (clip.path == path) End(clip);
}

void SoundManagerPlayer::Stop(SoundLayer layer) {
  for (auto& clip : Of(layer).clips) {
    // A timed one would never end again.
    const bool isCut = clip.source->IsPlaying() && clip.playUntil == 0;
    // `End` clears `isCut`, so the value is worked out before and set after. A second stop in a
    // row finds the clip silent and drops the mark.
    End(clip);
    clip.isCut = isCut;
  }
}

void SoundManagerPlayer::Start(SoundLayer layer) {
  for (auto& clip : Of(layer).clips)
    if (clip.isCut) Begin(Of(layer), clip);
}

void SoundManagerPlayer::Pause(SoundLayer layer) {
  Of(layer).isPaused = true;
  for (auto& clip : Of(layer).clips) {
    // Silent clips get no mark, so `Resume` does not wake sounds that were already over.
    if (!clip.source->IsPlaying()) continue;
    clip.isPaused = true;
    clip.source->Pause();
  }
}

void SoundManagerPlayer::Resume(SoundLayer layer) {
  Of(layer).isPaused = false;
  for (auto& clip : Of(layer).clips)
    if (std::exchange(clip.isPaused, false)) clip.source->Resume();
}

void SoundManagerPlayer::OnUpdate() {
  const auto now = static_cast<float>(GetWorld().clock.GameSeconds());
  for (auto& layer : layers) {
    // A pause does not put off the end: a loop due to end at 17 is ended then even on a paused
    // layer, and `Resume` leaves it silent.
    for (auto& clip : layer.clips)
      if (clip.playUntil != 0 && clip.playUntil < now) End(clip);
  }
}

}  // namespace Quarvel
