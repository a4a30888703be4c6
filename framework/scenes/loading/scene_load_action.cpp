/*
 * Holds just the base's class macro; subclasses supply `Load`.
 */
#include "framework/scenes/loading/scene_load_action.h"

namespace Quarvel::SceneManager {

LUMO_CLASS(SceneLoadAction);

}  // namespace Quarvel::SceneManager
