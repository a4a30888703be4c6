#include "framework/scenes/scene_injection_bridge.h"

namespace Quarvel {

LUMO_CLASS(SceneInjectionBridge);

void SceneInjectionBridge::OnStart() {
  MainView::OnStart();
  controller = GetObject().GetOrAdd<SceneManager::SceneController>();
  controller->SceneStarted.AddListener(this, &SceneInjectionBridge::OnSceneStarted);
}

void SceneInjectionBridge::OnSceneStarted() {
  // A scene may be shown without the game around it.
  if (startSceneSignal) startSceneSignal->Dispatch(controller->SceneName());
}

}  // namespace Quarvel
