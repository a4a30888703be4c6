#pragma once

#include <vector>

#include "shell/scenes/lumo_scene_transition_base.h"

/// A change of scene behind patches that unfold one group after the other, and the logo, which drops in from above.
/// Plays also while the game stands still.
class GameLoadingAnim : public RezeZedi::LumoSceneTransitionBase {
 public:
  void OnCreate() override;
  Routine TransitionInAsync() override;
  Routine TransitionOutAsync() override;

 private:
  Routine PlayPatches(bool unfold);

  Ref<Engine::Object> m_Logo, m_Loading;
  /// Where the logo rests.
  float m_LogoTargetY = 0;

  /// The patches, and by number, from 1 on, those that unfold together. They fold up in the opposite order.
  std::vector<Ref<Engine::Object>> m_Images;
  std::vector<std::vector<int>> m_CurPlayIndexs;
  /// How long a patch takes, and how much of that the next group doesn't wait for.
  float m_PlayItemTime = 0.3f, m_DelayTime = 0.1f;
  /// Like a door, or from its middle: another way each time.
  bool isOnlyX = true;

  BOOST_DESCRIBE_CLASS(GameLoadingAnim, (RezeZedi::LumoSceneTransitionBase), (), (),
                       (m_Logo, m_Loading, m_LogoTargetY, m_Images, m_CurPlayIndexs, m_PlayItemTime, m_DelayTime))
};
