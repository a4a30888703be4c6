#pragma once

#include <memory>
#include <string>

#include "engine/inject/inject.h"
#include "framework/events/application_signals.h"
#include "framework/scenes/scene_signals.h"

namespace Engine {
class Object;
}

namespace Quarvel {

class ICrashTools;

/// Tells by signal, and for the report of a crash, when scenes are loaded and when the game is paused or ends.
class SceneManagerEvents : public Engine::Thing {
 public:
  void Init();

 private:
  void OnLevelLoaded(int index);
  void OnSceneLoaded(const std::string& name);
  void OnPaused() { gamePausedSignal->Dispatch(); }
  void OnQuit() { gameQuitSignal->Dispatch(); }

  /// Copied into every scene; a game may do without it.
  std::shared_ptr<Engine::Object> sceneUnloadTools;

  Inject<SceneLoadedSignal> sceneLoadedSignal;
  Inject<FirstSceneLoadedSignal> firstSceneLoadedSignal;
  Inject<GamePausedSignal> gamePausedSignal;
  Inject<GameQuitSignal> gameQuitSignal;
  Inject<ICrashTools> crashTools;
};

}  // namespace Quarvel
