#include "shell/resources/load_request.h"

#include "engine/world/world.h"
#include "shell/resources/resource_debug.h"

namespace RezeZedi::ResourceManagement {

void LoadRequest::Begin() { run = Engine::World::Get().routines.Start(nullptr, Run()); }

Routine LoadRequest::Run() {
  co_yield Engine::NextFrame();
  co_yield Load();
  isDone = true;
  ResourceDebug::Log("LoadRequest->MoveNext: load finish: error [{}]", error);
}

void LoadRequest::Abort() {
  if (isDone) return;
  run.Stop();
  error = "load finish [aborted].";
  isDone = true;
}

}  // namespace RezeZedi::ResourceManagement
