#include "framework/scenes/scene_controller.h"

#include "engine/world/world.h"

namespace Quarvel::SceneManager {

LUMO_CLASS(SceneController);

void SceneController::OnStart() { StartRoutine(TellStarted()); }

Routine SceneController::TellStarted() {
  co_yield Engine::NextFrame();
  SceneStarted.Raise();
}

std::string SceneController::SceneName() const {
  return sceneName.empty() ? GetWorld().scenes.Active().name : sceneName;
}

}  // namespace Quarvel::SceneManager
