#pragma once

#include "framework/kernel/services/i_scene_manager.h"

namespace Quarvel::SceneManager {

/// Loads the scene, and never tells when it is there; serves when the application has no scene manager of its own.
class EngineSceneManager : public ISceneManager {
 public:
  void SwitchScene(const std::string& name, std::vector<EnumerableAction> preloadActions = {}) override;

 private:
  Routine Load(std::string name, EnumerableAction preload);
};

}  // namespace Quarvel::SceneManager
