#pragma once

#include "shell/modules/lumo_module_base.h"

namespace Game {
enum class LumoSceneID : int;
}

namespace RezeZedi {

class LumoGenericSceneBase;

/// One row of the scene table.
struct LumoSceneModuleData {
  Game::LumoSceneID sceneId{};
  std::string sceneName{};
  /// A `LumoSceneModuleBase`; none is a plain one.
  const Engine::ClassInfo* moduleType = nullptr;
  /// Empty makes a new object for it.
  std::string moduleAssetPath{};
  /// The change waits until the scene says that it is ready.
  bool waitInit = false;
};

/// The module that belongs to the current scene, and goes with it.
class LumoSceneModuleBase : public LumoModuleBase {
 public:
  /// Registers itself when it is created.
  Ref<LumoGenericSceneBase> SceneManager;
  LumoSceneModuleData Data;

  BOOST_DESCRIBE_CLASS(LumoSceneModuleBase, (LumoModuleBase), (), (), ())
};

}  // namespace RezeZedi
