#pragma once

#include <functional>
#include <memory>

#include "framework/kernel/module_container.h"
#include "framework/kernel/services/engine_asset_manager.h"
#include "framework/kernel/services/engine_scene_manager.h"
#include "framework/kernel/services/i_back_button_service.h"
#include "framework/kernel/services/i_general_dialog_service.h"
#include "framework/kernel/services/i_local_notification_services.h"
#include "framework/kernel/services/i_modality_manager.h"
#include "framework/kernel/services/popup_result.h"

namespace Quarvel {

/// The kernel: one object for the whole run, with its services and modules on it and below it. Its template is
/// "Quarvel_Application" in the framework's folders.
class GameApplication : public TaskFactory {
 public:
  /// None before the start-up has begun. A warning stands in the log for those who ask before it is over.
  static Ref<GameApplication> Instance();
  /// The same without a warning, for those who can do without it.
  static Ref<GameApplication> InstanceIfAny();
  /// The one in the open scenes, else a new one that outlives them.
  static GameApplication& CreateOrGet();
  /// For a scene that is opened by itself: services and modules stand when it returns, only the injection services
  /// follow. None where content forbids it.
  static Ref<GameApplication> CreateInstanceSync();

  /// Brings up services and modules, starts them, and waits for the injection services.
  Routine Init();
  /// The start-up is over.
  HandlerList<> InitDone;
  /// The start-up sequence calls it when its services stand.
  void SetInjectionServicesInitDone() { injectionServicesInitDone = true; }
  /// Ends a game that can't start; the program's exit code says so.
  void GiveUp();
  /// The same for want of its own files: nothing opens any more, and the player is told why, unless she knows.
  void GiveUpDamaged();
  /// Some of the game's files are missing or can't be read, and the player can do something about it.
  static void TellOfDamage(std::function<void()> then);

  // There is always one of each; until a real one is found it does nothing, or only what the engine offers.
  AssetManagement::IAssetManager& AssetManager() const { return *assetManager; }
  Quarvel::SceneManager::ISceneManager& SceneManager() const { return *sceneManager; }
  IGeneralDialogService& GeneralDialog() const { return *generalDialog; }
  IModalityManager& ModalityManager() const { return *modalityManager; }
  IBackButtonService& BackButtonService() const { return *backButtonService; }
  ILocalNotificationServices& NotificationServices() const { return *notificationServices; }
  /// For the one that the start-up sequence adds.
  void SetBackButtonService(std::shared_ptr<IBackButtonService> service) { backButtonService = std::move(service); }

  Quarvel::ServiceResolver& ServiceResolver() { return serviceResolver; }
  Quarvel::ModuleContainer& ModuleContainer() { return moduleContainer; }

  // For whoever opens a pop-up of the publisher's and wants nothing of it: they only log.
  static void PopupHandleReceiver(const IModalHandle& handle);
  static void PopupResultHandler(const IModalHandle& handle, const Publishing::PopupResult& result);

  // Application events.
  HandlerList<> GainedFocus, LostFocus, Paused, Quit;
  /// With the seconds that it was paused.
  HandlerList<float> Resumed;
  /// With the level's index.
  HandlerList<int> LevelLoaded;

  void OnCreate() override;
  void OnDestroy() override;
  void OnFocus(bool focused) override;
  void OnPause(bool paused) override;
  void OnQuit() override;
  void OnLevelLoaded(int sceneIndex) override;

 private:
  Routine BringUp(bool atOnce);
  template <class T>
  Routine Find(std::shared_ptr<T>& service, bool atOnce);
  void LoadLoggerConfig();

  std::shared_ptr<AssetManagement::IAssetManager> assetManager =
      std::make_shared<AssetManagement::EngineAssetManager>();
  std::shared_ptr<Quarvel::SceneManager::ISceneManager> sceneManager =
      std::make_shared<Quarvel::SceneManager::EngineSceneManager>();
  std::shared_ptr<IGeneralDialogService> generalDialog = std::make_shared<NullGeneralDialogService>();
  std::shared_ptr<IModalityManager> modalityManager = std::make_shared<NullModalityManager>();
  std::shared_ptr<IBackButtonService> backButtonService = std::make_shared<NullBackButtonService>();
  std::shared_ptr<ILocalNotificationServices> notificationServices = std::make_shared<NullNotifications>();

  Quarvel::ServiceResolver serviceResolver{*this};
  Quarvel::ModuleContainer moduleContainer{*this, serviceResolver};

  /// Seconds after which the start-up complains.
  float initTimeout = 20;
  int targetFrameRate = 30;
  bool allowSynchronousCreation = true;
  /// Opened instead where that is forbidden.
  std::string synchronousCreationFallbackScene;
  bool isInitializing = false, isEarly = true;
  bool injectionServicesInitDone = false;
  double pauseStart = 0;

  BOOST_DESCRIBE_CLASS(GameApplication, (TaskFactory), (),
                       (initTimeout, targetFrameRate, allowSynchronousCreation, synchronousCreationFallbackScene), ())
};

}  // namespace Quarvel
