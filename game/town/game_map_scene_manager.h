#pragma once

#include "game/town/game_generic_scene_base.h"
#include "shell/localization/lumo_localize_view.h"

/// The map: the heroine among the five houses of the town.
class GameMapSceneManager : public Game::GameGenericSceneBase {
 protected:
  void initUI() override;

 private:
  Routine FinishInit();
  /// Nobody is in yet.
  void Knock(RezeZedi::LumoUINormalButton& house);
  /// She says it for a moment.
  void Say(const std::string& key);

  Ref<Engine::Object> bubble;
  Ref<RezeZedi::Localization::LumoLocalizeView> bubbleWords;

  Inject<RezeZedi::LumoSceneInitFinishSignal> SceneInitFinishSignal;

  BOOST_DESCRIBE_CLASS(GameMapSceneManager, (Game::GameGenericSceneBase), (), (), (bubble, bubbleWords))
};
