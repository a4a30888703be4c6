/*
 * Runs as one step of the start sequence in MainContext, after LoadBindingsCommand has supplied
 * the services injected here. Four local steps run first, each under its own guard, then the
 * connection to the server is tried. Whether that succeeds or fails, EndInitSequence dispatches
 * InitDoneSignal and releases the command.
 */
#include "app/bindings/init_command.h"

#include "engine/content/resources.h"
#include "engine/device/device.h"
#include "engine/world/world.h"
#include "framework/config/configuration.h"
#include "framework/data/models/wexo_settings_data.h"
#include "framework/kernel/game_application.h"
#include "framework/kernel/i_injection_root.h"
#include "framework/net/model_sync_service.h"
#include "framework/net/network_check.h"
#include "framework/net/social/i_social_network_service.h"
#include "framework/publishing/back_button_service.h"
#include "framework/publishing/core/notification_service.h"
#include "framework/util/qv_preferences.h"

namespace Quarvel {

void InitCommand::Execute() {
  Log("Execute");
  // What fails is logged, and the game starts without it.
  for (const auto step : {&InitCommand::UpdateLaunchCount, &InitCommand::InstantiateDebug,
                          &InitCommand::InitBackButtonService, &InitCommand::InitServicesAsync})
    Engine::World::Guard(nullptr, Tag(), [&] { (this->*step)(); });

  // The connection is answered later, so the command has to stay alive after Execute returns. Both
  // outcomes below must end in EndInitSequence, as its Release() is the counterpart of this call.
  // A path without it would leave the start sequence waiting.
  Retain();
  const auto connected = modelSyncService->TryConnectToServer();
  connected.Then(this, [this] { socialNetworkService->Init(); });
  connected.Then(this, [this] { EndInitSequence(); });
  // Without a connection the social network is not initialised here, but start-up goes on.
  connected.Catch(this, [this](const std::string& error) {
    Log("there is no connection: " + error);
    EndInitSequence();
  });
}

void InitCommand::UpdateLaunchCount() {
  // A missing key counts as 0, so the first launch stores 1 and the second 2.
  constexpr const char* key = "TimesLaunched";
  QVPreferences::SetValue(key, QVPreferences::GetValue(key, 0) + 1);
  QVPreferences::Save();
}

void InitCommand::InstantiateDebug() {
  const std::string server = configurationService->GetServerUrl();
  // The "N/A" test keeps an unset server address from matching a "serverDev" parameter that reads
  // "N/A" as well.
  const bool isDevelopment = server != "N/A" && server == configurationService->GetConfigParam("serverDev");
  const bool isWanted = Engine::Device::Facts().isDebugBuild && WexoSettingsData::Instance().isDebugEnabled;
  if (!isDevelopment && !isWanted) return;
  constexpr const char* canvas = "Debug/DebugCanvas";
  if (!Engine::Resources::Has<Engine::Object>(canvas)) return;
  auto& world = Engine::World::Get();
  world.scenes.KeepAlive(world.Instantiate(*Engine::Resources::Load<Engine::Object>(canvas)));
}

void InitCommand::InitBackButtonService() {
  const auto application = GameApplication::InstanceIfAny();
  // The service lives on the game root, which InjectionRoot creates before it sends StartSignal.
  auto& service = application->ModuleContainer().Get<IInjectionRoot>()->GameRoot()->Add<BackButtonService>();
  context->Bind<IBackButtonService, BackButtonService>().ToValue(service).CrossContext();
  application->SetBackButtonService(context->Get<IBackButtonService>().Share());
}

void InitCommand::InitServicesAsync() {
  notificationService->Initialize();
  // It takes a while to find out: whoever asked first would hear that there is no internet.
  if (ConnectionHandler::HasServer()) context->Get<NetworkCheck>();
}

void InitCommand::EndInitSequence() {
  Log("InitCommand: Wexo Initialisation is done");
  initDoneSignal->Dispatch();
  Release();
}

}  // namespace Quarvel
