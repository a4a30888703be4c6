/*
 * Wraps the immediate lookup of FindResource in routines, so that callers can wait the same way
 * for managers that need frames.
 */
#include "framework/kernel/services/i_asset_manager.h"

#include "engine/world/thing.h"

namespace Quarvel::AssetManagement {

Routine IAssetManager::LoadResource(const Engine::ClassInfo& type, std::string name,
                                    std::shared_ptr<Engine::Thing>& result) {
  result = FindResource(type, name, false);
  co_return;
}

Routine IAssetManager::LoadResources(std::vector<std::string> names, LoadedResources& result) {
  for (auto& name : names) {
    std::shared_ptr<Engine::Thing> loaded;
    // Asks for the base class, so that things of different kinds can share one list.
    co_yield LoadResource(Engine::ClassOf<Engine::Thing>(), name, loaded);
    result.Set(name, std::move(loaded));
  }
}

}  // namespace Quarvel::AssetManagement
