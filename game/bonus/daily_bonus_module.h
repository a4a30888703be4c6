#pragma once

#include "shell/modules/lumo_module_base.h"

namespace Game {

/// Keeps the rules of the daily bonus while the map is there.
class DailyBonusModule : public RezeZedi::LumoModuleBase {
 protected:
  void InitDatas() override;

  BOOST_DESCRIBE_CLASS(DailyBonusModule, (RezeZedi::LumoModuleBase), (), (), ())
};

}  // namespace Game
