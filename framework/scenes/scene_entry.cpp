/*
 * Hands both abstract components to the engine's class macro; what they do is left to their
 * subclasses.
 */
#include "framework/scenes/scene_entry.h"

namespace Quarvel::SceneManager {

LUMO_CLASS(SceneEntry);
LUMO_CLASS(SceneExit);

}  // namespace Quarvel::SceneManager
