#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/animate/animator.h"
#include "engine/animate/clip_player.h"

/// One thing that a character does, perhaps with a sound.
struct LMAnimationData {
  std::string AnimName;
  /// Below Sounds/; none when empty.
  std::string Audio{};
  /// Loops never end by themselves; everything else is played once.
  Engine::WrapMode mWrapMode = Engine::WrapMode::Once;
  /// Where in the clip it begins, from 0 to 1.
  float normalizedTime = 0;
  /// A folder of animations where the clip lies when the character's own controller doesn't have it.
  std::string AssetsPath{};

  BOOST_DESCRIBE_CLASS(LMAnimationData, (), (AnimName, Audio, mWrapMode, normalizedTime, AssetsPath), (), ())
};

/// Decides what a character does while nobody asks for anything.
class ISceneAnimationData {
 public:
  virtual ~ISceneAnimationData() = default;
  virtual std::optional<LMAnimationData> GetNextAnimData() = 0;
};

/// Always the same; none stands still.
struct LMSceneAnimationData : ISceneAnimationData {
  std::optional<LMAnimationData> GetNextAnimData() override { return Basic_StandBy; }
  std::optional<LMAnimationData> Basic_StandBy;
};

/// Plays a character's animations, one by one or as a list, each with its sound.
class LMCharacterAnimation : public Engine::Component {
 public:
  /// Each character gets a copy of its own. False, and an error in the log, when there is no such controller, or no
  /// model yet that it could move.
  bool SetAnimatorController(const std::string& name);
  void CleanAnimatorController();
  /// That of the character; none before its model is there.
  Engine::Animator* Animator();

  /// A scene takes the character over: its controller, and what `habits` says while nobody asks for anything.
  void BeginScene(const std::string& controller, std::shared_ptr<ISceneAnimationData> habits);
  void EndScene();

  /// Nothing happens while the character is hidden.
  void Play(const std::string& name) { Play(LMAnimationData{name}); }
  void Play(const LMAnimationData& step);
  void PlayList(std::vector<LMAnimationData> steps);
  /// Waits until it has ended, or something else is played.
  Routine StartPlay(LMAnimationData step);
  Routine StartPlay(std::string name) { return StartPlay(LMAnimationData{std::move(name)}); }
  /// Nothing follows; the character finishes its movement, and the sound goes on.
  void Stop();
  /// Goes on with what the scene has for the character.
  void SwitchAnimation();
  void StopSound();

  std::shared_ptr<Engine::Clip> GetAnimationClip(const std::string& name);
  /// Lets a state play a clip out of the step's folder from now on. None when the clip isn't there or the controller
  /// keeps the state's own.
  std::shared_ptr<Engine::Clip> AddOverrideClip(const LMAnimationData& step, const std::string& state = "play");
  /// Seconds that a step takes; 0 when there is no such clip.
  float GetAnimatinClipLength(const LMAnimationData& step);

  std::shared_ptr<ISceneAnimationData> m_AniData;
  /// What is played now; none between steps.
  std::optional<LMAnimationData> m_CurrAnimData;
  /// Asks the scene for more when nothing is left to play.
  bool m_AutoSwitchEanble = true;
  bool m_SoundEnable = true;
  /// Movements flow into one another.
  bool m_CrossEnable = false;

  HandlerList<const LMAnimationData&> m_OnPlayAnimation;
  /// By then the next step has begun.
  HandlerList<const LMAnimationData&> m_OnFinishAnimation;

 private:
  void Begin(const LMAnimationData& step);
  void PlayNext();
  Routine PlayStep(LMAnimationData step);
  /// The name that a clip goes by in the controller: its own, or that of the clip that it replaces.
  std::string KnownAs(const std::string& clip);
  std::string StateOf(const std::string& clip);
  void PlaySound(const LMAnimationData& step);

  Ref<Engine::Animator> m_Animator;
  std::vector<LMAnimationData> m_PlayAnimationList;
  RoutineHandle m_Routine;
  int begun = 0;

  BOOST_DESCRIBE_CLASS(LMCharacterAnimation, (Engine::Component), (m_AutoSwitchEanble, m_SoundEnable, m_CrossEnable),
                       (), ())
};
