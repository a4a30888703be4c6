#pragma once

#include "shell/toolkit/lm_character_animation.h"

namespace Game {

/// What somebody does before the cameras of a contest.
class ContestAnimationData : public ISceneAnimationData {
 public:
  /// She waits for the contest to begin, poses on the catwalk, or is one of the others.
  enum class AnimationType { ReadyUI = 0, Game = 1, NPC = 2 };
  /// Which poses the stage asks for.
  enum class GameAnimationPhase { Phone = 0, NoPhone = 1, Normal = 2 };

  explicit ContestAnimationData(AnimationType type) : m_type(type) {}

  static inline GameAnimationPhase gamePhase = GameAnimationPhase::Normal;
  /// From now on she stands still.
  bool isFinish = false;

  std::optional<LMAnimationData> GetNextAnimData() override;
  /// In the middle of a pose, for a photo.
  static LMAnimationData GetNPCRandomAnimData();
  static std::optional<LMAnimationData> GetNPCAnimDataByName(const std::string& name);
  /// Which of the poses with a phone it is; -1 when it is none.
  static int GetPhoneIndex(const std::string& name);

 private:
  const AnimationType m_type;
  int index = -1;
};

}  // namespace Game
