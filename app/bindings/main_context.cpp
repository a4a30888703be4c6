#include "app/bindings/main_context.h"

#include "app/bindings/init_command.h"
#include "app/bindings/load_bindings_command.h"
#include "app/bindings/start_commands.h"
#include "engine/base/log.h"
#include "framework/config/configuration.h"
#include "framework/data/models/achievements_config_model.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/data/models/level_state_model.h"
#include "framework/data/models/progress_state_model.h"
#include "framework/data/models/text_config_model.h"
#include "framework/data/models/wexo_config_model.h"
#include "framework/debug/test_suite.h"
#include "framework/economy/collect_game_elements_command.h"
#include "framework/economy/currency_state_model.h"
#include "framework/economy/inventory_state_model.h"
#include "framework/economy/items/category_config_model.h"
#include "framework/economy/items/collectible_config_model.h"
#include "framework/economy/restriction_verifier.h"
#include "framework/economy/rewards/mystery_box_commands.h"
#include "framework/economy/rewards/reward_config_model.h"
#include "framework/economy/rewards/reward_item_config_model.h"
#include "framework/economy/rewards/rewarded_ads_commands.h"
#include "framework/economy/store/example_shop_button.h"
#include "framework/economy/store/store_manager.h"
#include "framework/economy/timers/energy_state_model.h"
#include "framework/economy/timers/energy_system_service.h"
#include "framework/economy/timers/ticker_service.h"
#include "framework/kernel/game_application.h"
#include "framework/kernel/game_db_initializer.h"
#include "framework/kernel/tasks/routine_runner.h"
#include "framework/log/debugger.h"
#include "framework/net/leaderboard_config_model.h"
#include "framework/net/match_state_model.h"
#include "framework/net/model_sync_service.h"
#include "framework/net/network_check.h"
#include "framework/net/player_info_service.h"
#include "framework/net/remote_image_service.h"
#include "framework/net/server_time.h"
#include "framework/net/social/relationship_state_model.h"
#include "framework/net/social/request_state_model.h"
#include "framework/net/social/social_commands.h"
#include "framework/net/social/social_service_events.h"
#include "framework/net/social/social_state_model.h"
#include "framework/net/social/social_sync.h"
#include "framework/net/sync_flow_signals.h"
#include "framework/net/teams/team_sync_service.h"
#include "framework/net/timed_events/event_system_service.h"
#include "framework/publishing/adverts/advert_commands.h"
#include "framework/publishing/adverts/popup_handle.h"
#include "framework/publishing/analytics/analytics_service.h"
#include "framework/publishing/analytics/currency_commands.h"
#include "framework/publishing/analytics/wexo_analytics_provider.h"
#include "framework/publishing/core/core_initializer.h"
#include "framework/publishing/core/notification_service.h"
#include "framework/publishing/core/orvo_event_system.h"
#include "framework/publishing/device/audience.h"
#include "framework/publishing/device/permissions.h"
#include "framework/publishing/device/regional_service.h"
#include "framework/publishing/rate_us_state_model.h"
#include "framework/scenes/scene_commands.h"
#include "framework/scenes/scene_manager_events.h"
#include "framework/sound/sound_manager.h"
#include "framework/views/dialogs/open_setting_command.h"
#include "framework/views/modals/modal_signals.h"
#include "framework/views/object_pool.h"

