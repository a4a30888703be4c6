/*
 * Searches the world by tag at every call, so callers must expect null.
 */
#include "shell/toolkit/main_camera.h"

#include "engine/world/world.h"

namespace RezeZedi {

Engine::Camera* MainCamera() {
  auto* object = Engine::World::Get().FindByTag("MainCamera");
  return object ? object->Get<Engine::Camera>() : nullptr;
}

}  // namespace RezeZedi
