#pragma once

#include <memory>

#include "framework/kernel/module_container.h"
#include "framework/kernel/tasks/task_queue.h"
#include "framework/scenes/engine_asset_manager.h"
#include "framework/scenes/engine_scene_manager.h"
#include "framework/views/dialogs/i_general_dialog_service.h"
#include "framework/views/i_back_button_service.h"
#include "framework/views/modals/i_modality_manager.h"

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

  /// Brings up services and modules, step by step, and waits for the injection services.
  Routine Init();
  /// The start-up is over.
  HandlerList<> InitDone;
  /// The start-up sequence calls it as its last act.
  void SetInjectionServicesInitDone() { injectionServicesInitDone = true; }

  // There is always one of each; until a real one is found it does nothing, or only what the engine offers.
  AssetManagement::IAssetManager& AssetManager() const { return *assetManager; }
  Quarvel::SceneManager::ISceneManager& SceneManager() const { return *sceneManager; }
  IGeneralDialogService& GeneralDialog() const { return *generalDialog; }
  IModalityManager& ModalityManager() const { return *modalityManager; }
  IBackButtonService& BackButtonService() const { return *backButtonService; }
  /// For the one that the start-up sequence adds.
  void SetBackButtonService(std::shared_ptr<IBackButtonService> service) { backButtonService = std::move(service); }

  Quarvel::ServiceResolver& ServiceResolver() { return serviceResolver; }
  Quarvel::ModuleContainer& ModuleContainer() { return moduleContainer; }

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
  void QueueSteps();
  template <class T>
  void QueueService(std::shared_ptr<T>& service);
  void QueueStages(int from, int to);

  std::shared_ptr<AssetManagement::IAssetManager> assetManager =
      std::make_shared<AssetManagement::EngineAssetManager>();
  std::shared_ptr<Quarvel::SceneManager::ISceneManager> sceneManager =
      std::make_shared<Quarvel::SceneManager::EngineSceneManager>();
  std::shared_ptr<IGeneralDialogService> generalDialog = std::make_shared<NullGeneralDialogService>();
  std::shared_ptr<IModalityManager> modalityManager = std::make_shared<NullModalityManager>();
  std::shared_ptr<IBackButtonService> backButtonService = std::make_shared<NullBackButtonService>();

  Quarvel::ServiceResolver serviceResolver{*this};
  Quarvel::ModuleContainer moduleContainer{*this, serviceResolver};
  Ref<TaskQueue> steps;

  /// Seconds after which the start-up complains.
  float initTimeout = 20;
  int targetFrameRate = 30;
  bool isInitializing = false, isEarly = true;
  bool injectionServicesInitDone = false;
  double pauseStart = 0;

  BOOST_DESCRIBE_CLASS(GameApplication, (TaskFactory), (), (initTimeout, targetFrameRate), ())
};

}  // namespace Quarvel
