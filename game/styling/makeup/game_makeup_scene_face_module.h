#pragma once

#include "game/roles/look/lumo_makeup_scene_module.h"

namespace Game {

class GameMakeupSceneFaceModule : public RezeZedi::LumoMakeupSceneModule {
 protected:
  void InitDatas() override;

  BOOST_DESCRIBE_CLASS(GameMakeupSceneFaceModule, (RezeZedi::LumoMakeupSceneModule), (), (), ())
};

/// For a make-up scene that sees to the eyes only.
class GameMakeupSceneEyesModule : public RezeZedi::LumoMakeupSceneModule {
 protected:
  void InitDatas() override;

  BOOST_DESCRIBE_CLASS(GameMakeupSceneEyesModule, (RezeZedi::LumoMakeupSceneModule), (), (), ())
};

}  // namespace Game
