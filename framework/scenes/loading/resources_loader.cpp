/*
 * Joins the names from the string lists and has the asset manager cache first the bundles, then
 * the resources.
 */
#include "framework/scenes/loading/resources_loader.h"

#include "framework/kernel/game_application.h"

namespace Quarvel {

LUMO_CLASS(StringListAsset);

namespace SceneManager {

LUMO_CLASS(ResourcesLoader);

namespace {

std::vector<std::string> AllOf(const std::vector<std::shared_ptr<StringListAsset>>& lists) {
  std::vector<std::string> all;
  // Empty slots are skipped; names that stand in several lists are passed on as often as they
  // occur.
  for (auto& list : lists)
    if (list) all.insert(all.end(), list->strings.begin(), list->strings.end());
  return all;
}

}  // namespace

Routine ResourcesLoader::Load() {
  auto& assets = GameApplication::InstanceIfAny()->AssetManager();
  const EnumerableAction bundles = assets.GetBundleCacher(AllOf(bundleLists));
  // Finishes before the resources are asked for.
  co_yield bundles.Run();
  const EnumerableAction resources = assets.GetResourceCacher(AllOf(resourceLists));
  co_yield resources.Run();
}

}  // namespace SceneManager
}  // namespace Quarvel
