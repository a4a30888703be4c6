/*
 * Plays one named clip at a time: `CrossFade` enables the state asked for and sets the others back
 * to their beginning, then `Animate` moves the first enabled state on, poses the object and calls
 * the clip's events, in that order. States are made from `clips` and `clip` once `State` is asked
 * for one. `hasBegun` and `fadeLeft` belong to the player, since they concern whatever plays now.
 */
#include "engine/animate/clip_player.h"

#include <cmath>

#include "engine/classes/class_info.h"

namespace Engine {

LUMO_CLASS(ClipPlayer);

void ClipPlayer::OnStart() {
  if (playAutomatically && !IsPlaying()) Play();
}

std::vector<std::shared_ptr<Clip>> ClipPlayer::Clips() const {
  auto all = clips;
  if (clip) all.push_back(clip);
  return all;
}

// `gathered` counts the entries of `clips` that have been taken, so a later call adds just what
// was appended since. Pointers to states outlast this growth, as each state has its own
// allocation.
void ClipPlayer::Gather() {
  auto add = [this](const std::shared_ptr<Clip>& one) {
    if (one) states.push_back(std::make_unique<ClipState>(ClipState{one->name, one}));
  };
  // Content and creators fill the list before anybody asks for a state.
  for (; gathered < clips.size(); ++gathered) add(clips[gathered]);
  const bool isKnown = std::any_of(states.begin(), states.end(), [this](auto& state) { return state->clip == clip; });
  if (!isKnown) add(clip);
}

ClipState* ClipPlayer::State(std::string_view name) {
  Gather();
  if (name.empty() && clip) name = clip->name;
  for (auto& state : states)
    if (state->name == name) return state.get();
  return nullptr;
}

void ClipPlayer::AddClip(std::shared_ptr<Clip> added, const std::string& name) {
  if (!added) return;
  const std::string known = name.empty() ? added->name : name;
  if (auto* state = State(known)) state->clip = std::move(added);
  else states.push_back(std::make_unique<ClipState>(ClipState{known, std::move(added)}));
}

bool ClipPlayer::Play(std::string_view name) { return CrossFade(name, 0); }

bool ClipPlayer::CrossFade(std::string_view name, float seconds) {
  auto* next = State(name);
  if (!next) return false;
  for (auto& state : states) {
    if (state.get() == next || !state->enabled) continue;
    state->enabled = false;
    state->time = 0;
  }
  // A clip that already plays goes on smoothly; a new one is first shown where its state stands,
  // before time moves.
  if (!next->enabled) hasBegun = false;
  next->enabled = true;
  fadeLeft = seconds;
  return true;
}

void ClipPlayer::Stop() {
  for (auto& state : states) {
    state->enabled = false;
    state->time = 0;
  }
}

bool ClipPlayer::IsPlaying(std::string_view name) {
  for (auto& state : states)
    if (state->enabled && (name.empty() || state->name == name)) return true;
  return false;
}

void ClipPlayer::Sample() {
  for (auto& state : states)
    if (state->enabled) Pose(state->clip, TimeInClip(*state));
}

WrapMode ClipPlayer::WrapOf(const ClipState& state) const {
  if (state.wrapMode != WrapMode::Default) return state.wrapMode;
  if (wrapMode != WrapMode::Default) return wrapMode;
  return state.clip->loops ? WrapMode::Loop : WrapMode::Once;
}

float ClipPlayer::TimeInClip(const ClipState& state) const {
  const float length = state.Length(), time = state.time;
  if (length <= 0) return 0;
  // Rounding down keeps negative times inside the clip too: with a length of 2, -0.5 gives 1.5.
  const float round = time - std::floor(time / length) * length;
  switch (WrapOf(state)) {
    case WrapMode::Loop: return round;
    case WrapMode::PingPong: return static_cast<int>(std::floor(time / length)) % 2 == 0 ? round : length - round;
    default: return std::clamp(time, 0.0f, length);
  }
}

void ClipPlayer::Animate(float seconds) {
  for (size_t i = 0; i < states.size(); ++i) {
    ClipState* state = states[i].get();
    if (!state->enabled) continue;
    // Held here because an event may replace the state's clip through `AddClip` while events are
    // still being called.
    const auto playing = state->clip;
    const float before = hasBegun ? TimeInClip(*state) : -1;
    // The first picture shows the beginning.
    if (hasBegun) state->time += seconds * state->speed;
    hasBegun = true;

    const float now = TimeInClip(*state);
    // Each frame goes its part of what is left: a fade of 0.4 in frames of 0.1 has the shares 1/4,
    // 1/3, 1/2 and 1.
    Pose(playing, now, fadeLeft > 0 ? seconds / fadeLeft : 1);
    fadeLeft -= seconds;

    const bool isOver = state->speed < 0 ? state->time <= 0 : state->time >= state->Length();
    const bool ends = isOver && WrapOf(*state) == WrapMode::Once;
    // The state ends before the events are called, so that one of them can play it again.
    if (ends) {
      state->enabled = false;
      state->time = state->speed < 0 ? state->Length() : 0;
    }
    if (state->speed >= 0 && now >= before) {
      CallEvents(playing, before, now);
    } else if (state->speed >= 0) {
      // The clip went round: with a length of 2, a step from 1.9 to 0.1 takes the events up to 2,
      // then those from the start.
      CallEvents(playing, before, playing->length);
      CallEvents(playing, -1, now);
    }
    return;
  }
}

}  // namespace Engine
