/*
 * Turns sound names into clip paths and passes them to the `SoundManagerPlayer`, while mutes go to
 * the engine's sound groups and into the preferences. `Init` has to run before the rest: it
 * restores the saved mutes, finds the player that playing, stopping and pausing rely on, and only
 * then signals that sounds are ready.
 */
#include "framework/sound/sound_manager.h"

#include "engine/classes/enum_names.h"
#include "engine/sound/sound_groups.h"
#include "engine/world/world.h"
#include "framework/sound/sound_mapping.h"
#include "framework/util/qv_preferences.h"

namespace Quarvel {

namespace {

// Built from the layer's enum name, so renaming a layer would lose its saved mute.
std::string MuteKey(SoundLayer layer) { return "soundMute/" + Engine::NameOf(layer); }

}  // namespace

void SoundManager::Init() {
  for (auto layer : soundLayers)
    Engine::SoundGroups::SetMuted(Engine::NameOf(layer), QVPreferences::GetValue(MuteKey(layer), false));
  player = SoundManagerPlayer::FindOrCreate(Engine::World::Get());
  soundManagerReadySignal->Dispatch();
}

void SoundManager::PlaySound(const std::vector<std::string>& names, SoundLayer layer, bool isLooping) {
  // Names that lead to no clip are passed over in silence.
  if (const auto path = SoundMapping::GetSoundClipPathForEventType(names); !path.empty())
    player->Play(path, layer, isLooping);
}

void SoundManager::PlayTimedSound(const std::vector<std::string>& names, SoundLayer layer, float seconds) {
  const auto now = static_cast<float>(player->GetWorld().clock.GameSeconds());
  // The player takes a point in time, not a length: 5 seconds asked for at 12 become an end at 17.
  if (const auto path = SoundMapping::GetSoundClipPathForEventType(names); !path.empty())
    player->Play(path, layer, true, now + seconds);
}

void SoundManager::StopSound(const std::vector<std::string>& names, SoundLayer layer) {
  // Looked up one by one, because a lookup with the whole list gives a single path.
  for (auto& name : names) player->Stop(layer, SoundMapping::GetSoundClipPathForEventType(name));
}

bool SoundManager::IsLayerMuted(SoundLayer layer) const { return Engine::SoundGroups::IsMuted(Engine::NameOf(layer)); }

void SoundManager::SetLayerMuted(SoundLayer layer, bool muted) {
  Engine::SoundGroups::SetMuted(Engine::NameOf(layer), muted);
  QVPreferences::SetValue(MuteKey(layer), muted);
  // Saved with each change, so `MuteAllLayers` saves once per layer.
  QVPreferences::Save();
}

void SoundManager::MuteAllLayers() {
  for (auto layer : soundLayers) MuteSoundLayer(layer);
}

void SoundManager::UnMuteAllLayers() {
  for (auto layer : soundLayers) UnMuteSoundLayer(layer);
}

void SoundManager::PauseAllLayers() {
  for (auto layer : soundLayers) PauseSoundLayer(layer);
}

void SoundManager::UnPauseAllLayers() {
  for (auto layer : soundLayers) UnPauseSoundLayer(layer);
}

}  // namespace Quarvel
