#pragma once

#include <string>

#include "engine/inject/signal.h"
#include "framework/kernel/i_service.h"

namespace Quarvel::SceneManager {

/// Switches the game from scene to scene.
class ISceneManager : public virtual IService {
 public:
  virtual void SwitchScene(const std::string& name) = 0;

  /// With the scene's name.
  HandlerList<std::string> SceneLoaded;
};

}  // namespace Quarvel::SceneManager
