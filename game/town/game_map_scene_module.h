#pragma once

#include "shell/scenes/lumo_scene_module_base.h"

namespace Game {

/// Lumo looks different: her portrait has to be taken anew.
struct GameUpdateAvatarImageSignal : Signal<> {};

/// What belongs to the map: its daily bonus.
class GameMapSceneModule : public RezeZedi::LumoSceneModuleBase {
 protected:
  void InitSubModules() override;

  BOOST_DESCRIBE_CLASS(GameMapSceneModule, (RezeZedi::LumoSceneModuleBase), (), (), ())
};

}  // namespace Game
