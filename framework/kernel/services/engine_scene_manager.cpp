/*
 * Announces a scene, runs the preload actions and then loads it, as a routine that the world keeps
 * running after SwitchScene has returned.
 */
#include "framework/kernel/services/engine_scene_manager.h"

#include "engine/world/world.h"
#include "framework/log/core_logger.h"

namespace Quarvel::SceneManager {

void EngineSceneManager::SwitchScene(const std::string& name, std::vector<EnumerableAction> preloadActions) {
  SceneRequested.Raise(name);
  Engine::World::Get().routines.Start(nullptr, Load(name, EnumerableAction::Serialize(std::move(preloadActions))));
}

// Takes both by value, since the routine goes on after the caller's arguments are gone.
Routine EngineSceneManager::Load(std::string name, EnumerableAction preload) {
  co_yield preload.Run();
  CoreLogger::LogNotice("EngineSceneManager", "switching to scene " + name);
  SceneLoadStarted.Raise(name);
  const std::shared_ptr<Engine::SceneChange> change = Engine::World::Get().scenes.Load(name);
  co_yield change;
  // Only meaningful once the change has been waited for.
  if (change->HasFailed()) SceneMissing.Raise(name);
}

}  // namespace Quarvel::SceneManager
