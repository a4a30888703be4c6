/*
 * Lays four rects around a window so that they cover the screen outside it, with a frame over the
 * window if there is one. SetArea does the layout from a middle and a size. LeaveFree remembers an
 * object instead, and OnLateUpdate then measures it and calls SetArea, so that object's place
 * replaces what was set by hand.
 */
#include "game/guides/lm_guide_area.h"

#include "engine/ui/canvas.h"

LUMO_CLASS(LMGuideArea);

void LMGuideArea::SetArea(const glm::vec3& position, const glm::vec2& size) {
  const auto& screen = *Engine::Rect::Of(GetObject());
  const auto& canvas = *Engine::Canvas::Of(GetObject());
  // Edges between two pixels: else lines would show where the parts meet.
  const auto sharp = [&](const glm::vec2& point) {
    const glm::vec2 pixel = canvas.WorldToScreen(GetObject().ToWorld(glm::vec3(point, 0)));
    return glm::vec2(GetObject().ToLocal(canvas.ScreenToWorld(glm::round(pixel))));
  };
  const glm::vec2 left = sharp(screen.Low()), right = sharp(screen.High());
  const glm::vec2 middle(GetObject().ToLocal(position)), half = size / 2.0f + frameEdge;
  const glm::vec2 low = sharp(middle - half), high = sharp(middle + half);
  const auto cover = [](Engine::Rect& part, const glm::vec2& from, const glm::vec2& to) {
    part.SetAnchoredPosition((from + to) / 2.0f);
    // A window that reaches past the screen's edge would otherwise give a part a negative size.
    part.SetSize(glm::max(to - from, 0.0f));
  };
  // Above and below take the full width, the sides just the height between. With a screen from
  // -100 to 100 and a window from -20 to 20, the left part covers x -100 to -20 and y -20 to 20.
  cover(*Collider_Up, {left.x, high.y}, right);
  cover(*Collider_Down, left, {right.x, low.y});
  cover(*Collider_Left, {left.x, low.y}, {low.x, high.y});
  cover(*Collider_Right, {high.x, low.y}, {right.x, high.y});
  if (frame) cover(*frame, low, high);
}

void LMGuideArea::LeaveFree(const Engine::Object& thing) {
  free = thing;
  OnLateUpdate();
}

void LMGuideArea::OnLateUpdate() {
  if (!free) return;
  // As large as it will be: it may still be coming.
  const auto& rect = *Engine::Rect::Of(*free);
  // Added after the position was converted, so the object's own scale doesn't enter.
  const glm::vec3 toMiddle((rect.Low() + rect.High()) / 2.0f, 0);
  SetArea(GetObject().ToWorld(GetObject().ToLocal(free->Position()) + toMiddle), rect.Size());
}
