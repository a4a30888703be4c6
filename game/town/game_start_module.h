#pragma once

#include "shell/scenes/lumo_start_module.h"

namespace Game {

/// Turns the studio's framework into this game: its scenes, its sounds, its saved data and its modules.
class GameStartModule : public RezeZedi::LumoStartModule {
 public:
  void StartGame() override;
  /// By the name of its file; None when the table has no such scene.
  static LumoSceneID SceneOf(std::string_view file);

 protected:
  void InitSceneModuleDatas() override;
  void InitDatas() override;
  void InitSubModules() override;

  BOOST_DESCRIBE_CLASS(GameStartModule, (RezeZedi::LumoStartModule), (), (), ())
};

}  // namespace Game
