/*
 * Makes a copy of the chosen tool and moves it so that its tip, not its origin, lies under the
 * finger. Take replaces the one copy; Show and Hide move and switch it, and do nothing while there
 * is none.
 */
#include "game/styling/makeup/makeup_hand.h"

#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "shell/load/lumo_sprite.h"
#include "shell/resources/resource_manager.h"

namespace Game {

LUMO_CLASS(MakeupHand);

void MakeupHand::Take(const std::string& itemTemplate, const std::string& picture) {
  // The old tool goes first, so a template without a "Carried" child leaves the hand empty.
  if (tool) GetWorld().Destroy(*tool);
  tool = nullptr;
  const auto item = RezeZedi::ResourceManagement::ResourceManager::Need<Engine::Object>(itemTemplate);
  const auto* carried = item ? item->Find("Carried") : nullptr;
  if (!carried) return;
  tool = GetWorld().Instantiate(*carried, &GetObject());
  RezeZedi::LumoSprite::SetSprite(*tool->GetInChildren<Engine::Image>(true), picture);
}

void MakeupHand::Show(const glm::vec2& finger) {
  if (!tool) return;
  tool->SetActive(true);
  const auto* tip = tool->Find("Tip");
  const glm::vec3 toTip = tip ? tip->Position() - tool->Position() : glm::vec3(0);
  tool->SetPosition(Engine::Canvas::Of(GetObject())->ScreenToWorld(finger) - toTip);
}

void MakeupHand::Hide() {
  if (tool) tool->SetActive(false);
}

}  // namespace Game
