/*
 * Hides other objects, performs the load actions one after another, and then loads the real scene
 * through an `AdditiveSceneLoaderTask`. All stages write to the same `progress`, and the hidden
 * objects are shown again at the end.
 */
#include "framework/scenes/loading/scene_loader.h"

#include "engine/world/world.h"
#include "framework/log/core_logger.h"
#include "framework/scenes/loading/additive_scene_loader_task.h"
#include "framework/scenes/loading/scene_load_action.h"
#include "framework/scenes/scene_log.h"

namespace Quarvel::SceneManager {

LUMO_CLASS(SceneLoader);

void SceneLoader::OnStart() {
  // Without this the inherited `Reactivate` would return at once, as the default is off.
  reactivate = true;
  Deactivate();
  StartRoutine(Load());
}

Routine SceneLoader::Load() {
  const TimeTaken preparing;
  // Held as references that can run empty, because an action may be destroyed while an earlier one
  // works; it still counts towards the progress.
  std::vector<Ref<SceneLoadAction>> actions;
  for (auto* action : GetObject().GetAllInChildren<SceneLoadAction>()) actions.emplace_back(action);
  // One share more for the scene itself: with 3 actions the total is 4, and the first one brings
  // the progress to 0.25.
  const auto total = static_cast<float>(actions.size() + 1);
  float done = 0;
  for (auto& action : actions) {
    if (action) co_yield Perform(*action);
    progress = ++done / total;
  }
  LogDebug("beginning to proxy-load scene {}, actions took {} seconds real time, {} seconds game time, {} frames",
           realScene, preparing.RealSeconds(), preparing.GameSeconds(), preparing.Frames());
  co_yield LoadRealScene(done, total);
}

Routine SceneLoader::Perform(SceneLoadAction& action) {
  const TimeTaken acting;
  // Copied now, since the action may be gone when its work ends.
  const std::string name = action.GetObject().name;
  // On its own, so that one that throws doesn't keep the scene from being loaded.
  const RoutineHandle work = action.StartRoutine(action.Load());
  co_yield work;
  LogInfo("performed load action {} in {} seconds and {} frames", name, acting.RealSeconds(), acting.Frames());
}

Routine SceneLoader::LoadRealScene(float done, float total) {
  const TimeTaken loading;
  co_yield Engine::RealSeconds(minimumTime);
  const auto task = std::make_shared<AdditiveSceneLoaderTask>(*this, realScene);
  task->sceneTransition = sceneTransition;
  if (cleanup) task->removals = removals;
  task->Start(loadTimeout);
  while (!task->IsDone()) {
    // With 3 actions done and the task half way, this is (0.5 + 3) / 4 = 0.875.
    progress = (task->Progress() + done) / total;
    co_yield Engine::NextFrame();
  }
  if (IsOk(task->Ending()))
    LogDebug("done proxy-loading of scene {}: took {} seconds real-time, {} game time, {} frames", realScene,
             loading.RealSeconds(), loading.GameSeconds(), loading.Frames());
  else CoreLogger::LogError("SceneManager", "failed to load scene " + realScene + "!");
  // Reached after a failure too, so the progress still ends at 1 and the hidden objects come back.
  progress = 1;
  Reactivate();
}

}  // namespace Quarvel::SceneManager
