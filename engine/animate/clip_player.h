#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/animate/animated.h"

namespace Engine {

/// What happens at a clip's end. `Default` does what the player, then the clip says.
enum class WrapMode { Default = 0, Once = 1, Loop = 2, PingPong = 4, ClampForever = 8 };
BOOST_DESCRIBE_ENUM(WrapMode, Default, Once, Loop, PingPong, ClampForever)

/// A named clip of a player and how far it is.
struct ClipState {
  std::string name;
  std::shared_ptr<Clip> clip;
  /// Seconds; grows on when the clip goes round. A negative speed plays backward.
  float time = 0, speed = 1;
  WrapMode wrapMode = WrapMode::Default;
  bool enabled = false;

  float Length() const { return clip->length; }
  float NormalizedTime() const { return Length() > 0 ? time / Length() : 0; }
  void SetNormalizedTime(float value) { time = value * Length(); }
};

/// Plays named clips, one at a time.
class ClipPlayer : public Animated {
 public:
  std::vector<std::shared_ptr<Clip>> clips;
  /// Plays by itself from the start when `playAutomatically`; it is meant where no name is given.
  std::shared_ptr<Clip> clip;
  bool playAutomatically = true;
  WrapMode wrapMode = WrapMode::Default;

  void OnStart() override;
  void Animate(float seconds) override;
  std::vector<std::shared_ptr<Clip>> Clips() const override;

  /// The default clip's for the empty name; none when there is no such clip.
  ClipState* State(std::string_view name = "");
  /// A clip of that name is replaced.
  void AddClip(std::shared_ptr<Clip> added, const std::string& name = "");

  /// Goes on from where the clip's state stands. False when there is no such clip.
  bool Play(std::string_view name = "");
  bool CrossFade(std::string_view name, float seconds = 0.1f);
  /// The pose stays; the clips begin anew next time.
  void Stop();
  bool IsPlaying(std::string_view name = "");
  /// Applies the pose of what is enabled now.
  void Sample();

 private:
  void Gather();
  /// Where in its clip a state is, its way of ending considered.
  float TimeInClip(const ClipState& state) const;
  WrapMode WrapOf(const ClipState& state) const;

  std::vector<std::unique_ptr<ClipState>> states;
  size_t gathered = 0;
  bool hasBegun = false;
  float fadeLeft = 0;

  BOOST_DESCRIBE_CLASS(ClipPlayer, (Animated), (clips, clip, playAutomatically, wrapMode), (), ())
};

}  // namespace Engine
