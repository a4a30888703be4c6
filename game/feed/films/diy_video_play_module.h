#pragma once

#include "shell/modules/lumo_module_base.h"

namespace Game::DIY::Video {

/// What a film needs while it plays beside the map.
class DIYVideoPlayModule : public RezeZedi::LumoModuleBase {
 protected:
  void InitSignals() override;

  BOOST_DESCRIBE_CLASS(DIYVideoPlayModule, (RezeZedi::LumoModuleBase), (), (), ())
};

}  // namespace Game::DIY::Video
