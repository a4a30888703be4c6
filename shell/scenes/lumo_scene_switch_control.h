/*
 * Holds what one change of scene has to remember between its steps. Create makes the object and
 * names the target, OnStart begins the routine, and the private steps run one after another inside
 * it.
 */
#pragma once

#include <string_view>

#include "framework/views/game_view.h"
#include "shell/scenes/lumo_scene_transition_base.h"
#include "shell/scenes/lumo_start_module.h"
#include "shell/scenes/scene_signals.h"
#include "shell/state/lumo_global_data.h"

namespace RezeZedi {

/// One change of scene, from the first touch that it blocks until the new scene plays.
class LumoSceneSwitchControl : public Quarvel::GameView {
 public:
  static constexpr const char* DEFAULT_TRANSITION_ASSET_PATH = "UI Scene Transition";
  static LumoSceneSwitchControl& Create(Game::LumoSceneID id, std::string_view transitionAssetPath = {});

  void OnStart() override;

 protected:
  void AddListeners() override;

 private:
  Routine PlayLoadScene();
  Routine CoverScreen();
  Routine LeaveScene();
  Routine OpenScene();
  Routine OfferAdvert();
  Routine UncoverScreen();
  void Finish();
  std::shared_ptr<Engine::SceneChange> Load(Game::LumoSceneID id);
  void OnSceneInitFinish(bool finished) { sceneInitFinished = finished; }

  // Turns into the scene left behind when the target can't be opened.
  Game::LumoSceneID enterSceneID{};
  Ref<LumoSceneTransitionBase> transition;
  // False only while a scene that has to report its readiness is awaited, or when the signal says
  // so.
  bool sceneInitFinished = true;
  // Done is true from the start, so that without an advert there is nothing to wait for.
  bool interstitialShown = false, interstitialDone = true;

  Inject<LumoGlobalData> GlobalData;
  Inject<LumoSceneInitFinishSignal> SceneInitFinishSignal;
  Inject<LumoSceneLoadingFinishSignal> SceneLoadingFinishSignal;
  Inject<LumoSceneLoadingStartSignal> SceneLoadingStartSignal;
  Inject<LumoStartModule> StartModule;

  BOOST_DESCRIBE_CLASS(LumoSceneSwitchControl, (Quarvel::GameView), (), (), ())
};

}  // namespace RezeZedi
