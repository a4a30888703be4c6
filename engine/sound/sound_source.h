#pragma once

#include <memory>
#include <string>

#include "engine/sound/sound_clip.h"
#include "engine/world/component.h"

namespace Engine {

class Voice;

/// Plays one clip at a time. It ends by the world's clock, whether anything can be heard or not, and is silent while
/// its object is inactive.
class SoundSource : public Component {
 public:
  /// Both count from the next `Play` on.
  std::shared_ptr<SoundClip> clip;
  bool loop = false;
  /// Plays by itself from the start.
  bool playAutomatically = false;

  /// From the beginning; what was paused goes on where it was.
  void Play();
  void Stop();
  void Pause();
  void Resume();
  /// Not while it is paused.
  bool IsPlaying() const;

  bool IsMuted() const { return muted; }
  void SetMuted(bool value);
  void SetVolume(float value);
  /// "Main" or "Music".
  const std::string& Group() const { return group; }
  void SetGroup(std::string value);

  void OnEnable() override;
  void OnStart() override;
  void OnDisable() override;
  void OnPause(bool paused) override;

 private:
  friend class SoundGroups;
  enum class State { Stopped, Playing, Paused };

  Nanoseconds Now() const;
  float HeardVolume() const;
  void ShowVolume();

  std::string group = "Main";
  bool muted = false;
  float volume = 1;

  State state = State::Stopped;
  /// It goes on when the game is no longer put away.
  bool pausedByApplication = false;
  std::shared_ptr<SoundClip> played;
  bool looped = false;
  std::shared_ptr<Voice> voice;
  Nanoseconds begun{0}, pausedAt{0};

  BOOST_DESCRIBE_CLASS(SoundSource, (Component), (clip, loop, playAutomatically, Play, Stop), (),
                       (group, muted, volume))
};

}  // namespace Engine
