#include "framework/sound/sound_manager_player.h"

#include "engine/classes/enum_names.h"
#include "engine/content/resources.h"
#include "engine/sound/sound_source.h"
#include "engine/world/world.h"

namespace Quarvel {

LUMO_CLASS(SoundManagerPlayer);

SoundManagerPlayer& SoundManagerPlayer::FindOrCreate(Engine::World& world) {
  constexpr const char* name = "SoundManagerPlayer";
  if (auto* object = world.Find(name)) return object->GetOrAdd<SoundManagerPlayer>();
  auto& object = world.Create(name);
  world.scenes.KeepAlive(object);
  return object.Add<SoundManagerPlayer>();
}

SoundManagerPlayer::SoundManagerClip& SoundManagerPlayer::FindFreeAudioSource(SoundLayer layer,
                                                                              const std::string& path) {
  auto& clips = Of(layer).clips;
  SoundManagerClip* same = nullptr;
  for (auto& clip : clips) {
    if (!clip.source->IsPlaying() && !clip.isPaused) return clip;
    if (clip.path == path) same = &clip;
  }
  // All are busy: what sounds already begins anew instead of piling up.
  if (same) return *same;
  auto& source = GetObject().Add<Engine::SoundSource>();
  source.SetGroup(Engine::NameOf(layer));
  return clips.emplace_back(SoundManagerClip{.source = source});
}

void SoundManagerPlayer::Play(const std::string& path, SoundLayer layer, bool isLooping, float until) {
  if (until > 0) {
    for (auto& clip : Of(layer).clips) {
      if (clip.path != path || clip.playUntil == 0) continue;
      clip.playUntil = until;
      return;
    }
  }
  auto& clip = FindFreeAudioSource(layer, path);
  clip.path = path;
  clip.playUntil = until;
  clip.isPaused = false;
  clip.source->Stop();
  clip.source->clip = Engine::Resources::Load<Engine::SoundClip>(path);
  clip.source->loop = isLooping;
  clip.source->Play();
  if (!Of(layer).isPaused) return;
  clip.isPaused = true;
  clip.source->Pause();
}

void SoundManagerPlayer::Stop(SoundLayer layer, const std::string& path) {
  for (auto& clip : Of(layer).clips) {
    if (!path.empty() && clip.path != path) continue;
    clip.source->Stop();
    clip.isPaused = false;
    clip.playUntil = 0;
  }
}

void SoundManagerPlayer::Pause(SoundLayer layer) {
  Of(layer).isPaused = true;
  for (auto& clip : Of(layer).clips) {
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
    for (auto& clip : layer.clips) {
      if (clip.playUntil == 0 || clip.playUntil >= now) continue;
      clip.playUntil = 0;
      clip.source->Stop();
    }
  }
}

}  // namespace Quarvel
