#pragma once

#include <memory>
#include <vector>

#include "engine/world/scenes.h"
#include "shell/scenes/lumo_scene_module_base.h"

namespace RezeZedi {

/// The first module of a game: keeps the table of its scenes, and opens and closes them for the scene switch.
class LumoStartModule : public LumoModuleBase {
 public:
  /// Open between two scenes, so that nothing of the one reaches the other.
  static constexpr const char* EMPTY_SCENE_NAME = "Empty";

  /// None when the table has no such scene.
  const LumoSceneModuleData* GetSceneModuleData(Game::LumoSceneID id) const;
  bool GetSceneWaitInit(Game::LumoSceneID id) const;

  /// The first scene of the table is open already and gets its module.
  virtual void StartGame();

  /// The operation is none when the scene's module could not be added.
  std::shared_ptr<Engine::SceneChange> LoadScene(Game::LumoSceneID id);
  /// Lets the scene's manager tidy up.
  void ClearCurrScene();
  void UnloadCurrScene();

 protected:
  /// Fills the table, by `AddSceneModuleData`.
  virtual void InitSceneModuleDatas() = 0;
  void AddSceneModuleData(LumoSceneModuleData row) { sceneConfigDatas.push_back(std::move(row)); }

  void InitSignals() override;
  void InitDatas() override;
  void InitSubModules() override;

 private:
  bool AddSceneModule(Game::LumoSceneID id);
  void RemoveSceneModule();

  std::vector<LumoSceneModuleData> sceneConfigDatas;
  Ref<LumoSceneModuleBase> currSceneModule;

  BOOST_DESCRIBE_CLASS(LumoStartModule, (LumoModuleBase), (), (), ())
};

}  // namespace RezeZedi
