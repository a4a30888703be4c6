/*
 * Starts, halts and mutes sounds for objects in the world. State and clock decide whether
 * something plays; the voice, which may be absent, only makes it heard. Each change of loudness
 * goes through `HeardVolume`, which joins a source's own settings with the mutes that
 * `SoundGroups` keeps for all sources.
 */
#include "engine/sound/sound_source.h"

#include <set>

#include "engine/sound/loudspeaker.h"
#include "engine/sound/sound_groups.h"
#include "engine/world/world.h"

namespace Engine {

LUMO_CLASS(SoundSource);

namespace {
std::vector<SoundSource*> live;
std::set<std::string, std::less<>> mutedGroups;
bool allMuted = false;
}  // namespace

Nanoseconds SoundSource::Now() const { return GetWorld().clock.FrameReal(); }

void SoundSource::Play() {
  if (state == State::Paused && played == clip) return Resume();
  // What has ended by the clock may sound on for the moment that the device is behind.
  if (state == State::Paused || IsPlaying()) Stop();
  state = State::Stopped;
  voice = nullptr;
  if (!clip || !IsLive()) return;
  played = clip;
  looped = loop;
  begun = Now();
  state = State::Playing;
  const bool isAway = GetWorld().IsPaused();
  // While the game is put away, what lasts waits for it, and what doesn't is not heard.
  if (!isAway || looped) voice = Loudspeaker::Play(played, looped, HeardVolume());
  // `OnPause` asks `IsPlaying`, so state, clip and start must be set by now.
  if (isAway && looped) OnPause(true);
}

void SoundSource::Stop() {
  if (voice) voice->Stop();
  voice = nullptr;
  state = State::Stopped;
}

void SoundSource::Pause() {
  // Pausing by hand while the game is put away thus keeps the sound from going on by itself
  // afterwards.
  pausedByApplication = false;
  if (!IsPlaying()) return;
  state = State::Paused;
  pausedAt = Now();
  if (voice) voice->SetPaused(true);
}

void SoundSource::Resume() {
  if (state != State::Paused) return;
  pausedByApplication = GetWorld().IsPaused();
  if (pausedByApplication) return;
  state = State::Playing;
  // Time spent paused doesn't count: begun at 10 s, paused at 12 and resumed at 20 gives 18, so 2
  // s have been played.
  begun += Now() - pausedAt;
  if (voice) voice->SetPaused(false);
}

// Nothing resets the state when a clip runs out, so `Playing` alone doesn't mean that it still
// plays.
bool SoundSource::IsPlaying() const { return state == State::Playing && (looped || Now() < begun + played->Length()); }

void SoundSource::SetMuted(bool value) {
  muted = value;
  ShowVolume();
}

void SoundSource::SetVolume(float value) {
  volume = value;
  ShowVolume();
}

void SoundSource::SetGroup(std::string value) {
  group = std::move(value);
  ShowVolume();
}

float SoundSource::HeardVolume() const { return muted || allMuted || SoundGroups::IsMuted(group) ? 0 : volume; }

void SoundSource::ShowVolume() {
  if (voice) voice->SetVolume(HeardVolume());
}

void SoundSource::OnEnable() { live.push_back(this); }

void SoundSource::OnStart() {
  if (playAutomatically) Play();
}

void SoundSource::OnDisable() {
  Stop();
  // `live` holds bare pointers: a source must leave it before it is gone.
  std::erase(live, this);
}

void SoundSource::OnPause(bool paused) {
  if (paused) {
    const bool goesOn = IsPlaying();
    Pause();
    // Only after `Pause`, which clears it. What was paused before stays paused when the game
    // returns.
    pausedByApplication = goesOn;
  } else if (std::exchange(pausedByApplication, false)) {
    Resume();
  }
}

void SoundGroups::SetMuted(std::string_view group, bool muted) {
  // Kept by name, so a source that joins the group later is silent too.
  if (muted) mutedGroups.emplace(group);
  else if (const auto found = mutedGroups.find(group); found != mutedGroups.end()) mutedGroups.erase(found);
  for (auto* source : live) source->ShowVolume();
}

bool SoundGroups::IsMuted(std::string_view group) { return mutedGroups.contains(group); }

void SoundGroups::SetAllMuted(bool muted) {
  allMuted = muted;
  for (auto* source : live) source->ShowVolume();
}

bool SoundGroups::AreAllMuted() { return allMuted; }

}  // namespace Engine
