/*
 * Shows the brush and places its object where its canvas has the given screen point.
 */
#include "game/workshop/cloth/diy_paint_ui_brush.h"

#include "engine/ui/canvas.h"

namespace Game::DIY {

LUMO_CLASS(DIYPaintUIBrush);

void DIYPaintUIBrush::MoveTo(const glm::vec2& screen) {
  GetObject().SetActive(true);
  GetObject().SetPosition(Engine::Canvas::Of(GetObject())->ScreenToWorld(screen));
}

}  // namespace Game::DIY
