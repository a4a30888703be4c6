/*
 * Four commands around the start and the end of the game. The first two report to GameApplication
 * that the setup is done, and StartCommand then starts the state model and creates the main
 * controller. RestartAppCommand leaves a flag behind for the loop in main.cpp before it quits, and
 * FirstSceneLoadedCommand logs the scene and, except on desktops, sends the loading time to
 * analytics.
 */
#include "app/bindings/start_commands.h"

#include "engine/device/device.h"
#include "engine/world/world.h"
#include "framework/debug/debug_loading_view.h"
#include "framework/events/game_state_model.h"
#include "framework/kernel/framework_resources.h"
#include "framework/kernel/game_application.h"
#include "framework/publishing/analytics/analytics_service.h"
#include "framework/publishing/core/app_services.h"

namespace Quarvel {

void InitDoneCommand::Execute() { GameApplication::InstanceIfAny()->SetInjectionServicesInitDone(); }

void StartCommand::Execute() {
  // The kernel waits for it, even when a command before this one has failed.
  GameApplication::InstanceIfAny()->SetInjectionServicesInitDone();
  // The model is started before the controller is created, so code in the controller meets a game
  // that has begun.
  gameStateModel->StartGame();
  // If the resource can't be loaded, no controller is created and the command ends quietly.
  if (const auto controller = LoadFrameworkResource<Engine::Object>("LumoMainController"))
    Engine::World::Get().Instantiate(*controller, &GameApplication::InstanceIfAny()->GetObject());
}

void RestartAppCommand::Execute() {
  // PlayInWindow reads this flag once the loop has ended, so it has to be set before Quit.
  DebugLoadingView::startsAnew = true;
  Engine::World::Get().Quit();
}

void FirstSceneLoadedCommand::Execute() {
  Log("FirstSceneLoadedCommand - Scene name :" + *sceneName);
  const std::string& platform = Engine::Device::Facts().platform;
  if (platform != "Windows" && platform != "macOS") ReportLoadingTime();
}

void FirstSceneLoadedCommand::ReportLoadingTime() {
  // The cast cuts off the fraction: 7.9 seconds are reported as 7.
  const int seconds = static_cast<int>(Engine::World::Get().clock.RealNowSeconds());
  Log(fmt::format("ReportLoadingTime - {}s", seconds));
  const Data::DataObject parameters{
      {"clientVersion", appInfo->BundleVersion()}, {"loadingTime", seconds}, {"platform", "ANDROID"}};
  analyticsService->LogEvent(Analytics::ANALYTICS_TARGET_DELTA_DNA, "loadingTime", parameters, false);
}

}  // namespace Quarvel
