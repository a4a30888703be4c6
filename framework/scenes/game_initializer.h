#pragma once

#include <string>

#include "engine/world/component.h"
#include "framework/kernel/game_application.h"

namespace Quarvel {

/// Boots the kernel from the first scene, and goes on to the opening scene when it stands.
///
/// The way there: the `IApplicationPreInit`s beside it finish, then `GameApplication::Init` finds the services and starts
/// the modules. The last of them is the `IInjectionRoot`: it binds what is injected and runs the start commands, and
/// these say when all is ready.
class GameInitializer : public Engine::Component {
 public:
  void OnCreate() override;

 private:
  void BeginPreInit();
  void OnPreInitDone(bool succeeded);
  Routine StartKernel();
  void OpenScene();

  std::string openingScene = "MainMenu";

  Ref<GameApplication> application;
  /// Of those that have to finish first.
  int pending = 0;
  bool hasFailed = false;

  BOOST_DESCRIBE_CLASS(GameInitializer, (Engine::Component), (), (openingScene), ())
};

}  // namespace Quarvel
