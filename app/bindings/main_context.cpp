/*
 * Builds the first of the two contexts, from which commands, services and models get what they
 * have injected. The constructor runs through the areas in turn: some are bound by methods of this
 * class, others by free functions that take the context. Nothing starts while it does so, apart
 * from what the helpers call directly. Work begins when InjectionRoot dispatches StartSignal,
 * which runs the start commands in sequence.
 */
#include "app/bindings/main_context.h"

#include "app/bindings/economy_bindings.h"
#include "app/bindings/init_command.h"
#include "app/bindings/load_bindings_command.h"
#include "app/bindings/model_bindings.h"
#include "app/bindings/net_bindings.h"
#include "app/bindings/publishing_bindings.h"
#include "app/bindings/start_commands.h"
#include "engine/base/log.h"
#include "framework/config/configuration.h"
#include "framework/data/database/game_db.h"
#include "framework/debug/test_suite.h"
#include "framework/economy/collect_game_elements_command.h"
#include "framework/events/application_signals.h"
#include "framework/kernel/game_application.h"
#include "framework/kernel/game_db_initializer.h"
#include "framework/kernel/module_container.h"
#include "framework/kernel/services/i_asset_manager.h"
#include "framework/kernel/services/i_general_dialog_service.h"
#include "framework/kernel/services/i_modality_manager.h"
#include "framework/kernel/services/i_scene_manager.h"
#include "framework/kernel/tasks/routine_runner.h"
#include "framework/kernel/tasks/task_factory.h"
#include "framework/log/debugger.h"
#include "framework/net/connection_handler.h"
#include "framework/net/network_check.h"
#include "framework/net/player_info_service.h"
#include "framework/net/regional_service.h"
#include "framework/net/remote_image_service.h"
#include "framework/publishing/adverts/advert_commands.h"
#include "framework/publishing/adverts/i_popup_handle.h"
#include "framework/publishing/adverts/popup_handle.h"
#include "framework/publishing/core/core_initializer.h"
#include "framework/publishing/core/notification_service.h"
#include "framework/publishing/device/permissions.h"
#include "framework/publishing/rate_us_state_model.h"
#include "framework/scenes/asset_manager.h"
#include "framework/scenes/scene_commands.h"
#include "framework/scenes/scene_manager.h"
#include "framework/scenes/scene_manager_events.h"
#include "framework/scenes/scene_signals.h"
#include "framework/sound/sound_manager.h"
#include "framework/views/dialogs/open_setting_command.h"
#include "framework/views/modals/modal_signals.h"
#include "framework/views/modals/modality_manager.h"
#include "framework/views/object_pool.h"

