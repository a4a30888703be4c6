/*
 * Takes a scene through entering, started and leaving. `TellStarted` polls the entries each frame
 * and then raises `SceneStarted`; `Leave` runs the exits and waits for them. Both combine what
 * sits on the object or below with what was handed in through `AddEntry` and `AddExit`, and
 * `stage` decides whether such a late addition is still taken.
 */
#include "framework/scenes/scene_controller.h"

#include <algorithm>

#include "engine/world/world.h"
#include "framework/kernel/game_application.h"
#include "framework/log/core_logger.h"
#include "framework/scenes/scene_log.h"

namespace Quarvel::SceneManager {

LUMO_CLASS(SceneController);

namespace {
Ref<SceneController> current;
}  // namespace

SceneController* SceneController::Current() {
  // The search helps when no controller has registered yet or the registered one is gone.
  return current ? current.Get() : Engine::World::Get().FindFirst<SceneController>();
}

void SceneController::OnCreate() {
  if (current)
    CoreLogger::LogWarning("SceneManager", fmt::format("scene controller {} awakening while there are other active "
                                                       "controllers!",
                                                       SceneName()));
  // The newcomer takes over in spite of the warning.
  current = this;
}

void SceneController::OnStart() { StartRoutine(TellStarted()); }

bool SceneController::AddEntry(SceneEntry& entry) {
  if (stage == Stage::Entering) pendingEntries.emplace_back(entry);
  return stage == Stage::Entering;
}

bool SceneController::AddExit(SceneExit& exit) {
  // Exits are taken while entering as well as after the start, until `Leave` begins.
  if (stage != Stage::Leaving) pendingExits.emplace_back(exit);
  return stage != Stage::Leaving;
}

Routine SceneController::TellStarted() {
  const TimeTaken starting;
  LogDebug("scene {} Starting Init with {} scene entries", SceneName(),
           GetObject().GetAllInChildren<SceneEntry>().size() + pendingEntries.size());
  bool isReady = false;
  while (!isReady) {
    // An entry that was destroyed counts as done, so it can't hold the scene back.
    const auto isDone = [](auto& entry) { return !entry || entry->Done(); };
    // Looks through the children anew each time, so entries that appear there during the wait are
    // included.
    isReady = std::ranges::all_of(GetObject().GetAllInChildren<SceneEntry>(), isDone) &&
              std::ranges::all_of(pendingEntries, isDone);
    co_yield Engine::NextFrame();
  }
  // Set before the event, so a listener that tries to add an entry gets false.
  stage = Stage::Started;
  if (handleBackButton) SubscribeToBackButtonEvent();
  SceneStarted.Raise();
  LogDebug("Init Done - took {} seconds, {} frames", starting.RealSeconds(), starting.Frames());
}

Routine SceneController::Leave() {
  const TimeTaken leaving;
  UnSubscribeFromBackButtonEvent();
  // From here `AddExit` refuses, as an exit added after the list is taken would not be run.
  stage = Stage::Leaving;
  for (auto* exit : GetObject().GetAllInChildren<SceneExit>()) pendingExits.emplace_back(exit);
  LogDebug("scene {} Starting Terminate with {} exits", SceneName(), pendingExits.size());
  std::vector<RoutineHandle> running;
  for (auto& exit : std::exchange(pendingExits, {}))
    if (exit) running.push_back(exit->StartRoutine(exit->ExitSequence()));
  // All of them have been started by now, so waiting in turn takes as long as the slowest: exits
  // of 1 and 3 seconds need about 3, not 4.
  for (auto& one : running) co_yield one;
  LogDebug("Terminate Done in {} seconds, {} frames", leaving.RealSeconds(), leaving.Frames());
}

void SceneController::SubscribeToBackButtonEvent() {
  if (auto application = GameApplication::InstanceIfAny()) application->BackButtonService().AddListener(*this);
}

void SceneController::UnSubscribeFromBackButtonEvent() {
  // Called from `Leave` and again from `OnDestroy`, also when the controller never subscribed.
  if (auto application = GameApplication::InstanceIfAny()) application->BackButtonService().RemoveListener(*this);
}

bool SceneController::HandleBackButtonPress() {
  GameApplication::InstanceIfAny()->BackButtonService().DefaultBackButtonAction();
  return true;
}

std::string SceneController::SceneName() const {
  if (!sceneName.empty()) return sceneName;
  const auto* scene = GetObject().GetScene();
  // An object that belongs to no scene falls back to the active one.
  return scene ? scene->name : GetWorld().scenes.Active().name;
}

}  // namespace Quarvel::SceneManager
