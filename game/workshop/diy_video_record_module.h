#pragma once

#include "shell/modules/lumo_module_base.h"

namespace Game::DIY::Video {

/// Lets the workshop tell what is being made.
class DIYVideoRecordModule : public RezeZedi::LumoModuleBase {
 protected:
  void InitSignals() override;

  BOOST_DESCRIBE_CLASS(DIYVideoRecordModule, (RezeZedi::LumoModuleBase), (), (), ())
};

}  // namespace Game::DIY::Video
