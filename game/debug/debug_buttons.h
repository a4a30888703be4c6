#pragma once

#include "engine/ui/text.h"
#include "framework/views/game_view.h"
#include "game/data/game_record_state_model.h"
#include "game/social/gld_control.h"
#include "game/social/gld_leaderboard_unit.h"
#include "shell/ids/scene_id.h"

// Buttons on the game's sheet for those who make it.

namespace Game {

/// Makes a player who knows her way a new one, or the other way round.
class GameSkipFirstFlowButton : public Quarvel::GameView {
 public:
  void OnEnable() override { ShowStatus(); }
  void OnClick();

 private:
  void ShowStatus();

  Ref<Engine::Text> m_ftueStatus;
  Inject<GameRecordStateModel> gameRecordStateModel;

  BOOST_DESCRIBE_CLASS(GameSkipFirstFlowButton, (Quarvel::GameView), (OnClick), (), (m_ftueStatus))
};

/// A thousand likes for the player, who moves up in the ranking.
class GameAddLikesButton : public Quarvel::GameView {
 public:
  void OnClick() { gldControl->LeaderboardUnit().CommitMainRoleLikes(1000, true); }

 private:
  Inject<GLD::GLDControl> gldControl;

  BOOST_DESCRIBE_CLASS(GameAddLikesButton, (Quarvel::GameView), (OnClick), (), ())
};

/// Leads into a scene, and bears its name.
class GameDummyMapSceneButton : public Engine::Component {
 public:
  void OnCreate() override;
  void OnClick();

 private:
  LumoSceneID _sceneId = LumoSceneID::None;

  BOOST_DESCRIBE_CLASS(GameDummyMapSceneButton, (Engine::Component), (OnClick), (), (_sceneId))
};

}  // namespace Game

/// Keeps away adverts that only interrupt.
class GameShowInterstitialButton : public Engine::Component {
 public:
  void OnCreate() override { ShowState(); }
  void OnClick();

 private:
  void ShowState();

  BOOST_DESCRIBE_CLASS(GameShowInterstitialButton, (Engine::Component), (OnClick), (), ())
};

namespace RezeZedi {

/// Takes away all that the player has on this machine. After that the game has to be started anew.
class LumoResetButton : public Engine::Component {
 public:
  void OnClick();

  BOOST_DESCRIBE_CLASS(LumoResetButton, (Engine::Component), (OnClick), (), ())
};

}  // namespace RezeZedi
