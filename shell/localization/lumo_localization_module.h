#pragma once

#include "shell/modules/lumo_module_base.h"

namespace RezeZedi::Localization {

/// Lets the language be changed by a signal.
class LumoLocalizationModule : public LumoModuleBase {
 protected:
  void InitSignals() override;

  BOOST_DESCRIBE_CLASS(LumoLocalizationModule, (LumoModuleBase), (), (), ())
};

}  // namespace RezeZedi::Localization
