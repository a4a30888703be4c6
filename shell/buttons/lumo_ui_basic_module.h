#pragma once

#include "shell/modules/lumo_module_base.h"

namespace RezeZedi {

/// Binds the signals that all buttons share.
class LumoUIBasicModule : public LumoModuleBase {
 protected:
  void InitSignals() override;

  BOOST_DESCRIBE_CLASS(LumoUIBasicModule, (LumoModuleBase), (), (), ())
};

}  // namespace RezeZedi
