#pragma once

#include "game/roles/look/lumo_makeup_scene_module.h"

namespace Game {

class GameMakeupSceneFaceModule : public RezeZedi::LumoMakeupSceneModule {
 protected:
  void InitDatas() override;

  BOOST_DESCRIBE_CLASS(GameMakeupSceneFaceModule, (RezeZedi::LumoMakeupSceneModule), (), (), ())
};

}  // namespace Game
