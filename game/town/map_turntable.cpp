/*
 * Turns the heroine by easing the reached angle towards the wanted one in each update. Dragging
 * sets the wanted angle and a quick damping; letting go sets it to zero and a slow one.
 */
#include "game/town/map_turntable.h"

#include <cmath>

#include "engine/draw/screen.h"
#include "engine/world/world.h"

namespace Game {

LUMO_CLASS(MapTurntable);

void MapTurntable::OnUpdate() {
  if (std::abs(wanted - angle) < 0.01f) return;
  // The share of the gap that stays depends on time, not on the frame rate: at damping 12, 0.1
  // seconds leave about 30 percent.
  angle = glm::mix(wanted, angle, std::exp(-damping * GetWorld().clock.Delta()));
  heroine->SetLocalAngles({0, angle, 0});
}

void MapTurntable::OnBeginDrag(Engine::PointerEvent&) { damping = 12; }

void MapTurntable::OnDrag(Engine::PointerEvent& event) {
  constexpr float degreesPerScreen = 400;
  const float moved = event.position.x - event.pressPosition.x;
  // Measured from where the finger went down: half a screen height to the right gives -200.
  wanted = -moved / static_cast<float>(Engine::Screen::Size().y) * degreesPerScreen;
}

void MapTurntable::OnEndDrag(Engine::PointerEvent&) {
  damping = 3;
  // The shorter way round.
  angle = std::remainder(angle, 360.0f);
  wanted = 0;
}

}  // namespace Game
