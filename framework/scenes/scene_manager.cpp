#include "framework/scenes/scene_manager.h"

#include "engine/world/world.h"
#include "framework/log/core_logger.h"
#include "framework/scenes/scene_controller.h"
#include "framework/scenes/scene_transition.h"

namespace Quarvel::SceneManager {

LUMO_CLASS(SceneManager);

void SceneManager::SwitchScene(const std::string& requested) {
  const auto mapped = sceneMapping.find(requested);
  const std::string& name = mapped == sceneMapping.end() ? requested : mapped->second;
  CoreLogger::LogDebug("SceneManager", fmt::format("requested scene {} (mapped to {})", requested, name));
  if (pendingLoad && pendingName == name) return;
  pendingName = name;
  pendingLoad = StartRoutine(Switch(name, pendingLoad));
}

Routine SceneManager::Switch(std::string name, RoutineHandle before) {
  co_yield before;
  Ref<SceneTransition> transition;
  if (defaultSceneTransition) {
    // At the root, so that it outlives the scene that it covers.
    auto& copy = GetWorld().Instantiate(*defaultSceneTransition);
    GetWorld().scenes.KeepAlive(copy);
    transition = copy.GetInChildren<SceneTransition>();
  }
  const auto& clock = GetWorld().clock;
  const double latest = clock.RealNowSeconds() + sceneUnloadTimeout;
  auto* controller = GetWorld().FindFirst<SceneController>();
  const RoutineHandle exits = controller ? controller->StartRoutine(controller->Leave()) : RoutineHandle();
  if (transition) co_yield transition->TransitionOut();
  while (exits && clock.RealNowSeconds() < latest) co_yield Engine::NextFrame();

  const std::shared_ptr<Engine::SceneChange> change = GetWorld().scenes.Load(name);
  co_yield change;
  // The old scene comes into sight again when the new one could not be loaded.
  if (transition) transition->StartRoutine(transition->TransitionIn());
  if (change->HasFailed()) co_return;
  CoreLogger::LogDebug("SceneManager", "loaded scene " + name);
  SceneLoaded.Raise(name);
}

}  // namespace Quarvel::SceneManager
