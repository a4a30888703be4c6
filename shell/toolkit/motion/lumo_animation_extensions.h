#pragma once

#include <functional>
#include <span>
#include <string>

#include "engine/animate/animator.h"
#include "engine/animate/clip_player.h"

namespace RezeZedi {

/// Clips forward and backward, and poses out of the middle of them. The empty name is the player's own clip.
struct LumoAnimationExtensions {
  /// From the beginning, or backward from the end. Gives the clip's seconds; 0 when there is no such clip.
  static float Play(Engine::ClipPlayer& player, const std::string& clip = "", bool forward = true);
  /// Goes on from where the clip stands.
  static float PlayWithBreakpoint(Engine::ClipPlayer& player, const std::string& clip = "", bool forward = true);
  /// Calls `then` once it has played; at once when there is no such clip.
  static Routine WaitForPlay(Engine::ClipPlayer& player, std::string clip, bool forward,
                             std::function<void()> then = {});
  /// Lends a player those clips of another one that this has.
  static void AddClips(Engine::ClipPlayer& target, Engine::ClipPlayer& source, std::span<const std::string> names);

  // Poses at once as at that time of a clip or a state: a share of its length, or seconds. The clip stands still.
  static void Sample(Engine::ClipPlayer& player, float time, const std::string& clip = "", bool normalized = true);
  static void Sample(Engine::Animator& animator, float time, const std::string& state, bool normalized = true);
};

}  // namespace RezeZedi
