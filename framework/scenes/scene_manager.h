#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/world/object.h"
#include "framework/kernel/services/i_scene_manager.h"

namespace Quarvel::SceneManager {

class SceneTransition;

/// Switches behind a transition, one scene after the other. Serves when it sits on the application object.
class SceneManager : public Engine::Component, public ISceneManager {
 public:
  /// Waits until the switch before it is over. Asked twice for the same scene, it goes there once.
  void SwitchScene(const std::string& name, std::vector<EnumerableAction> preloadActions = {}) override;
  std::string PendingLoad() const override { return pendingLoad ? pendingName : ""; }

 private:
  Routine Switch(std::string name, EnumerableAction preload, RoutineHandle before, std::string nameBefore);
  /// The scene's exits, behind the transition, within its time.
  Routine Leave(std::string next, Ref<SceneTransition> transition);
  Routine Cover(Ref<SceneTransition> transition);
  Routine Preload(EnumerableAction actions);
  Routine Uncover(Ref<SceneTransition> transition);

  /// Scenes that go by another name.
  std::map<std::string, std::string> sceneMapping;
  /// A template with a `SceneTransition`; without one the scenes just change.
  std::shared_ptr<Engine::Object> defaultSceneTransition;
  /// Real seconds that the old scene has for its exits and for being covered.
  float sceneUnloadTimeout = 5;
  /// Off: preload actions take no more frames than they need to wait for others.
  bool asyncPreloading = true;

  RoutineHandle pendingLoad;
  /// Cut short when the new scene is there first.
  RoutineHandle cover;
  std::string pendingName;

  BOOST_DESCRIBE_CLASS(SceneManager, (Engine::Component, ISceneManager), (), (),
                       (sceneMapping, defaultSceneTransition, sceneUnloadTimeout, asyncPreloading))
};

}  // namespace Quarvel::SceneManager