namespace Quarvel {

// The application is kept by reference and must outlive this context. Several methods below bind
// objects that belong to it.
MainContext::MainContext(GameApplication& application) : application(application) {
  // The root is set before the first binding is made.
  SetRoot(application.GetObject());
  BindLifeCycle();
  BindSceneManager();
  BindFramework();
  BindServices();
  BindSettings();
  BindSounds();
  // The four calls pass this context on while it is still under construction, so the functions may
  // add bindings but must not count on rows that follow. BindNet comes before BindModels, for
  // example, and BindModels before BindPublishing, which ties commands to the currency signals
  // bound there.
  BindNet(*this);
  BindEconomy(*this);
  BindModels(*this);
  BindPublishing(*this);
  BindTheRest();
}

void MainContext::BindLifeCycle() {
  // The order matters. LoadBindingsCommand supplies services that InitCommand has injected, such
  // as INotificationService and ISocialNetworkService. InitCommand then retains itself until the
  // connection attempt has ended, and StartCommand follows it. Once() keeps a second StartSignal
  // from repeating the sequence.
  On<StartSignal>().Run<LoadBindingsCommand, SetupOrvoCommand, InitCommand, StartCommand>().Once().InSequence();
  BindShared<InitDoneSignal>();
  // InitCommand dispatches this signal just before it releases itself, whether or not the server
  // was reached.
  On<InitDoneSignal>().Run<InitDoneCommand>();
  BindShared<OnApplicationPauseSignal>();
  On<OnApplicationPauseSignal>().Run<OnApplicationPauseCommand>();
  BindShared<OnDestroySignal>();
  BindShared<StartSceneSignal>();
  On<StartSceneSignal>().Run<StartSceneCommand>();
}

void MainContext::BindSceneManager() {
  // InitCommand has SceneManagerEvents injected, which brings it to life during start-up.
  BindShared<SceneManagerEvents>();
  BindShared<SceneLoadedSignal>();
  BindShared<FirstSceneLoadedSignal>();
  // Never runs in this game: GameContext binds the signal anew.
  On<FirstSceneLoadedSignal>().Run<FirstSceneLoadedCommand, ShowSessionStartCommand>().Once();
  BindShared<GamePausedSignal>();
  BindShared<GameResumedSignal>();
  BindShared<GameQuitSignal>();
  BindShared<PlayerLeavesSignal>();
  BindShared<FocusLostSignal>();
  BindShared<FocusGainedSignal>();
}

void MainContext::BindFramework() {
  // These rows hand out existing objects in place of new ones. The application itself serves as
  // the TaskFactory, and its managers are bound by interface, so they must exist before this
  // context is built.
  Bind<TaskFactory>().ToValue(application).CrossContext();
  Bind<IModalityManager>().ToValue(application.ModalityManager()).CrossContext();
  Bind<SceneManager::ISceneManager>().ToValue(application.SceneManager()).CrossContext();
  Bind<AssetManagement::IAssetManager>().ToValue(application.AssetManager()).CrossContext();
  Bind<IGeneralDialogService>().ToValue(application.GeneralDialog()).CrossContext();
  // GameDbInitializer has to be in the module container by now, with its database ready to be
  // handed out, as the value is taken here and not when someone first asks for it.
  const auto* database = application.ModuleContainer().Get<GameDbInitializer>();
  Debugger::Assert(database != nullptr, "there is no game database");
  Bind<IGameDB>().ToValue(database->GameDB()).CrossContext();
  // Whoever has Engine::Context injected gets this context. LoadBindingsCommand and InitCommand
  // rely on it to add bindings while the program starts.
  Bind<Engine::Context>().ToValue(this).CrossContext();
  Bind<ConnectionHandler>().CrossContext();
}

void MainContext::BindServices() {
  BindShared<RoutineRunner>();
  BindShared<RateUsStateModel>();
  BindShared<NotificationClickedSignal>();
  BindShared<NotificationsReceivedSignal>();
  BindShared<RemoteImageService>();
  BindShared<RegionalService>();
  BindShared<PlayerInfoService>();
  BindShared<ConfigurationService>();
  // Asked for by interface, so the class behind it can be exchanged in this one row.
  Bind<IAndroidPermissionWrapper>().To<OrvoAndroidPermissionsWrapper>().ToSingleton().CrossContext();
}

void MainContext::BindSettings() {
  BindShared<RequestOpenSettingsSignal>();
  On<RequestOpenSettingsSignal>().Run<OpenSettingCommand>();
}

void MainContext::BindSounds() {
  BindShared<SoundManager>();
  BindShared<SoundManagerReadySignal>();
}

void MainContext::BindTheRest() {
  // Static, so the bound object outlives the context and would be the same one for a context built
  // later.
  static Engine::Log log;
  BindShared<InnerPopUpHideHudElementsSignal>();
  BindShared<ModalOpenedSignal>();
  BindShared<ModalClosedSignal>();
  BindShared<NetworkConnectionChangedSignal>();
  BindShared<NetworkCheck>();
  BindShared<VibrationSignal>();
  // The pool is a component of the application's object and is looked up once, here.
  Bind<ObjectPool>().ToValue(application.GetObject().Get<ObjectPool>()).CrossContext();
  // Unlike its neighbours this row asks for neither a singleton nor a cross-context binding.
  Bind<IPopupHandle>().To<PopupHandle>();
  Bind<Engine::Log>().ToValue(log).CrossContext();
  Bind<TestSuite>().CrossContext();
  Bind<TestCase>().CrossContext();
  BindShared<CollectGameElementsSignal>();
  On<CollectGameElementsSignal>().Run<CollectGameElementsCommand>();
}

}  // namespace Quarvel
