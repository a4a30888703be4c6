#pragma once

#include "shell/scenes/lumo_scene_module_base.h"

namespace Game {

/// What belongs to the map: its signals, its followers and its daily bonus.
class GameMapSceneModule : public RezeZedi::LumoSceneModuleBase {
 protected:
  void InitSignals() override;
  void InitSubModules() override;

  BOOST_DESCRIBE_CLASS(GameMapSceneModule, (RezeZedi::LumoSceneModuleBase), (), (), ())
};

}  // namespace Game
