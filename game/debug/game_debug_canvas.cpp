#include "game/debug/game_debug_canvas.h"

#include "engine/content/resources.h"
#include "engine/world/world.h"

namespace Game {

LUMO_CLASS(GameDebugCanvas);

void GameDebugCanvas::Toggle(const std::string& name) {
  auto& tool = tools[name];
  if (tool) return GetWorld().Destroy(*std::exchange(tool, nullptr));
  tool = GetWorld().Instantiate(*Engine::Resources::Load<Engine::Object>(name));
  GetWorld().scenes.KeepAlive(*tool);
}

}  // namespace Game
