/*
 * Passes application and scene events on as injected signals, and leaves breadcrumbs for crash
 * reports when something is loaded. `Init` looks for an optional tools template and adds the
 * listeners; after that the application's events drive everything. Each loaded level is reported,
 * but the scene manager's `SceneLoaded` is followed just once.
 */
#include "framework/scenes/scene_manager_events.h"

#include "engine/base/log.h"
#include "engine/content/resources.h"
#include "engine/world/world.h"
#include "framework/kernel/game_application.h"
#include "framework/publishing/core/core_services.h"

namespace Quarvel {

void SceneManagerEvents::Init() {
  Engine::Log::Write(Engine::LogLevel::Info, "SceneManagerEvents", "Init");
  constexpr const char* tools = "Debug/OnSceneUnloadCrashToolsImpl";
  if (Engine::Resources::Has<Engine::Object>(tools)) sceneUnloadTools = Engine::Resources::Load<Engine::Object>(tools);

  const auto application = GameApplication::InstanceIfAny();
  application->LevelLoaded.AddListener(this, &SceneManagerEvents::OnLevelLoaded);
  application->SceneManager().SceneLoaded.AddListener(this, &SceneManagerEvents::OnSceneLoaded);
  application->Paused.AddListener(this, &SceneManagerEvents::OnPaused);
  application->Quit.AddListener(this, &SceneManagerEvents::OnQuit);
}

void SceneManagerEvents::OnLevelLoaded(int) {
  auto& world = Engine::World::Get();
  // The index goes unused: the last of the open scenes is taken as the one just loaded.
  const std::string& name = world.scenes.Open().back()->name;
  crashTools->AddBreadCrumb("On scene loaded: " + name);
  sceneLoadedSignal->Dispatch(name);
  if (sceneUnloadTools) world.Instantiate(*sceneUnloadTools);
}

void SceneManagerEvents::OnSceneLoaded(const std::string& name) {
  // Removed before the dispatch, so a listener that sets off another load cannot bring about a
  // second report.
  GameApplication::InstanceIfAny()->SceneManager().SceneLoaded.RemoveListener(this, &SceneManagerEvents::OnSceneLoaded);
  crashTools->AddBreadCrumb("On FIRST scene loaded: " + name);
  firstSceneLoadedSignal->Dispatch(name);
}

}  // namespace Quarvel
