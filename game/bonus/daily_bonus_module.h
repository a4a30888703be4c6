#pragma once

#include "shell/modules/lumo_module_base.h"

namespace Game {

/// Ties the daily bonus's pop-up, boxes and days together while the map is there.
class DailyBonusModule : public RezeZedi::LumoModuleBase {
 protected:
  void InitSignals() override;
  void InitDatas() override;

  BOOST_DESCRIBE_CLASS(DailyBonusModule, (RezeZedi::LumoModuleBase), (), (), ())
};

}  // namespace Game
