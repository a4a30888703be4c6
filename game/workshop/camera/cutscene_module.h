#pragma once

#include "shell/modules/lumo_module_base.h"

namespace CameraCutscene {

class CutsceneControl;

/// For every scene whose camera is moved by signals: they are heard by the one control that stands there.
class CutsceneModule : public RezeZedi::LumoModuleBase {
 public:
  /// None until the scene has opened.
  Ref<CutsceneControl> Control;

 protected:
  void InitSignals() override;

  BOOST_DESCRIBE_CLASS(CutsceneModule, (RezeZedi::LumoModuleBase), (), (), ())
};

}  // namespace CameraCutscene
