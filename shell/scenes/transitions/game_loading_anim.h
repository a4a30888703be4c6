#pragma once

#include "shell/scenes/lumo_scene_transition_base.h"

/// A change of scene behind the logo, which drops in from above. Plays also while the game stands still.
class GameLoadingAnim : public RezeZedi::LumoSceneTransitionBase {
 public:
  void OnCreate() override;
  Routine TransitionInAsync() override;
  Routine TransitionOutAsync() override;

 private:
  Ref<Engine::Object> m_Logo, m_Loading;
  /// Where the logo rests.
  float m_LogoTargetY = 0;

  BOOST_DESCRIBE_CLASS(GameLoadingAnim, (RezeZedi::LumoSceneTransitionBase), (), (), (m_Logo, m_Loading, m_LogoTargetY))
};
