#pragma once

#include <string>

#include "engine/world/component.h"
#include "framework/kernel/game_application.h"

namespace Quarvel {

/// Boots the kernel from the first scene, and goes on to the opening scene when it stands.
class GameInitializer : public Engine::Component {
 public:
  void OnCreate() override;

 private:
  void PreInit();
  void OnPreInitDone(bool succeeded);
  void StartKernel();
  void OpenScene();

  std::string openingScene = "MainMenu";

  Ref<GameApplication> application;
  int pending = 0;
  bool hasFailed = false;

  BOOST_DESCRIBE_CLASS(GameInitializer, (Engine::Component), (), (openingScene), ())
};

}  // namespace Quarvel
