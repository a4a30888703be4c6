#pragma once

#include "framework/scenes/scene_controller.h"
#include "framework/scenes/scene_signals.h"
#include "framework/views/game_view.h"

namespace Quarvel {

/// Tells the game by signal when the scene has started. Sits beside the scene's `SceneController`.
class SceneInjectionBridge : public MainView {
 public:
  void OnStart() override;

 private:
  void OnSceneStarted();

  Ref<SceneManager::SceneController> controller;
  Inject<StartSceneSignal> startSceneSignal;

  BOOST_DESCRIBE_CLASS(SceneInjectionBridge, (MainView), (), (), ())
};

}  // namespace Quarvel
