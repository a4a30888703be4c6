#include "framework/scenes/loading/additive_scene_loader_task.h"

#include "engine/world/world.h"
#include "framework/scenes/scene_transition.h"

namespace Quarvel::SceneManager {

namespace {

/// Where the engine holds a scene that is loaded but not open yet.
constexpr float watermark = 0.9f;

/// Covers the screen as long as it lives, so that it is uncovered also when the task is cut short.
class Cover {
 public:
  explicit Cover(const std::shared_ptr<Engine::Object>& original) {
    if (!original) return;
    auto& world = Engine::World::Get();
    auto& copy = world.Instantiate(*original);
    world.scenes.KeepAlive(copy);
    transition = copy.GetInChildren<SceneTransition>();
  }
  Cover(const Cover&) = delete;
  Cover& operator=(const Cover&) = delete;
  ~Cover() {
    if (const auto lifted = transition.Lock()) lifted->StartRoutine(lifted->TransitionIn());
  }

  Routine Close() {
    if (transition) co_yield transition->TransitionOut();
  }

 private:
  Ref<SceneTransition> transition;
};

}  // namespace

void AdditiveSceneLoaderTask::Cancel() {
  if (progress < watermark) BaseTask::Cancel();
}

Routine AdditiveSceneLoaderTask::Controller() {
  progress = 0;
  // Held by nobody but this routine: when it is cut short, the engine lets the scene go.
  const std::shared_ptr<Engine::SceneChange> change = Engine::World::Get().scenes.Load(sceneName, true, true);
  while (change->Progress() < watermark) {
    co_yield Engine::NextFrame();
    progress = change->Progress();
  }
  if (change->HasFailed()) {
    InvokeDone(TaskEnding::Exception);
    co_return;
  }
  co_yield Engine::Seconds(delay);
  Cover cover(sceneTransition);
  co_yield cover.Close();
  // The last chance to come too late.
  co_yield Engine::NextFrame();
  change->Activate();
  Engine::World::Get().Later([gone = removals] {
    for (auto& object : gone)
      if (object) Engine::World::Get().Destroy(*object);
  });
  co_yield change;
}

}  // namespace Quarvel::SceneManager
