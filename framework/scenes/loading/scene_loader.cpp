#include "framework/scenes/loading/scene_loader.h"

#include "engine/world/world.h"
#include "framework/log/core_logger.h"
#include "framework/scenes/loading/additive_scene_loader_task.h"
#include "framework/scenes/loading/scene_load_action.h"

namespace Quarvel::SceneManager {

LUMO_CLASS(SceneLoader);

void SceneLoader::OnStart() {
  reactivate = true;
  Deactivate();
  StartRoutine(Load());
}

Routine SceneLoader::Load() {
  std::vector<Ref<SceneLoadAction>> actions;
  for (auto* action : GetObject().GetAllInChildren<SceneLoadAction>()) actions.emplace_back(action);
  const auto total = static_cast<float>(actions.size() + 1);
  float done = 0;
  for (auto& action : actions) {
    // On its own, so that one that throws doesn't keep the scene from being loaded.
    const RoutineHandle work = action ? action->StartRoutine(action->Load()) : RoutineHandle();
    co_yield work;
    progress = ++done / total;
  }
  co_yield Engine::RealSeconds(minimumTime);
  co_yield LoadRealScene(done, total);
}

Routine SceneLoader::LoadRealScene(float done, float total) {
  const auto task = std::make_shared<AdditiveSceneLoaderTask>(*this, realScene);
  task->sceneTransition = sceneTransition;
  if (cleanup) task->removals = removals;
  task->Start(loadTimeout);
  while (!task->IsDone()) {
    progress = (task->Progress() + done) / total;
    co_yield Engine::NextFrame();
  }
  if (!IsOk(task->Ending())) CoreLogger::LogError("SceneManager", "failed to load scene " + realScene + "!");
  progress = 1;
  Reactivate();
}

}  // namespace Quarvel::SceneManager
