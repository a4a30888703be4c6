/*
 * Creates a debug tool from its template or destroys it again, one for each name.
 */
#include "game/debug/game_debug_canvas.h"

#include "engine/world/world.h"
#include "shell/resources/resource_manager.h"

namespace Game {

LUMO_CLASS(GameDebugCanvas);

void GameDebugCanvas::Toggle(const std::string& name) {
  // A reference into the map, so that the exchange and the assignment below change the entry
  // itself.
  auto& tool = tools[name];
  if (tool) return GetWorld().Destroy(*std::exchange(tool, nullptr));
  const auto original = RezeZedi::ResourceManagement::ResourceManager::Need<Engine::Object>(name);
  if (!original) return;
  tool = GetWorld().Instantiate(*original);
  GetWorld().scenes.KeepAlive(*tool);
}

}  // namespace Game
