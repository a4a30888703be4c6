#pragma once

#include "shell/scenes/lumo_scene_module_base.h"

namespace RezeZedi {

/// Base of the modules of make-up scenes, which bind their data themselves.
class LumoMakeupSceneModule : public LumoSceneModuleBase {
 protected:
  void InitSignals() override;

  BOOST_DESCRIBE_CLASS(LumoMakeupSceneModule, (LumoSceneModuleBase), (), (), ())
};

}  // namespace RezeZedi
