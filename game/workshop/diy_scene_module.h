#pragma once

#include "shell/scenes/lumo_scene_module_base.h"

namespace Game::DIY {

/// What only the workshop needs: its signals, and who shares the fingers out between its tools.
class DIYSceneModule : public RezeZedi::LumoSceneModuleBase {
 protected:
  void InitSignals() override;
  void InitObjects() override;
  void CleanObjects() override;
  void InitSubModules() override;

 private:
  float dragTolerance = 0;

  BOOST_DESCRIBE_CLASS(DIYSceneModule, (RezeZedi::LumoSceneModuleBase), (), (), ())
};

}  // namespace Game::DIY
