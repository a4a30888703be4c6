#pragma once

#include <string>

namespace Quarvel {

/// Has the game started, and where is it?
class GameStateModel {
 public:
  bool GameStarted() const { return gameStarted; }
  void StartGame() { gameStarted = true; }
  /// Of the last scene whose start was announced.
  const std::string& CurrentSceneName() const { return currentSceneName; }
  void StartScene(const std::string& sceneName) { currentSceneName = sceneName; }

 private:
  bool gameStarted = false;
  std::string currentSceneName;
};

}  // namespace Quarvel
