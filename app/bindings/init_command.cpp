#include "app/bindings/init_command.h"

#include "engine/content/resources.h"
#include "engine/device/device.h"
#include "engine/files/preferences.h"
#include "engine/world/world.h"
#include "framework/config/configuration.h"
#include "framework/data/models/wexo_settings_data.h"
#include "framework/kernel/game_application.h"
#include "framework/kernel/i_injection_root.h"
#include "framework/net/model_sync_service.h"
#include "framework/net/social/i_social_network_service.h"
#include "framework/publishing/core/notification_service.h"
#include "framework/views/back_button_service.h"

namespace Quarvel {

void InitCommand::Execute() {
  Log("Execute");
  UpdateLaunchCount();
  InstantiateDebug();
  InitBackButtonService();
  notificationService->Initialize();

  Retain();
  const auto connected = modelSyncService->TryConnectToServer();
  connected.Then(this, [this] { socialNetworkService->Init(); });
  connected.Then(this, [this] { EndInitSequence(); });
}

void InitCommand::UpdateLaunchCount() {
  constexpr const char* key = "TimesLaunched";
  Engine::Preferences::Set(key, Engine::Preferences::Get(key, 0) + 1);
  Engine::Preferences::Save();
}

void InitCommand::InstantiateDebug() {
  const bool isDevelopment = configurationService->GetServerUrl() == configurationService->GetConfigParam("serverDev");
  const bool isWanted = Engine::Device::Facts().isDebugBuild && WexoSettingsData::Instance().isDebugEnabled;
  if (!isDevelopment && !isWanted) return;
  const auto canvas = Engine::Resources::Load<Engine::Object>("Debug/DebugCanvas");
  if (!canvas) return;
  auto& world = Engine::World::Get();
  world.scenes.KeepAlive(world.Instantiate(*canvas));
}

void InitCommand::InitBackButtonService() {
  const auto application = GameApplication::InstanceIfAny();
  auto& service = application->ModuleContainer().Get<IInjectionRoot>()->GameRoot()->Add<BackButtonService>();
  context->Bind<IBackButtonService, BackButtonService>().ToValue(service).CrossContext();
  application->SetBackButtonService(context->Get<IBackButtonService>().Share());
}

void InitCommand::EndInitSequence() {
  Log("InitCommand: Wexo Initialisation is done");
  initDoneSignal->Dispatch();
  Release();
}

}  // namespace Quarvel
