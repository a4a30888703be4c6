/*
 * Puts up a notice from a prefab, fits its panel to the screen, and destroys the whole object on a
 * click or the back key.
 */
#include "framework/publishing/social_not_connected_canvas.h"

#include "engine/content/resources.h"
#include "engine/draw/screen.h"
#include "engine/touch/input.h"
#include "engine/world/world.h"

namespace Quarvel {

LUMO_CLASS(SocialNotConnectedCanvas);

void SocialNotConnectedCanvas::Show() {
  Engine::World::Get().Instantiate(*Engine::Resources::Load<Engine::Object>("Framework/SocialNotConnectedCanvas"));
}

void SocialNotConnectedCanvas::OnStart() {
  const auto screen = Engine::Screen::Size();
  // A portrait screen gets a panel from 0.1 to 0.9 across and 0.3 to 0.7 up; others get 0.2 to 0.8
  // both ways.
  const glm::vec2 margin = screen.y > screen.x ? glm::vec2(0.1f, 0.3f) : glm::vec2(0.2f);
  mainPanelRect->SetAnchors(margin, 1.0f - margin);
  mainPanelRect->SetOffsets({0, 0}, {0, 0});
}

void SocialNotConnectedCanvas::OnUpdate() {
  if (Engine::Input::Swallow(Engine::Key::Back)) OnClickClose();
}

void SocialNotConnectedCanvas::OnClickClose() { GetWorld().Destroy(GetObject()); }

}  // namespace Quarvel
