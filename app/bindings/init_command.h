#pragma once

#include "engine/inject/context.h"
#include "framework/events/application_signals.h"
#include "framework/events/game_command.h"

namespace Quarvel {

class ConfigurationService;
class INotificationService;
class ISocialNetworkService;
class ModelSyncService;
class SceneManagerEvents;
class SocialServiceEvents;
class SocialSync;

/// Brings up what the game needs in every scene, then tells that all services stand.
class InitCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  void UpdateLaunchCount();
  void InstantiateDebug();
  void InitBackButtonService();
  void InitServicesAsync();
  void EndInitSequence();

  Inject<Engine::Context> context;
  Inject<InitDoneSignal> initDoneSignal;
  Inject<ModelSyncService> modelSyncService;
  Inject<ISocialNetworkService> socialNetworkService;
  Inject<INotificationService> notificationService;
  Inject<ConfigurationService> configurationService;
  // They listen from here on.
  Inject<SocialSync> socialSync;
  Inject<SocialServiceEvents> socialServiceEvents;
  Inject<SceneManagerEvents> sceneManagerEvents;
};

}  // namespace Quarvel
