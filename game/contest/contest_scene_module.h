#pragma once

#include "shell/scenes/lumo_scene_module_base.h"

namespace Game {

/// What stickers need to be moved by a finger.
class ContestSceneModule : public RezeZedi::LumoSceneModuleBase {
 protected:
  void InitSignals() override;
  void InitObjects() override;

  BOOST_DESCRIBE_CLASS(ContestSceneModule, (RezeZedi::LumoSceneModuleBase), (), (), ())
};

}  // namespace Game
