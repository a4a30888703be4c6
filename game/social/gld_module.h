#pragma once

#include "shell/modules/lumo_module_base.h"

namespace Game::GLD {

/// Brings the simulated social life into the game, for the whole run.
class GLDModule : public RezeZedi::LumoModuleBase {
 protected:
  void InitSignals() override;
  void InitDatas() override;
  void InitObjects() override;

  BOOST_DESCRIBE_CLASS(GLDModule, (RezeZedi::LumoModuleBase), (), (), ())
};

}  // namespace Game::GLD
