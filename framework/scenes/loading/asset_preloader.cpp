/*
 * Loads the listed resources in a routine and then sets `done`, which `SceneController` polls; an
 * empty list is done straight away.
 */
#include "framework/scenes/loading/asset_preloader.h"

#include "framework/kernel/game_application.h"

namespace Quarvel::SceneManager {

LUMO_CLASS(AssetPreloader);

void AssetPreloader::OnStart() { StartRoutine(Load()); }

Routine AssetPreloader::Load() {
  if (!resourceNames.empty())
    co_yield GameApplication::InstanceIfAny()->AssetManager().LoadResources(resourceNames, resources);
  done = true;
}

}  // namespace Quarvel::SceneManager
