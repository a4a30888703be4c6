/*
 * Creates the application when the object comes up, runs what has to come before the kernel, and
 * then starts the kernel. `OnPreInitDone` counts `pending` down, and `StartKernel` waits for that
 * count before it calls `Init` or gives up. With a splash screen the start is one of its queued
 * jobs and its `Done` opens the scene; without one, the application's `InitDone` does.
 */
#include "framework/scenes/game_initializer.h"

#include "engine/world/world.h"
#include "framework/kernel/i_application_pre_init.h"
#include "framework/log/core_logger.h"
#include "framework/log/debugger.h"
#include "framework/scenes/splash_screen.h"

namespace Quarvel {

LUMO_CLASS(GameInitializer);

void GameInitializer::OnCreate() {
  application = GameApplication::CreateOrGet();
  const bool isFirst = !GameApplication::InstanceIfAny();
  BeginPreInit();
  if (auto* splash = GetInChildren<SplashScreen>()) {
    splash->Done.AddListener(this, &GameInitializer::OpenScene);
    splash->Enqueue({[this] { return StartKernel(); }, "Build Game Application"});
  } else {
    application->InitDone.AddListener(this, &GameInitializer::OpenScene);
    StartRoutine(StartKernel());
  }
  Debugger::Assert(isFirst, "GameApplication initialization called twice!");
}

void GameInitializer::BeginPreInit() {
  const auto components = GetObject().GetAllInChildren<IApplicationPreInit>();
  // Set before the first `Init`, since a component may report that it is done while still inside
  // that call.
  pending = static_cast<int>(components.size());
  for (auto* component : components) {
    component->Done.AddListener(this, &GameInitializer::OnPreInitDone);
    bool hasBegun = false;
    Engine::World::Guard(this, "what comes before the kernel", [&] {
      component->Init();
      hasBegun = true;
    });
    // An `Init` that was broken off counts as finished and failed; otherwise `pending` might never
    // reach 0 and the kernel would wait forever.
    if (!hasBegun) OnPreInitDone(false);
  }
}

void GameInitializer::OnPreInitDone(bool succeeded) {
  --pending;
  hasFailed |= !succeeded;
}

Routine GameInitializer::StartKernel() {
  // True at once when there are no such components.
  auto isReady = [this] { return pending <= 0; };
  co_yield Engine::Until(isReady);
  if (!hasFailed) {
    co_yield application->Init();
    co_return;
  }
  CoreLogger::LogError("Init", "failed to start the application");
  application->GiveUp();
}

void GameInitializer::OpenScene() {
  if (openingScene.empty()) return;
  auto& scenes = application->SceneManager();
  // Listens before the switch, so that a missing opening scene is noticed.
  scenes.SceneMissing.AddListener(this, [this](const std::string&) { application->GiveUpDamaged(); });
  scenes.SwitchScene(openingScene);
}

}  // namespace Quarvel
