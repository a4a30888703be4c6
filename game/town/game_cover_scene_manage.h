#pragma once

#include "game/town/game_generic_scene_base.h"
#include "shell/scenes/transitions/game_end_loading_effect.h"

namespace Game {

/// The cover: its button leads to the map.
class GameCoverSceneManage : public GameGenericSceneBase {
 protected:
  void initUI() override;
  void PlaySceneBgMusic() override;

 private:
  /// Goes on where the start-up left the bar.
  Ref<GameEndLoadingEffect> m_loadingEffect;

  BOOST_DESCRIBE_CLASS(GameCoverSceneManage, (GameGenericSceneBase), (), (), (m_loadingEffect))
};

}  // namespace Game
