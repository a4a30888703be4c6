#pragma once

#include "framework/publishing/core/core_initializer.h"
#include "game/scenes/game_generic_scene_base.h"
#include "shell/buttons/lumo_ui_tween_scale_button.h"
#include "shell/ids/scene_id.h"
#include "shell/scenes/transitions/game_end_loading_effect.h"

namespace Game {

class LumoGcGpgsService;

/// The cover: its button leads to the map. Who has seen the story can see it again.
class GameCoverSceneManage : public GameGenericSceneBase {
 public:
  /// Entered as soon as the cover stands, by whoever works on that scene; none for players.
  static inline LumoSceneID leadsTo = LumoSceneID::None;

  void OnStart() override;

 protected:
  void initUI() override;
  void OnLoadingFinished() override;

 private:
  /// The start button springs open, once the player has said how old she is.
  Routine startButtonAnim();
  void EnterMapScene();
  void LeaveFor(LumoSceneID scene);

  /// Goes on where the start-up left the bar.
  Ref<GameEndLoadingEffect> m_loadingEffect;
  /// Its parent holds the confetti too and is hidden at first.
  Ref<LumoUITweenScaleButton> m_BtnStart;
  Ref<Engine::Object> m_IntroButton;

  Inject<Quarvel::OrvoSessionStartSignal> orvoSessionStartSignal;
  Inject<LumoGcGpgsService> gameServices;

  BOOST_DESCRIBE_CLASS(GameCoverSceneManage, (GameGenericSceneBase), (), (),
                       (m_loadingEffect, m_BtnStart, m_IntroButton))
};

}  // namespace Game