namespace Quarvel {

MainContext::MainContext(GameApplication& application) : application(application) {
  SetRoot(application.GetObject());
  BindLifeCycle();
  BindSceneManager();
  BindFramework();
  BindMatch();
  BindServices();
  BindPublishingInterface();
  BindSettings();
  BindStore();
  BindModels();
  BindRestrictions();
  BindSounds();
  BindAnalytics();
  BindEnergySystem();
  BindTickerService();
  BindEventSystem();
  BindTeams();
  BindTheRest();
}

void MainContext::BindLifeCycle() {
  On<StartSignal>().Run<LoadBindingsCommand, SetupOrvoCommand, InitCommand, StartCommand>().Once().InSequence();
  BindShared<InitDoneSignal>();
  On<InitDoneSignal>().Run<InitDoneCommand>();
  BindShared<OnApplicationPauseSignal>();
  On<OnApplicationPauseSignal>().Run<OnApplicationPauseCommand>();
  BindShared<OnDestroySignal>();
  BindShared<StartSceneSignal>();
  On<StartSceneSignal>().Run<StartSceneCommand>();
}

void MainContext::BindSceneManager() {
  BindShared<SceneManagerEvents>();
  BindShared<SceneLoadedSignal>();
  BindShared<FirstSceneLoadedSignal>();
  On<FirstSceneLoadedSignal>().Run<FirstSceneLoadedCommand, ShowSessionStartCommand>().Once();
  BindShared<GamePausedSignal>();
  BindShared<GameResumedSignal>();
  BindShared<GameQuitSignal>();
  BindShared<FocusLostSignal>();
  BindShared<FocusGainedSignal>();
}

void MainContext::BindFramework() {
  Bind<TaskFactory>().ToValue(application).CrossContext();
  Bind<IModalityManager>().ToValue(application.ModalityManager()).CrossContext();
  Bind<SceneManager::ISceneManager>().ToValue(application.SceneManager()).CrossContext();
  Bind<AssetManagement::IAssetManager>().ToValue(application.AssetManager()).CrossContext();
  Bind<IGeneralDialogService>().ToValue(application.GeneralDialog()).CrossContext();
  Bind<Engine::Context>().ToValue(this).CrossContext();
  Bind<ConnectionHandler>().CrossContext();
}

void MainContext::BindMatch() {
  BindShared<MatchEndSignal>();
  BindShared<MatchRestoreSignal>();
  BindShared<MatchStartSignal>();
  BindShared<MatchStateModel>();
}

void MainContext::BindSocialService() {
  BindShared<SocialServiceAuthenticateSignal>();
  On<SocialServiceAuthenticateSignal>().Run<SocialServiceAuthenticateCommand>();
  BindShared<SocialServiceEvents>();
  BindShared<SocialSyncStartedSignal>();
  BindShared<SocialSyncCompletedSignal>();
  BindShared<RequestShowAchievementsSignal>();
  On<RequestShowAchievementsSignal>().Run<ShowAchievementsCommand>();
  BindShared<RequestShowLeaderboardSignal>();
  On<RequestShowLeaderboardSignal>().Run<ShowLeaderboardButtonCommand>();
  BindShared<ReportSocialProgressSignal>();
  BindShared<RelationshipsScoresUpdateSignal>();
  BindShared<RelationshipsUpdateSignal>();
  On<RelationshipsUpdateSignal>().Run<HandleRelationshipsUpdateCommand>();
  BindShared<RequestReceivedSignal>();
  On<RequestReceivedSignal>().Run<OnRequestReceivedCommand>();
  BindShared<RequestsManager>();
}

void MainContext::BindRewardService() {
  BindShared<RewardConfigModel>();
  BindShared<RewardItemConfigModel>();
  BindShared<RewardStateModel>();
  BindShared<RewardService>();
}

void MainContext::BindMysteryBox() {
  BindShared<OpenMysteryBoxSignal>();
  On<OpenMysteryBoxSignal>().Run<CollectMysteryBoxCommand>();
  BindShared<MysteryBoxOpenedSignal>();
  BindShared<DoubleUpMysteryBoxSignal>();
  On<DoubleUpMysteryBoxSignal>().Run<DoubleUpMysteryBoxCommand>();
}

void MainContext::BindSocialNetworkService() {
  BindShared<SocialNetworkInitSignal>();
  BindShared<SocialNetworkLoginCompletedSignal>();
  BindShared<SocialNetworkPhotoSignal>();
  BindShared<SocialNetworkAppRequestSignal>();
  BindShared<SocialNetworkUserNameReadySignal>();
  BindShared<SocialNetworkServerVerificationCompleteSignal>();
  BindShared<SocialImageReadySignal>();
  BindShared<SocialProgressUpdatedSignal>();
  On<SocialNetworkInitSignal>().Run<OnSocialNetworkInitCommand>();
  On<SocialNetworkLoginCompletedSignal>().Run<SocialNetworkAuthenticateCommand>();
  On<SocialNetworkAppRequestSignal>().Run<SocialNetworkAppRequestResultCommand>();
  On<SocialNetworkServerVerificationCompleteSignal>().Run<HandleSocialServerVerificationCompleteCommand>();
  On<SocialNetworkUserEmailReadySignal>().Run<SocialNetworkUserEmailReadyCommand>();
}

void MainContext::BindServices() {
  BindSocialService();
  BindRewardService();
  BindMysteryBox();
  BindSocialNetworkService();

  BindShared<RoutineRunner>();
  BindShared<RateUsStateModel>();
  BindShared<NotificationClickedSignal>();
  BindShared<NotificationsReceivedSignal>();
  BindShared<RemoteImageService>();
  BindShared<RegionalService>();
  BindShared<PlayerInfoService>();
  BindShared<ConfigurationService>();
  Bind<IAndroidPermissionWrapper>().To<OrvoAndroidPermissionsWrapper>().ToSingleton().CrossContext();
}

void MainContext::BindPublishingInterface() {
  BindShared<OrvoSessionStartSignal>();
  On<OrvoSessionStartSignal>().Run<ShowSessionStartCommand>();
  BindShared<OrvoRestartAppSignal>();
  BindShared<RequestAppShelfSignal>();
  On<RequestAppShelfSignal>().Run<ShowAppShelfCommand>();
  BindShared<RewardedAdReadySignal>();
  BindShared<RewardedAdWillShowSignal>();
  BindShared<RewardedAdClosedSignal>();
  BindShared<RequestRewardedAdsSignal>();
  On<RequestRewardedAdsSignal>().Run<ShowRewardedAdsCommand>();
  BindShared<RewardedAdResultSignal>();
  On<RewardedAdResultSignal>().Run<RewardedAdResultHandlerCommand>();
  BindShared<BannerAdsShownSignal>();
  BindShared<BannerAdsHiddenSignal>();
  BindShared<BannerAdsClosedSignal>();
  BindShared<BannerAdsWillDisplaySignal>();
  BindShared<RequestBannersSignal>();
  On<RequestBannersSignal>().Run<ShowBannersCommand>();
  BindShared<PauseGameMusicSignal>();
  BindShared<RequestInterstitialSignal>();
  On<RequestInterstitialSignal>().Run<ShowInterstitialCommand>();
  BindShared<InterstitialShownSignal>();
  BindShared<InterstitialDoneSignal>();
  BindShared<LocationLoadedSignal>();
  BindShared<LocationShownSignal>();
  BindShared<LocationClosedSignal>();
  Bind<IAudience>().To<OrvoAudienceProvider>();
  BindShared<Plugins::Orvo::OrvoEventSystem>();
}

void MainContext::BindSettings() {
  BindShared<RequestOpenSettingsSignal>();
  On<RequestOpenSettingsSignal>().Run<OpenSettingCommand>();
}

void MainContext::BindStore() {
  BindShared<RewardItemBoughtSignal>();
  Bind<IStoreManager, StoreManager>().To<StoreManager>().ToSingleton().CrossContext();
  On<ExampleRequestOpenShopSignal>().Run<ExampleShopButtonCommand>();
}

void MainContext::BindModels() {
  BindModelEvents();
  BindModelSync();
  BindConfigsModels();
  BindStateModels();
}

void MainContext::BindModelEvents() {
  BindShared<ModelSyncStartSignal>();
  BindShared<ConnectionDisconnectedSignal>();
  BindShared<ModelSyncCompletedSignal>();
  BindShared<UpdateItemsSignal>();
  BindShared<SyncStatesSignal>();
  BindShared<SyncConfigsSignal>();
  BindShared<SyncSharedStateSignal>();
  BindShared<ConnectionAllowUserToSwitchUserSignal>();
  Bind<ConnectionAllowUserToStartNewGameSignal>().ToSingleton();
  BindShared<UpdateCurrencySignal>();
  BindShared<InsufficientCurrencySignal>();
  BindShared<CurrencyIncreasingSignal>();
  BindShared<CurrencyDecreasingSignal>();
  BindShared<RankUpSignal>();
  BindShared<TopScoreSignal>();
  BindShared<RestrictionsNotMetSignal>();
  BindShared<FirstWinInLevelSignal>();
  BindShared<MatchScoreUpdatedSignal>();
}

void MainContext::BindModelSync() {
  const auto* database = application.ModuleContainer().Get<GameDbInitializer>();
  Debugger::Assert(database != nullptr, "there is no game database");
  Bind<IGameDB>().ToValue(database->GameDB()).CrossContext();
  BindShared<ServerTime>();
  Bind<ISyncService, ModelSyncService>().To<ModelSyncService>().ToSingleton().CrossContext();
  Bind<ISocialSync, SocialSync>().To<SocialSync>().ToSingleton().CrossContext();
  BindShared<ServerResponseSignal>();
}

void MainContext::BindConfigsModels() {
  BindShared<GeneralParameterConfigModel>();
  BindShared<WexoConfigModel>();
  BindShared<ItemConfigModel>();
  BindShared<AchievementsConfigModel>();
  BindShared<LeaderboardConfigModel>();
  BindShared<CategoryConfigModel>();
  BindShared<ItemGroupConfigModel>();
  BindShared<TextConfigModel>();
  BindShared<RankConfigModel>();
  BindShared<CollectibleConfigModel>();
  BindShared<EventConfigModel>();
}

void MainContext::BindStateModels() {
  BindShared<GameStateModel>();
  BindShared<CurrencyStateModel>();
  BindShared<SettingsStateModel>();
  BindShared<InventoryStateModel>();
  BindShared<SocialStateModel>();
  BindShared<ProgressStateModel>();
  BindShared<LevelStateModel>();
  BindShared<RelationshipStateModel>();
  BindShared<RelationshipScoreStateModel>();
  BindShared<RequestStateModel>();
  BindShared<EventStateModel>();
}

void MainContext::BindRestrictions() { BindShared<RestrictionVerifier>(); }

void MainContext::BindSounds() { BindShared<SoundManager>(); }

void MainContext::BindAnalytics() {
  using namespace Analytics;
  BindShared<AnalyticsService>();
  Bind<IWexoAnalyticsProvider>().To<WexoAnalyticsProvider>().ToSingleton().CrossContext();
  On<CurrencyIncreasingSignal>().Run<CurrencyIncreasingCommand>();
  On<CurrencyDecreasingSignal>().Run<CurrencyDecreasingCommand>();
}

void MainContext::BindEnergySystem() {
  BindShared<EnergyChargeCompleteSignal>();
  BindShared<EnergyConsumedCompleteSignal>();
  BindShared<EnergySystemService>();
  BindShared<EnergyStateModel>();
}

void MainContext::BindTickerService() {
  BindShared<TimerLoopCompleteSignal>();
  BindShared<TickerService>();
  BindShared<SoundManagerReadySignal>();
}

void MainContext::BindEventSystem() {
  BindShared<EventEndedSignal>();
  BindShared<EventConcludedSignal>();
  BindShared<EventSystemService>();
}

void MainContext::BindTeams() {
  BindShared<TeamScoreUpdatedSignal>();
  BindShared<TeamStateUpdatedSignal>();
  Bind<ITeamSyncService>().To<TeamSyncService>().ToSingleton().CrossContext();
  Bind<TeamSyncConnectionHandler>().CrossContext();
  BindShared<TeamStateModel>();
  BindShared<RankChangedSignal>();
}

void MainContext::BindTheRest() {
  static Engine::Log log;
  BindShared<InnerPopUpHideHudElementsSignal>();
  BindShared<ModalOpenedSignal>();
  BindShared<ModalClosedSignal>();
  BindShared<NetworkConnectionChangedSignal>();
  BindShared<NetworkCheck>();
  BindShared<VibrationSignal>();
  Bind<ObjectPool>().ToValue(application.GetObject().Get<ObjectPool>()).CrossContext();
  Bind<IPopupHandle>().To<PopupHandle>();
  Bind<Engine::Log>().ToValue(log).CrossContext();
  Bind<TestSuite>().CrossContext();
  Bind<TestCase>().CrossContext();
  BindShared<CollectGameElementsSignal>();
  On<CollectGameElementsSignal>().Run<CollectGameElementsCommand>();
}

}  // namespace Quarvel
