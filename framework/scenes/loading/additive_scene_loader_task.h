#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/kernel/tasks/base_task.h"

namespace Quarvel::SceneManager {

/// Opens a scene beside those that are open: loads it out of sight, covers the screen, changes, and uncovers it.
class AdditiveSceneLoaderTask : public BaseTask {
 public:
  AdditiveSceneLoaderTask(Engine::Component& host, const std::string& sceneName)
      : BaseTask(host, "additive load scene " + sceneName), sceneName(sceneName) {}

  /// A template with a `SceneTransition`; without one the scene just appears.
  std::shared_ptr<Engine::Object> sceneTransition;
  /// Destroyed as soon as the scene is there.
  std::vector<Ref<Engine::Object>> removals;
  /// Seconds of game time between the end of the loading and the change.
  float delay = 1;

  float Progress() const override { return IsDone() ? 1 : progress; }
  /// Counts only while the scene is being loaded.
  void Cancel() override;

 protected:
  Routine Controller() override;

 private:
  std::string sceneName;
  float progress = 0;
};

}  // namespace Quarvel::SceneManager
