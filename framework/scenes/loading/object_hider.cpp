/*
 * Collects objects by name and tag, hides them, and can show the same ones again later.
 */
#include "framework/scenes/loading/object_hider.h"

#include <utility>

#include "engine/world/world.h"
#include "framework/log/core_logger.h"

namespace Quarvel::SceneManager {

LUMO_CLASS(ObjectHider);

void ObjectHider::Deactivate() {
  if (!deactivate) return;
  for (auto& name : deactivateByName)
    if (auto* found = GetWorld().Find(name)) deactivations.emplace_back(found);
  for (auto& tag : deactivateByTag)
    for (auto* found : GetWorld().FindAllByTag(tag)) deactivations.emplace_back(found);
  for (auto& object : deactivations) {
    CoreLogger::LogInfo("SceneManager", "SceneLoader deactivating " + object->name);
    object->SetActive(false);
  }
}

void ObjectHider::Reactivate() {
  if (!reactivate) return;
  // Empties the list first, so a second call does nothing: `SceneLoader` calls this after loading,
  // and `OnDestroy` does so again.
  for (auto& object : std::exchange(deactivations, {})) {
    // It may have been destroyed while it was hidden.
    if (!object) continue;
    CoreLogger::LogInfo("SceneManager", "SceneLoader reactivating " + object->name);
    object->SetActive(true);
  }
}

}  // namespace Quarvel::SceneManager
