/*
 * Puts one canvas on a RawImage and converts between the screen and the picture. OnCreate makes
 * the canvas and shows its texture; HitMesh goes from the screen through the rectangle into the
 * shown part of the picture, and ScreenOf goes the same way back. Both read that part from the
 * image's `uv`, so they have to change together.
 */
#include "engine/paint/sheet_painter.h"

#include "engine/ui/canvas.h"
#include "engine/ui/raw_image.h"

namespace Engine {

LUMO_CLASS(SheetPainter);

void SheetPainter::OnCreate() {
  auto& canvas = GetObject().Add<DrawingCanvas>();
  canvas.textureSize = textureSize;
  canvas.colour = colour;
  canvases.emplace_back(canvas);
  Get<RawImage>()->texture = canvas.TargetTexture();
  if (tiles <= 1) return;
  // Without this the canvas keeps the surface it came with, which is enough for a single tile.
  canvas.surface = std::make_shared<Surface>(Surface::Repeated(tiles));
  canvas.TargetTexture()->repeats = true;
  Get<RawImage>()->uv = {0, 0, tiles, tiles};
}

std::optional<CanvasPoint> SheetPainter::HitMesh(const glm::vec2& screen) const {
  const auto& rect = *Rect::Of(GetObject());
  const glm::vec3 point = Canvas::Of(GetObject())->ScreenToWorld(screen);
  const glm::vec2 at(GetObject().ToLocal(point));
  if (!rect.Contains(at)) return std::nullopt;
  const auto& part = Get<RawImage>()->uv;
  CanvasPoint found;
  // With 3 tiles this runs from 0 to 3: the middle of the sheet is (1.5, 1.5), which is in the
  // second tile, as Surface::Repeated places it.
  found.uv = glm::vec2(part) + (at - rect.Low()) / rect.Size() * glm::vec2(part.z, part.w);
  found.place = {found.uv, 0};
  found.canvas = canvases[0];
  found.point = point;
  return found;
}

glm::vec2 SheetPainter::ScreenOf(const CanvasPoint& point) const {
  const auto& rect = *Rect::Of(GetObject());
  const auto& part = Get<RawImage>()->uv;
  const glm::vec2 at = rect.Low() + (point.uv - glm::vec2(part)) / glm::vec2(part.z, part.w) * rect.Size();
  return Canvas::Of(GetObject())->WorldToScreen(GetObject().ToWorld({at, 0}));
}

glm::vec2 SheetPainter::TrimInDrawableArea(const glm::vec2& screen) const {
  const auto& rect = *Rect::Of(GetObject());
  const auto& canvas = *Canvas::Of(GetObject());
  const glm::vec2 at(GetObject().ToLocal(canvas.ScreenToWorld(screen)));
  // The far edges themselves lie beside it.
  const glm::vec2 inside = glm::clamp(at, rect.Low(), rect.High() - rect.Size() * 0.001f);
  // A point inside is returned as it came, without rounding on the way there and back.
  return inside == at ? screen : canvas.WorldToScreen(GetObject().ToWorld({inside, 0}));
}

}  // namespace Engine
