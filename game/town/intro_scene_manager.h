#pragma once

#include "game/scenes/game_generic_scene_base.h"
#include "game/town/intro_manager.h"

/// The story once more, for who asks for it on the cover; then the town.
class IntroSceneManager : public Game::GameGenericSceneBase {
 protected:
  void initCharacter() override;
  void PlayStart() override;

 private:
  Routine Play();

  Ref<IntroManager> m_IntroManager;

  BOOST_DESCRIBE_CLASS(IntroSceneManager, (Game::GameGenericSceneBase), (), (), (m_IntroManager))
};
