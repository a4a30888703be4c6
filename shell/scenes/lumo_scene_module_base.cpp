#include "shell/scenes/lumo_scene_module_base.h"

namespace RezeZedi {

LUMO_CLASS(LumoSceneModuleBase);

}  // namespace RezeZedi
