#include "shell/audio/lumo_audio.h"

#include <vector>

#include "engine/content/resources.h"
#include "engine/sound/sound_groups.h"
#include "engine/sound/sound_source.h"
#include "framework/publishing/core/orvo_event_system.h"
#include "framework/sound/sound_manager.h"
#include "shell/audio/lumo_audio_data.h"
#include "shell/control/lumo_root.h"

namespace RezeZedi {
namespace {

using Quarvel::SoundLayer;
using Quarvel::Plugins::Orvo::OrvoEventSystem;

bool isOn = false;
/// Those that were given a sound of their own and not stopped yet.
std::vector<Ref<Engine::Object>> targets;

Inject<Quarvel::SoundManager> Manager() { return LumoRoot::GetInstance<Quarvel::SoundManager>(); }

}  // namespace

bool LumoAudio::IsOn() { return isOn; }

void LumoAudio::SetIsOn(bool value) {
  if (isOn == value) return;
  isOn = value;
  // Comes back as a mute, unless somebody else still wants the silence.
  LumoRoot::GetInstance<OrvoEventSystem>()->PauseGameMusicEventNotification(OrvoEventSystem::PlaysMusic, !isOn,
                                                                            "inGameplay");
}

std::string LumoAudio::NameOf(Game::LumoAudioID id) {
  return id == Game::LumoAudioID::None ? "" : LumoRoot::GetInstance<ILumoAudioData>()->GetAudioName(id);
}

void LumoAudio::PlayBgMusic(const std::string& name) {
  StopBgMusic();
  if (!name.empty()) Manager()->PlaySound({name}, SoundLayer::Music, true);
}

void LumoAudio::StopBgMusic() { Manager()->StopSoundLayer(SoundLayer::Music); }

void LumoAudio::PlaySound(const std::string& name, bool loop) {
  if (!name.empty()) Manager()->PlaySound({name}, SoundLayer::Main, loop);
}

void LumoAudio::StopSound(const std::string& name) { Manager()->StopSound({name}, SoundLayer::Main); }
void LumoAudio::StopSound() { Manager()->StopSoundLayer(SoundLayer::Main); }

void LumoAudio::PlayOnTarget(Engine::Object& object, const std::string& name, bool loop) {
  if (name.empty() || Manager()->IsLayerMuted(SoundLayer::Main)) return;
  auto clip = Engine::Resources::Load<Engine::SoundClip>("Sounds/" + name);
  if (!clip) return;
  auto& source = object.GetOrAdd<Engine::SoundSource>();
  source.Stop();
  source.clip = std::move(clip);
  source.loop = loop;
  source.Play();
  std::erase_if(targets, [&](auto& one) { return !one || one == &object; });
  targets.emplace_back(object);
}

void LumoAudio::StopOnTarget(Engine::Object& object) {
  std::erase_if(targets, [&](auto& one) { return !one || one == &object; });
  auto* source = object.Get<Engine::SoundSource>();
  if (!source) return;
  source->Stop();
  source->clip = nullptr;
}

void LumoAudio::StopAll() {
  StopBgMusic();
  StopSound();
  for (auto& target : std::exchange(targets, {}))
    if (target) StopOnTarget(*target);
}

void LumoAudio::MuteAll(bool mute) { Engine::SoundGroups::SetAllMuted(mute); }

}  // namespace RezeZedi
