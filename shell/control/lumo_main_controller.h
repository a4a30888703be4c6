#pragma once

#include <memory>
#include <string>

#include "engine/draw/camera.h"
#include "framework/kernel/services/i_modality_manager.h"
#include "shell/ids/audio_id.h"
#include "shell/modules/lumo_module_container.h"

namespace Game {
enum class LumoSceneID : int;
}

namespace Quarvel {
class BasicModalHandle;
}

namespace RezeZedi {

class LumoAdsControl;
class LumoFingerGestureController;
class LumoGlobalRecordModel;
class LumoPluginManager;
class LumoSceneSwitchControl;
class LumoStartModule;

/// The root of the studio's framework: holds all modules, and is asked for scenes, pop-ups, pauses and touches.
/// Comes from the template "LumoMainController" and lives as long as the game.
class LumoMainController : public LumoModuleContainer {
 public:
  /// None before the controller has started.
  static Ref<LumoMainController> Instance();

  /// Passed over while another change of scene runs.
  static void EnterScene(Game::LumoSceneID id);

  /// Opens at once; one that is open already comes back afterwards.
  static std::shared_ptr<Quarvel::BasicModalHandle> ShowPopup(
      const std::string& name, Quarvel::IModalMaskType maskType = Quarvel::IModalMaskType::NonMasked,
      Game::LumoAudioID audioID = Game::LumoAudioID::None);
  /// The same, for what is in the pop-up; none when it has no such component.
  template <class T>
  static T* ShowPopup(const std::string& name, Quarvel::IModalMaskType maskType = Quarvel::IModalMaskType::NonMasked,
                      Game::LumoAudioID audioID = Game::LumoAudioID::None) {
    auto* popup = OpenPopup(name, maskType, audioID);
    return popup ? popup->GetInChildren<T>(true) : nullptr;
  }
  static bool IsPopupShowing();

  /// Nobody keeps touches away.
  static bool TouchEnable();
  /// Each owner blocks and allows for itself: touches come back once all have allowed them or are gone.
  static void SetTouchEnable(const Engine::Thing& owner, bool enable);

  // Of the current scene; none when it has none.
  static Engine::Camera* UICamera();
  static Engine::Object* Canvas_UI();

  void PauseGame();
  void ResumeGame();

  // They sit on the controller's own template.
  static LumoAdsControl* AdsControl();
  static LumoPluginManager* PluginManager();
  static LumoFingerGestureController* FingerControl();
  LumoStartModule* StartModule() const;

  // For the change of scene.
  /// Whatever had paused the game belongs to the scene that is left.
  void EndPause();
  void EndSceneSwitch();

  void OnStart() override;

 private:
  static Engine::Object* OpenPopup(const std::string& name, Quarvel::IModalMaskType maskType,
                                   Game::LumoAudioID audioID);
  Routine CountPlayTime();

  std::string startModuleClass;

  Ref<LumoStartModule> startModule;
  Ref<LumoSceneSwitchControl> sceneSwitchControl;
  /// Keeps its pictures ready, so that a tap is answered at once.
  std::shared_ptr<Engine::Object> usualTransition;
  Ref<Engine::Camera> m_UICamera;
  Ref<Engine::Object> m_CanvasUI;
  bool isGamePaused = false;
  float curTimeScale = 1;

  Inject<LumoGlobalRecordModel> globalRecordModel;
  Inject<Quarvel::IModalityManager> popManager;

  BOOST_DESCRIBE_CLASS(LumoMainController, (LumoModuleContainer), (), (), (startModuleClass))
};

}  // namespace RezeZedi
