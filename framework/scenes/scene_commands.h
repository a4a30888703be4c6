/*
 * Two commands: one hands the injected scene name to the game state model's `StartScene`, the
 * other just writes a line to the log.
 */
#pragma once

#include "engine/inject/inject.h"
#include "framework/events/game_command.h"
#include "framework/events/game_state_model.h"

namespace Quarvel {

class StartSceneCommand : public GameCommand {
 public:
  void Execute() override { gameStateModel->StartScene(*sceneName); }

 private:
  Inject<std::string> sceneName;
  Inject<GameStateModel> gameStateModel;
};

class OnApplicationPauseCommand : public GameCommand {
 public:
  void Execute() override { Log("OnApplicationPauseCommand -------------------->"); }
};

}  // namespace Quarvel
