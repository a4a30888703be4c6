#pragma once

#include "engine/inject/inject.h"
#include "framework/events/game_command.h"

namespace Quarvel {

class GameStateModel;
class IAppInfo;

namespace Analytics {
class AnalyticsService;
}

/// Lets the kernel go on to the first scene.
class InitDoneCommand : public GameCommand {
 public:
  void Execute() override;
};

/// Brings the shell to life, which starts the game's own modules.
class StartCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  Inject<GameStateModel> gameStateModel;
};

/// Ends the game, which then starts from its first scene.
class RestartAppCommand : public GameCommand {
 public:
  void Execute() override;
};

/// Reports how long the player had to wait.
class FirstSceneLoadedCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  void ReportLoadingTime();

  Inject<std::string> sceneName;
  Inject<Analytics::AnalyticsService> analyticsService;
  Inject<IAppInfo> appInfo;
};

}  // namespace Quarvel
