#pragma once

#include "framework/kernel/services/i_back_button_service.h"
#include "framework/views/game_view.h"
#include "shell/buttons/button_signals.h"
#include "shell/buttons/button_table.h"

namespace Game {
enum class LumoSceneID : int;
}

namespace RezeZedi {

class LumoGlobalData;
struct LumoSceneLoadingFinishSignal;
struct LumoSceneLoadingStartSignal;
class LumoSceneModuleBase;

/// The manager of one scene: sets it up, plays it, reacts to its buttons and to the phone's back button, and tidies up.
class LumoGenericSceneBase : public Quarvel::GameView, public Quarvel::IBackButtonListener {
 public:
  /// Where back leads; None ends the game.
  Game::LumoSceneID BackSceneID{};

  /// The scene is left.
  void Clear();

  void OnStart() override;
  void SubscribeToBackButtonEvent() override { backButtonService->AddListener(*this); }
  void UnSubscribeFromBackButtonEvent() override { backButtonService->RemoveListener(*this); }
  bool HandleBackButtonPress() override { return OnBackButtonPress(); }

 protected:
  // In this order when the scene starts, and backwards when it is left.
  virtual void initScene() {}
  virtual void initCharacter() {}
  virtual void initUI() {}
  /// The player sees the scene and may act.
  virtual void PlayStart() {}
  virtual void PlayEnd() {}
  virtual void cleanUI() {}
  virtual void cleanCharacter() {}
  virtual void cleanScene() {}

  /// A change to another scene begins.
  virtual void OnLoadingStart(Game::LumoSceneID /*next*/) {}
  virtual void OnLoadingFinished();
  virtual bool OnBackButtonPress();
  virtual void OnBackButtonClick();
  /// Any button, but for those of pop-ups; the usual answer is what `buttons` says.
  virtual void OnButtonClick(LumoUINormalButton& button) { buttons.Run(button); }

  void OnRegister() override;
  void AddListeners() override;

  Game::LumoSceneID SceneID() const { return sceneID; }

  /// Filled in `initUI`.
  ButtonTable buttons;

  Inject<LumoGlobalData> GlobalData;
  Inject<LumoUIButtonClickSignal> uiButtonClickSignal;
  Inject<Quarvel::IBackButtonService> backButtonService;

 private:
  void Run(std::initializer_list<void (LumoGenericSceneBase::*)()> phases);
  void OnUIButtonClick(LumoUINormalButton& button);
  Routine FinishLoading();

  Game::LumoSceneID sceneID{};
  Inject<LumoSceneLoadingFinishSignal> loadFinishedSignal;
  Inject<LumoSceneLoadingStartSignal> loadStartSignal;
  Inject<LumoSceneModuleBase> sceneModule;

  BOOST_DESCRIBE_CLASS(LumoGenericSceneBase, (Quarvel::GameView, Quarvel::IBackButtonListener), (BackSceneID), (), ())
};

}  // namespace RezeZedi
