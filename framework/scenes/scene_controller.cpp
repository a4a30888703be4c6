#include "framework/scenes/scene_controller.h"

#include <algorithm>
#include <vector>

#include "engine/world/world.h"
#include "framework/kernel/game_application.h"
#include "framework/scenes/scene_entry.h"

namespace Quarvel::SceneManager {

LUMO_CLASS(SceneController);

void SceneController::OnStart() { StartRoutine(TellStarted()); }

Routine SceneController::TellStarted() {
  bool isReady = false;
  while (!isReady) {
    isReady = std::ranges::all_of(GetObject().GetAllInChildren<SceneEntry>(), &SceneEntry::Done);
    co_yield Engine::NextFrame();
  }
  if (handleBackButton) SubscribeToBackButtonEvent();
  SceneStarted.Raise();
}

Routine SceneController::Leave() {
  UnSubscribeFromBackButtonEvent();
  std::vector<RoutineHandle> running;
  for (auto* exit : GetObject().GetAllInChildren<SceneExit>())
    running.push_back(exit->StartRoutine(exit->ExitSequence()));
  for (auto& one : running) co_yield one;
}

void SceneController::SubscribeToBackButtonEvent() {
  if (auto application = GameApplication::InstanceIfAny()) application->BackButtonService().AddListener(*this);
}

void SceneController::UnSubscribeFromBackButtonEvent() {
  if (auto application = GameApplication::InstanceIfAny()) application->BackButtonService().RemoveListener(*this);
}

bool SceneController::HandleBackButtonPress() {
  GameApplication::InstanceIfAny()->BackButtonService().DefaultBackButtonAction();
  return true;
}

std::string SceneController::SceneName() const {
  return sceneName.empty() ? GetWorld().scenes.Active().name : sceneName;
}

}  // namespace Quarvel::SceneManager
