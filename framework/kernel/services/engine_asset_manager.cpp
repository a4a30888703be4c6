/*
 * Looks a resource up by name in the shipped content, with the framework's own folders first when
 * asked to cascade, and logs a warning when there is nothing.
 */
#include "framework/kernel/services/engine_asset_manager.h"

#include "framework/kernel/framework_resources.h"
#include "framework/log/core_logger.h"

namespace Quarvel::AssetManagement {

using Engine::Resources;

std::shared_ptr<Engine::Thing> EngineAssetManager::FindResource(const Engine::ClassInfo& type, const std::string& name,
                                                                bool isCascading) {
  // A path found here settles the search: the plain name is not tried afterwards.
  if (isCascading)
    if (const std::string path = FindFrameworkResource(type, name); !path.empty()) return Resources::Load(type, path);
  if (Resources::Has(type, name)) return Resources::Load(type, name);
  CoreLogger::LogWarning("EngineResourceManager", fmt::format("resource {} not found in framework paths!", name));
  return nullptr;
}

}  // namespace Quarvel::AssetManagement
