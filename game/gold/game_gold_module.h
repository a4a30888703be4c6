#pragma once

#include "shell/modules/lumo_module_base.h"

namespace Game {

/// Lets everything that gives or takes gold talk to the counter, in all scenes.
class GameGoldModule : public RezeZedi::LumoModuleBase {
 protected:
  void InitSignals() override;

  BOOST_DESCRIBE_CLASS(GameGoldModule, (RezeZedi::LumoModuleBase), (), (), ())
};

}  // namespace Game
