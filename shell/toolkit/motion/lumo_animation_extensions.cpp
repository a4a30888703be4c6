/*
 * Plays and poses clips by setting up their state in the player. Both ways of playing go through
 * PlayFrom(), which sets direction and starting point, and WaitForPlay() waits for the length that
 * Play() returns. The Sample() methods set a pose at once instead.
 */
#include "shell/toolkit/motion/lumo_animation_extensions.h"

#include <algorithm>
#include <cmath>

namespace RezeZedi {

using Engine::ClipPlayer;

namespace {

/// From a share of the clip's length on.
float PlayFrom(ClipPlayer& player, const std::string& clip, bool forward, float share) {
  auto* state = player.State(clip);
  if (!state) return 0;
  // Only the sign changes: a speed of 2 becomes -2 backward and 2 again forward, however often
  // this is called.
  state->speed = std::copysign(state->speed, forward ? 1.0f : -1.0f);
  state->SetNormalizedTime(share);
  player.Play(state->name);
  return state->Length();
}

}  // namespace

float LumoAnimationExtensions::Play(ClipPlayer& player, const std::string& clip, bool forward) {
  return PlayFrom(player, clip, forward, forward ? 0 : 1);
}

float LumoAnimationExtensions::PlayWithBreakpoint(ClipPlayer& player, const std::string& clip, bool forward) {
  const auto* state = player.State(clip);
  // A time past the end counts as the end, so 1.7 starts at 1.
  return state ? PlayFrom(player, clip, forward, std::min(state->NormalizedTime(), 1.0f)) : 0;
}

Routine LumoAnimationExtensions::WaitForPlay(ClipPlayer& player, std::string clip, bool forward,
                                             std::function<void()> then) {
  const float length = Play(player, clip, forward);
  if (length > 0) co_yield Engine::Seconds(length);
  if (then) then();
}

void LumoAnimationExtensions::AddClips(ClipPlayer& target, ClipPlayer& source, std::span<const std::string> names) {
  for (auto& name : names)
    if (const auto* state = source.State(name)) target.AddClip(state->clip, name);
}

void LumoAnimationExtensions::Sample(ClipPlayer& player, float time, const std::string& clip, bool normalized) {
  auto* state = player.State(clip);
  if (!state) return;
  player.Play(state->name);
  // As a share, 0.5 of a clip of 3 seconds is 1.5 seconds. The time is set after Play() and before
  // Sample(), which poses from it.
  state->time = normalized ? time * state->Length() : time;
  player.Sample();
  state->enabled = false;
}

void LumoAnimationExtensions::Sample(Engine::Animator& animator, float time, const std::string& state,
                                     bool normalized) {
  if (normalized) animator.Play(state, time);
  else animator.PlayAt(state, time);
  // A step of zero applies the new pose without letting time pass.
  animator.Advance(0);
}

}  // namespace RezeZedi
