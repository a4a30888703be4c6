#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/scenes/loading/object_hider.h"

namespace Quarvel::SceneManager {

class SceneLoadAction;

/// Stands in a small scene that is shown while the real one is prepared and loaded behind it.
class SceneLoader : public ObjectHider {
 public:
  void OnStart() override;
  /// From 0 to 1; each load action counts as much as the loading itself.
  float Progress() const { return progress; }

 private:
  Routine Load();
  Routine Perform(SceneLoadAction& action);
  Routine LoadRealScene(float done, float total);

  std::string realScene;
  /// Real seconds between the last action and the loading.
  float minimumTime = 0;
  /// Seconds of game time that the loading may take.
  float loadTimeout = 10;
  std::shared_ptr<Engine::Object> sceneTransition;
  /// What of this scene goes when the real one is there, unless `cleanup` is off.
  std::vector<Ref<Engine::Object>> removals;
  bool cleanup = true;
  float progress = 0;

  BOOST_DESCRIBE_CLASS(SceneLoader, (ObjectHider), (), (),
                       (realScene, minimumTime, loadTimeout, sceneTransition, removals, cleanup))
};

}  // namespace Quarvel::SceneManager
