/*
 * Carries out scene switches as routines that queue up instead of overlapping. `SwitchScene`
 * starts `Switch` with the handle of the switch before it; that one waits its turn, lets the old
 * scene's exits and the cover run, goes through the preload actions, loads the scene and then
 * uncovers it. `pendingLoad` and `pendingName` belong to the newest request, which need not be the
 * one being carried out, while `cover` is shared by `Leave` and the load that follows.
 */
#include "framework/scenes/scene_manager.h"

#include "engine/world/world.h"
#include "framework/kernel/tasks/routine_steps.h"
#include "framework/log/core_logger.h"
#include "framework/scenes/scene_controller.h"
#include "framework/scenes/scene_log.h"
#include "framework/scenes/scene_transition.h"

namespace Quarvel::SceneManager {

LUMO_CLASS(SceneManager);

namespace {

std::string CurrentScene() {
  const auto* controller = SceneController::Current();
  return controller ? controller->SceneName() : Engine::World::Get().scenes.Active().name;
}

}  // namespace

void SceneManager::SwitchScene(const std::string& requested, std::vector<EnumerableAction> preloadActions) {
  const auto mapped = sceneMapping.find(requested);
  const std::string& name = mapped == sceneMapping.end() ? requested : mapped->second;
  LogDebug("requested scene {} (mapped to {})", requested, name);
  SceneRequested.Raise(name);
  // Only the newest request is compared: with A loading and B waiting, a second B is dropped here,
  // but another A is queued behind B. `SceneRequested` has been raised for the dropped one too.
  if (PendingLoad() == name) return;
  const std::string nameBefore = std::exchange(pendingName, name);
  // The old handle is passed on before the new one takes its place, so each switch waits for the
  // one just before it.
  pendingLoad =
      StartRoutine(Switch(name, EnumerableAction::Serialize(std::move(preloadActions)), pendingLoad, nameBefore));
}

// The strings are taken by value because the routine goes on after `SwitchScene` has returned,
// when references to its arguments could dangle.
Routine SceneManager::Switch(std::string name, EnumerableAction preload, RoutineHandle before, std::string nameBefore) {
  if (before) {
    const std::string waits = fmt::format("loading scene {}: waiting on loader loading scene {}", name, nameBefore);
    CoreLogger::LogNotice("SceneManager", waits + "...");
    co_yield before;
    CoreLogger::LogNotice("SceneManager", waits + " done!");
  }
  Ref<SceneTransition> transition;
  if (defaultSceneTransition) {
    // At the root, so that it outlives the scene that it covers.
    auto& copy = GetWorld().Instantiate(*defaultSceneTransition);
    GetWorld().scenes.KeepAlive(copy);
    transition = copy.GetInChildren<SceneTransition>();
  }
  co_yield Leave(name, transition);
  // Made after the exits are over, so the logged time holds preloading and loading only.
  const TimeTaken loading;
  co_yield Preload(preload);

  const std::shared_ptr<Engine::SceneChange> change = GetWorld().scenes.Load(name);
  co_yield change;
  // A cover that outlasted the time in `Leave` must not go on beside the uncovering. The
  // uncovering is started but not waited for, so the switch can end while it still runs.
  cover.Stop();
  // The old scene comes into sight again when the new one could not be loaded.
  if (transition) StartRoutine(Uncover(transition));
  if (change->HasFailed()) {
    SceneMissing.Raise(name);
    co_return;
  }
  LogDebug("requested scene {} was loaded; loading took {} seconds and {} frames", name, loading.RealSeconds(),
           loading.Frames());
  LogDebug("loaded scene {}", name);
  SceneLoaded.Raise(name);
}

Routine SceneManager::Leave(std::string next, Ref<SceneTransition> transition) {
  const std::string left = CurrentScene();
  LogInfo("loading scene {}: waiting for current scene {} to be ready to unload", next, left);
  const TimeTaken waiting;
  auto* controller = SceneController::Current();
  // Exits and cover are both started before either is waited for, so they share one timeout: with
  // 5 seconds, exits of 3 and a cover of 4 take about 4 together. Running out of time stops
  // neither of them here; the switch just goes ahead.
  const RoutineHandle exits = controller ? controller->StartRoutine(controller->Leave()) : RoutineHandle();
  cover = transition ? StartRoutine(Cover(transition)) : RoutineHandle();
  while ((cover || exits) && waiting.RealSeconds() < sceneUnloadTimeout) co_yield Engine::NextFrame();
  LogInfo("scene {} done - wait took {} seconds", left, waiting.RealSeconds());
  if (cover || exits)
    CoreLogger::LogWarning("SceneManager", fmt::format("scene {} received SceneClosing without being ready!", left));
}

Routine SceneManager::Cover(Ref<SceneTransition> transition) {
  const std::string covered = CurrentScene();
  TransitionOutStarted.Raise(covered);
  co_yield transition->TransitionOut();
  TransitionOutEnded.Raise(covered);
}

Routine SceneManager::Preload(EnumerableAction actions) {
  RoutineSteps steps(actions.Run());
  while (steps.Next()) {
    const Engine::Wait wait = steps.WaitsFor();
    // With `asyncPreloading` off, the loop runs straight on to the next step unless this one waits
    // for others, so several steps can fall into one frame.
    if (asyncPreloading || steps.WaitsForOthers()) co_yield wait;
  }
}

Routine SceneManager::Uncover(Ref<SceneTransition> transition) {
  // Read after the load, so after a failed one it names the scene that has stayed.
  const std::string uncovered = CurrentScene();
  TransitionInStarted.Raise(uncovered);
  const RoutineHandle lifting = transition->StartRoutine(transition->TransitionIn());
  co_yield lifting;
  TransitionInEnded.Raise(uncovered);
}

}  // namespace Quarvel::SceneManager
