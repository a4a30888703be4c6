#pragma once

#include "shell/modules/lumo_module_base.h"

namespace RezeZedi {

/// Brings the dress catalogue and the characters into the game, for the whole run.
class LumoAssetModule : public LumoModuleBase {
 protected:
  void InitSignals() override;
  void InitDatas() override;
  void InitObjects() override;

  BOOST_DESCRIBE_CLASS(LumoAssetModule, (LumoModuleBase), (), (), ())
};

}  // namespace RezeZedi
