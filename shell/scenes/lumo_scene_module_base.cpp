/*
 * Just registers the class; the module is otherwise whole in its header.
 */
#include "shell/scenes/lumo_scene_module_base.h"

#include "engine/classes/class_info.h"

namespace RezeZedi {

LUMO_CLASS(LumoSceneModuleBase);

}  // namespace RezeZedi
