/*
 * Puts the window at its stored place, lets it be dragged, and stores the new place when the drag
 * ends.
 */
#include "game/debug/lumo_hud_fps.h"

#include "engine/draw/screen.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "shell/toolkit/lumo_debug_settings_data.h"

namespace RezeZedi {

LUMO_CLASS(LumoHudFPS);

void LumoHudFPS::OnStart() {
  // From the lower left, as a share of the screen.
  const auto& place = LumoDebugSettingsData::Instance().FPSHudStartPos;
  if (place.Used) Engine::Rect::Ensure(GetObject()).SetAnchors(place.Value(), place.Value());
}

glm::vec3 LumoHudFPS::PointOf(const Engine::PointerEvent& event) const {
  return Engine::Canvas::Of(GetObject())->ScreenToWorld(event.position);
}

// The distance from finger to window is kept for the whole drag; without it the window would jump
// to the finger.
void LumoHudFPS::OnBeginDrag(Engine::PointerEvent& event) { grip = GetObject().Position() - PointOf(event); }

void LumoHudFPS::OnDrag(Engine::PointerEvent& event) { GetObject().SetPosition(PointOf(event) + grip); }

void LumoHudFPS::OnEndDrag(Engine::PointerEvent&) {
  const auto middle = Engine::Canvas::Of(GetObject())->WorldToScreen(GetObject().Position());
  // Stored as a share: (480, 270) on a screen of 1920 by 1080 becomes (0.25, 0.25).
  LumoDebugSettingsData::Stored().FPSHudStartPos = middle / glm::vec2(Engine::Screen::Size());
}

}  // namespace RezeZedi
