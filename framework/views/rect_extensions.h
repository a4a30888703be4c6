#pragma once

#include "engine/ui/rect.h"

namespace Quarvel {

/// Places a rectangle by a corner. Points lie in the parent's own space, as the object's local position does.
struct RectExtensions {
  static void SetLeftBottomPosition(Engine::Rect& rect, const glm::vec2& point) { Place(rect, {0, 0}, point); }
  static void SetLeftTopPosition(Engine::Rect& rect, const glm::vec2& point) { Place(rect, {0, 1}, point); }
  static void SetRightBottomPosition(Engine::Rect& rect, const glm::vec2& point) { Place(rect, {1, 0}, point); }
  static void SetRightTopPosition(Engine::Rect& rect, const glm::vec2& point) { Place(rect, {1, 1}, point); }

 private:
  static void Place(Engine::Rect& rect, const glm::vec2& corner, const glm::vec2& point) {
    auto& object = rect.GetObject();
    object.SetLocalPosition({point + (rect.Pivot() - corner) * rect.Size(), object.LocalPosition().z});
  }
};

}  // namespace Quarvel
