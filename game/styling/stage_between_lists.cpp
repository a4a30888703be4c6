/*
 * Shifts the camera's viewport to the left, after the frame's other updates, when the list on the
 * right comes too close to the middle.
 */
#include "game/styling/stage_between_lists.h"

#include <algorithm>

#include "engine/ui/canvas.h"

namespace Game {

LUMO_CLASS(StageBetweenLists);

void StageBetweenLists::OnLateUpdate() {
  // A new canvas learns the window's shape only when it is drawn.
  Engine::Canvas::Of(*things)->Update();
  const auto& canvas = Engine::Canvas::Of(*things)->GetObject();
  const auto edge = [&](const Engine::Object& sheet, float x) { return canvas.ToLocal(sheet.ToWorld({x, 0, 0})).x; };
  const float from = edge(*tabs, Engine::Rect::Of(*tabs)->High().x);
  const float to = edge(*things, Engine::Rect::Of(*things)->Low().x);
  // With from -500, to 200 and room 300 this gives max(-100, -150) = -100; with to 500 it is
  // capped at 0, the middle.
  const float place = std::min(std::max(to - room, (from + to) / 2), 0.0f);
  Get<Engine::Camera>()->viewport.x = place / Engine::Rect::Of(canvas)->Size().x;
}

}  // namespace Game
