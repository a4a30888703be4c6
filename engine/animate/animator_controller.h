#pragma once

#include <boost/describe.hpp>

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/models/clip.h"

namespace Engine {

class Animator;

/// Told when an animator enters and leaves the states that name its class; content may give it a key.
class StateBehaviour : public Thing {
 public:
  std::string key;

  virtual void OnStateEnter(Animator&, int /*stateHash*/) {}
  virtual void OnStateExit(Animator&, int /*stateHash*/) {}

  BOOST_DESCRIBE_CLASS(StateBehaviour, (), (key), (), ())
};

struct BehaviourRow {
  std::string type, key;

  BOOST_DESCRIBE_CLASS(BehaviourRow, (), (type, key), (), ())
};

struct AnimatorState {
  std::string name;
  /// By name; the state's own name when empty.
  std::string clip;
  float speed = 1;
  /// Goes round, whatever the clip says; 0 and 1 decide, -1 leaves it to the clip.
  int loops = -1;
  std::vector<BehaviourRow> behaviours;

  BOOST_DESCRIBE_CLASS(AnimatorState, (), (name, clip, speed, loops, behaviours), (), ())
};

/// From any state when none is named. All that it names must hold.
struct AnimatorTransition {
  std::string from, to;
  std::string trigger;
  /// Numbers and, as 0 and 1, yes and no.
  std::vector<std::pair<std::string, int>> when;
  /// Waits for the end of the clip, or of its round.
  bool atEnd = false;
  /// Seconds of going over.
  float fade = 0;

  BOOST_DESCRIBE_CLASS(AnimatorTransition, (), (from, to, trigger, when, atEnd, fade), (), ())
};

/// States, the clips that they play, and the ways between them. `Resources::Load<AnimatorController>("map")` reads
/// animators/map.json: {"models": ["player"], "clips": ["popup_open"], "overrides": ["play"], "start", "states",
/// "transitions"}. Clips that no state names are states of their own. Who overrides clips does it in a copy.
class AnimatorController : public Asset {
 public:
  /// The first one when none is named.
  std::string start;
  std::vector<AnimatorState> states;
  std::vector<AnimatorTransition> transitions;
  std::vector<std::shared_ptr<Clip>> clips;
  /// Clips that can be replaced, by name, and what replaces them; none until somebody does.
  std::vector<std::pair<std::string, std::shared_ptr<Clip>>> overrides;

  std::shared_ptr<AnimatorController> Copy() const;
  /// "Base Layer.idle" is meant by "idle" too.
  const AnimatorState* FindState(std::string_view name) const;
  /// What a state of that clip name plays.
  std::shared_ptr<Clip> FindClip(std::string_view name) const;
  /// False when the controller has no such clip to replace.
  bool Override(std::string_view name, std::shared_ptr<Clip> clip);

  /// What a state's full path begins with.
  static constexpr std::string_view layer = "Base Layer.";
  /// Of a state's full path, the same in every run.
  static int Hash(std::string_view path);
};

}  // namespace Engine
