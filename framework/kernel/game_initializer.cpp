/*
 * Leads from the first scene to the opening one: get the kernel object, let the pre-init
 * components finish, run the kernel's start-up, then switch scenes. A failed component makes the
 * game quit instead, but only after all have answered.
 */
#include "framework/kernel/game_initializer.h"

#include "engine/world/world.h"
#include "framework/kernel/i_application_pre_init.h"
#include "framework/kernel/splash_screen.h"
#include "framework/log/core_logger.h"
#include "framework/log/debugger.h"

namespace Quarvel {

LUMO_CLASS(GameInitializer);

void GameInitializer::OnCreate() {
  application = GameApplication::CreateOrGet();
  // Must come after CreateOrGet, which enters an object it finds but not one it makes; an instance
  // here therefore means that a kernel already existed.
  const bool isFirst = !GameApplication::InstanceIfAny();
  PreInit();
  Debugger::Assert(isFirst, "GameApplication initialization called twice!");
}

void GameInitializer::PreInit() {
  const auto components = GetObject().GetAllInChildren<IApplicationPreInit>();
  // One more, so that those who are done at once don't end it before the last has begun.
  pending = static_cast<int>(components.size()) + 1;
  for (auto* component : components) {
    component->Done.AddListener(this, &GameInitializer::OnPreInitDone);
    component->Init();
  }
  OnPreInitDone(true);
}

void GameInitializer::OnPreInitDone(bool succeeded) {
  hasFailed |= !succeeded;
  // With two components pending starts at 3, and their two answers and the extra call bring it to
  // 0.
  if (--pending > 0) return;
  if (!hasFailed) {
    StartKernel();
    return;
  }
  CoreLogger::LogError("Init", "failed to start the application");
  GetWorld().Quit();
}

void GameInitializer::StartKernel() {
  if (auto* splash = GetInChildren<SplashScreen>()) {
    splash->Enqueue({[this] { return application->Init(); }, "Build Game Application"});
    splash->Done.AddListener(this, &GameInitializer::OpenScene);
    return;
  }
  // Listens before the routine starts, so the signal can't be missed however soon it comes.
  application->InitDone.AddListener(this, &GameInitializer::OpenScene);
  StartRoutine(application->Init());
}

void GameInitializer::OpenScene() { application->SceneManager().SwitchScene(openingScene); }

}  // namespace Quarvel
