/*
 * Plays, stops, pauses and mutes the game's sounds. Music and ordinary sounds go to the
 * SoundManager on a layer of their own, while a sound tied to an object plays through a
 * SoundSource on that object. The manager isn't told of the latter, so such objects are remembered
 * in targets, which the calls for all targets walk through. StopAll and PauseAll cover both kinds.
 */
#include "shell/audio/lumo_audio.h"

#include <vector>

#include "engine/content/resources.h"
#include "engine/sound/sound_groups.h"
#include "engine/sound/sound_source.h"
#include "framework/publishing/core/orvo_event_system.h"
#include "framework/sound/sound_manager.h"
#include "shell/audio/lumo_audio_data.h"
#include "shell/state/lumo_root.h"

namespace RezeZedi {
namespace {

using Quarvel::SoundLayer;
using Quarvel::Plugins::Orvo::OrvoEventSystem;

bool isOn = false;
/// Those that were given a sound of their own and not stopped yet.
std::vector<Ref<Engine::Object>> targets;

void Forget(Engine::Object& object) {
  // Entries whose object has gone are dropped along the way.
  std::erase_if(targets, [&](auto& one) { return !one || one == &object; });
}

Inject<Quarvel::SoundManager> Manager() { return LumoRoot::GetInstance<Quarvel::SoundManager>(); }

void PauseLayer(SoundLayer layer, bool pause) {
  if (pause) Manager()->PauseSoundLayer(layer);
  else Manager()->UnPauseSoundLayer(layer);
}

}  // namespace

bool LumoAudio::IsOn() { return isOn; }

void LumoAudio::SetIsOn(bool value) {
  // Starting from false, a first call with false sends no notification, and neither does a
  // repeated value.
  if (isOn == value) return;
  isOn = value;
  // Comes back as a mute, unless somebody else still wants the silence.
  LumoRoot::GetInstance<OrvoEventSystem>()->PauseGameMusicEventNotification(!isOn, "inGameplay");
}

bool LumoAudio::GetLayerEnable(SoundLayer layer) { return !Manager()->IsLayerMuted(layer); }

// The parameter hides the isOn of this file, which stays untouched: a layer is switched apart from
// the whole.
void LumoAudio::SetLayerEnable(SoundLayer layer, bool isOn) {
  if (isOn) Manager()->UnMuteSoundLayer(layer);
  else Manager()->MuteSoundLayer(layer);
}

std::string LumoAudio::NameOf(Game::LumoAudioID id) {
  return id == Game::LumoAudioID::None ? "" : LumoRoot::GetInstance<ILumoAudioData>()->GetAudioName(id);
}

void LumoAudio::PlayBgMusic(const std::string& name) {
  // The old music ends first even for an empty name, which thus leaves silence.
  StopBgMusic();
  if (!name.empty()) Manager()->PlaySound({name}, SoundLayer::Music, true);
}

void LumoAudio::StopBgMusic() { Manager()->StopSoundLayer(SoundLayer::Music); }
void LumoAudio::PauseBgMusic(bool pause) { PauseLayer(SoundLayer::Music, pause); }

bool LumoAudio::Has(const std::string& name) { return Engine::Resources::Has<Engine::SoundClip>("Sounds/" + name); }

void LumoAudio::PlaySound(const std::string& name, bool loop) {
  if (!name.empty()) Manager()->PlaySound({name}, SoundLayer::Main, loop);
}

void LumoAudio::StopSound(const std::string& name) {
  // What goes with the game may still want its sound to end.
  if (LumoRoot::Context()) Manager()->StopSound({name}, SoundLayer::Main);
}
void LumoAudio::StopSound() { Manager()->StopSoundLayer(SoundLayer::Main); }
void LumoAudio::PauseSound(bool pause) { PauseLayer(SoundLayer::Main, pause); }

void LumoAudio::PlayOnTarget(Engine::Object& object, const std::string& name, bool loop) {
  // While the layer is muted the sound isn't started at all, so unmuting later doesn't bring it
  // in.
  if (name.empty() || Manager()->IsLayerMuted(SoundLayer::Main)) return;
  auto clip = Engine::Resources::Load<Engine::SoundClip>("Sounds/" + name);
  // Tested before the source is added, so a missing clip leaves the object and what it is playing
  // alone.
  if (!clip) return;
  object.GetOrAdd<Engine::SoundSource>().clip = std::move(clip);
  PlayTargetSound(object, loop);
}

void LumoAudio::StopOnTarget(Engine::Object& object) {
  StopTargetSound(object);
  // Without its clip the source has nothing left for PlayTargetSound to repeat; StopTargetSound by
  // itself leaves the clip in place.
  if (auto* source = object.Get<Engine::SoundSource>()) source->clip = nullptr;
}

void LumoAudio::PlayTargetSound(Engine::Object& object, bool loop) {
  auto* source = object.Get<Engine::SoundSource>();
  if (!source || Manager()->IsLayerMuted(SoundLayer::Main)) return;
  source->Stop();
  source->loop = loop;
  source->Play();
  // Forgetting it before adding keeps an object in the list just once, however often it plays.
  Forget(object);
  targets.emplace_back(object);
}

void LumoAudio::StopTargetSound(Engine::Object& object) {
  Forget(object);
  if (auto* source = object.Get<Engine::SoundSource>()) source->Stop();
}

void LumoAudio::PauseOnTarget(Engine::Object& object, bool pause) {
  auto* source = object.Get<Engine::SoundSource>();
  if (!source) return;
  if (pause) source->Pause();
  else source->Resume();
}

void LumoAudio::MuteOnTarget(Engine::Object& object, bool mute) {
  if (auto* source = object.Get<Engine::SoundSource>()) source->SetMuted(mute);
}

void LumoAudio::StopOnAllTargets() {
  // The list is emptied before the walk, because StopOnTarget erases from targets through Forget,
  // which would upset a loop over it.
  for (auto& target : std::exchange(targets, {}))
    if (target) StopOnTarget(*target);
}

void LumoAudio::PauseOnAllTargets(bool pause) {
  // Paused objects stay in the list, so the same call with false finds them again.
  for (auto& target : targets)
    if (target) PauseOnTarget(*target, pause);
}

void LumoAudio::MuteOnAllTargets(bool mute) {
  for (auto& target : targets)
    if (target) MuteOnTarget(*target, mute);
}

void LumoAudio::StopAll() {
  StopBgMusic();
  StopSound();
  StopOnAllTargets();
}

void LumoAudio::PauseAll(bool pause) {
  PauseBgMusic(pause);
  PauseSound(pause);
  PauseOnAllTargets(pause);
}

// Goes straight to the engine's sound groups and leaves isOn and targets as they are.
void LumoAudio::MuteAll(bool mute) { Engine::SoundGroups::SetAllMuted(mute); }

}  // namespace RezeZedi
