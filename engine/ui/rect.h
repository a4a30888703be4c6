#pragma once

#include <glm/glm.hpp>

#include "engine/world/object.h"

namespace Engine {

class CanvasGroup;
class Canvas;
class ClipMask;
class Graphic;

/// Where a rectangle is tied to its parent's, by name. `Fill` follows all four sides, `FillTop` lies along the upper
/// one and is as wide; `Own` is what the two anchor points say.
enum class Anchor {
  Own,
  Center,
  Left,
  Right,
  Top,
  Bottom,
  TopLeft,
  TopRight,
  BottomLeft,
  BottomRight,
  Fill,
  FillWidth,
  FillHeight,
  FillLeft,
  FillRight,
  FillTop,
  FillBottom
};

/// The place of an object in the interface, in reference pixels: tied by anchors to its parent's rectangle, it writes
/// the object's local position. Moving the object moves the rectangle.
class Rect final : public Component {
 public:
  void OnCreate() override;
  void OnParentChanged(Keep keep) override;

  /// That of an object, or none; quicker than `Get`.
  static Rect* Of(const Object& object);
  /// Gives the object one where it stands, if it has none.
  static Rect& Ensure(Object& object);

  /// Two points of the parent's rectangle, from 0 to 1. What lies between them is added to the size.
  glm::vec2 AnchorMin() const { return Settled().anchorMin; }
  glm::vec2 AnchorMax() const { return Settled().anchorMax; }
  void SetAnchors(const glm::vec2& min, const glm::vec2& max);
  void SetAnchor(Anchor value);
  /// The point, from 0 to 1, that is placed, and about which the object is turned and scaled.
  glm::vec2 Pivot() const { return pivot; }
  void SetPivot(const glm::vec2& value);

  /// From the anchors to the pivot.
  glm::vec2 AnchoredPosition() const;
  void SetAnchoredPosition(const glm::vec2& value);
  /// How much larger it is than what its anchors span.
  glm::vec2 SizeDelta() const { return size; }
  void SetSizeDelta(const glm::vec2& value);
  /// From the lower left anchor to the lower left corner, and from the upper right to the upper right.
  void SetOffsets(const glm::vec2& min, const glm::vec2& max);

  glm::vec2 Size() const { return Settled().whole; }
  float Width() const { return Size().x; }
  float Height() const { return Size().y; }
  /// The pivot stays where it is.
  void SetSize(const glm::vec2& value);
  void SetWidth(float value) { SetSize({value, Height()}); }
  void SetHeight(float value) { SetSize({Width(), value}); }

  /// Corners in the object's own space.
  glm::vec2 Low() const { return -pivot * Size(); }
  glm::vec2 High() const { return (1.0f - pivot) * Size(); }
  bool Contains(const glm::vec2& local) const;

 private:
  friend class Canvas;
  friend class CanvasGroup;
  friend class ClipMask;
  friend class Graphic;

  Rect* Outer() const;
  const Rect& Settled() const;
  /// Takes over where the object was moved to, then places it in the parent as that is now.
  void Follow(const Rect* outer);

  // As content gives it: `at` is the anchored position, `size` the size delta.
  Anchor anchor = Anchor::Center;
  glm::vec2 anchorMin{0.5f}, anchorMax{0.5f}, pivot{0.5f}, at{0}, size{0};

  glm::vec2 whole{0}, placed{0}, drawnPivot{0.5f};
  bool settled = false;

  // What else the object has of the interface while it is live.
  Graphic* graphic = nullptr;
  CanvasGroup* group = nullptr;
  ClipMask* mask = nullptr;
  Canvas* canvas = nullptr;

  BOOST_DESCRIBE_CLASS(Rect, (Component), (), (), (anchor, anchorMin, anchorMax, pivot, at, size))
};

BOOST_DESCRIBE_ENUM(Anchor, Own, Center, Left, Right, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight, Fill,
                    FillWidth, FillHeight, FillLeft, FillRight, FillTop, FillBottom)

}  // namespace Engine
