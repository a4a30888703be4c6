#include "game/styling/salon/salon_stage.h"

#include <algorithm>

#include "engine/ui/canvas.h"

namespace Game {

LUMO_CLASS(SalonStage);

using Engine::Canvas;
using Engine::Rect;

void SalonStage::OnStart() {
  place = list->AnchoredPosition();
  size = list->SizeDelta();
}

void SalonStage::OnLateUpdate() {
  auto& canvas = *Canvas::Of(list->GetObject());
  // A new canvas learns the window's shape only when it is drawn.
  canvas.Update();
  const auto now = Rect::Of(canvas.GetObject())->Size();
  if (std::exchange(window, now) == now) return;
  constexpr float below = 770, largest = 1.4f;
  const float room = window.y - below;
  isUpright = room >= Canvas::ScreenHeight;
  const float scale = isUpright ? std::min(room / Canvas::ScreenHeight, largest) : 1;
  // No higher than where her picture ends.
  const float rise = isUpright ? std::min(below, (scale - 1) * window.y) / 2 : 0;
  const float corner = (1 - scale) / 2;
  hand->viewport = Get<Engine::Camera>()->viewport = {corner, corner + rise / window.y, scale, scale};
  for (auto& one : overHer) {
    one->SetLocalScale(glm::vec3(scale));
    one->SetLocalPosition({one->LocalPosition().x, rise, 0});
  }
  LayTools();
  LayList(window.x);
}

void SalonStage::LayTools() {
  // Beside her they leave room for a tool at her outermost lock. Their tray stays above the buttons.
  constexpr float atHer = 234, tray = 376, foot = 122;
  const float room = window.x > window.y ? std::min((window.x / 2 - atHer) / tray, 1.0f) : 1;
  tools->GetObject().SetLocalScale(glm::vec3(isUpright ? 1.5f : room));
  tools->SetAnchoredPosition({0, (1 - room) * foot});
}

void SalonStage::LayList(float width) {
  // A thumb wants larger things.
  constexpr float larger = 1.3f, height = 440, margin = 24, button = 104;
  list->GetObject().SetLocalScale(glm::vec3(isUpright ? larger : 1));
  list->SetAnchor(isUpright ? Engine::Anchor::FillBottom : Engine::Anchor::FillRight);
  list->SetSizeDelta(isUpright ? glm::vec2((width - 2 * margin) / larger - width, height) : size);
  list->SetAnchoredPosition(isUpright ? glm::vec2(0, button + larger * height / 2) : place);
}

}  // namespace Game
