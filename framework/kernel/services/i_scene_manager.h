#pragma once

#include <string>
#include <vector>

#include "engine/inject/signal.h"
#include "framework/kernel/i_service.h"
#include "framework/kernel/tasks/enumerable_action.h"

namespace Quarvel::SceneManager {

/// Switches the game from scene to scene.
class ISceneManager : public virtual IService {
 public:
  /// The preload actions come between the old scene and the new one.
  virtual void SwitchScene(const std::string& name, std::vector<EnumerableAction> preloadActions = {}) = 0;
  /// The scene that is on its way; empty when there is none.
  virtual std::string PendingLoad() const { return {}; }

  // With the name of the new scene. Only `EngineSceneManager` tells that its load starts, only `SceneManager` that it is
  // there; both tell the rest.
  HandlerList<std::string> SceneRequested, SceneLoadStarted, SceneLoaded, SceneMissing;
  // With the name of the scene that is covered, or uncovered; only `SceneManager` has transitions.
  HandlerList<std::string> TransitionOutStarted, TransitionOutEnded, TransitionInStarted, TransitionInEnded;
};

}  // namespace Quarvel::SceneManager
