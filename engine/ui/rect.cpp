/*
 * Works out a rectangle's size and its object's local position from anchors, pivot, `at` and
 * `size`, and carries changes down to the child rectangles. A rectangle settles when it is first
 * needed, its parent before itself; after that the setters write their fields and call Follow,
 * which computes the result. `placed` is the position that was last accounted for, so when the
 * object's local position differs from it, the object was moved from outside, and Follow adds the
 * difference to `at`.
 */
#include "engine/ui/rect.h"

#include <array>

namespace Engine {
namespace {

struct AnchorPoints {
  glm::vec2 min, max;
};

// Indexed by the value of Anchor, so the rows must keep the order of the enum.
constexpr std::array<AnchorPoints, 17> points{{
    {{0.5f, 0.5f}, {0.5f, 0.5f}},  // Own
    {{0.5f, 0.5f}, {0.5f, 0.5f}},  // Center
    {{0, 0.5f}, {0, 0.5f}},        // Left
    {{1, 0.5f}, {1, 0.5f}},        // Right
    {{0.5f, 1}, {0.5f, 1}},        // Top
    {{0.5f, 0}, {0.5f, 0}},        // Bottom
    {{0, 1}, {0, 1}},              // TopLeft
    {{1, 1}, {1, 1}},              // TopRight
    {{0, 0}, {0, 0}},              // BottomLeft
    {{1, 0}, {1, 0}},              // BottomRight
    {{0, 0}, {1, 1}},              // Fill
    {{0, 0.5f}, {1, 0.5f}},        // FillWidth
    {{0.5f, 0}, {0.5f, 1}},        // FillHeight
    {{0, 0}, {0, 1}},              // FillLeft
    {{1, 0}, {1, 1}},              // FillRight
    {{0, 1}, {1, 1}},              // FillTop
    {{0, 0}, {1, 0}},              // FillBottom
}};

}  // namespace

LUMO_CLASS(Rect);

Rect* Rect::Of(const Object& object) {
  for (auto& component : object.Components())
    if (&component->GetClass() == &ClassOf<Rect>() && !component->IsGone()) return static_cast<Rect*>(component.get());
  return nullptr;
}

Rect& Rect::Ensure(Object& object) {
  if (auto* known = Of(object)) return *known;
  const glm::vec3 place = object.LocalPosition();
  auto& rect = object.Add<Rect>();
  rect.Settled();
  // Settling moved the object to its anchors, as `at` is still 0. With the old position back, the
  // next Follow takes the difference for a move and adds it to `at`.
  object.SetLocalPosition(place);
  return rect;
}

void Rect::OnCreate() { Settled(); }

void Rect::OnParentChanged(Keep keep) {
  const Rect* outer = Outer();
  if (settled && keep != Keep::Local) {
    // It stands where it was put and is as large as before, whatever it was tied to.
    const glm::vec2 span = outer ? outer->Size() : glm::vec2(0), low = outer ? outer->Low() : glm::vec2(0);
    // Solves Follow's formulas for `at` and `size`, so that the Follow below changes neither place
    // nor size. In a parent 200 wide whose low is -100, an object at 30 with its anchors at 0 gets
    // 30 + 100 - 0 = 130.
    placed = glm::vec2(GetObject().LocalPosition());
    at = placed - low - span * glm::mix(anchorMin, anchorMax, pivot);
    size = whole - span * (anchorMax - anchorMin);
  }
  Follow(outer);
}

Rect* Rect::Outer() const {
  const Object* parent = GetObject().Parent();
  Rect* outer = parent ? Of(*parent) : nullptr;
  if (outer) outer->Settled();
  return outer;
}

const Rect& Rect::Settled() const {
  if (!settled) {
    const Rect* outer = Outer();
    // Settling the parent may have settled this one too.
    if (!settled) const_cast<Rect*>(this)->Follow(outer);
  }
  return *this;
}

void Rect::Follow(const Rect* outer) {
  Object& object = GetObject();
  const glm::vec3 local = object.LocalPosition();
  if (!settled) {
    // A name overrides the stored anchor points at the first settling; only `Own` keeps them.
    if (anchor != Anchor::Own) {
      anchorMin = points[static_cast<int>(anchor)].min;
      anchorMax = points[static_cast<int>(anchor)].max;
    }
  } else if (glm::vec2(local) != placed) {
    at += glm::vec2(local) - placed;
  }

  const glm::vec2 span = outer ? outer->whole : glm::vec2(0);
  const glm::vec2 low = outer ? -outer->pivot * span : glm::vec2(0);
  placed = low + span * glm::mix(anchorMin, anchorMax, pivot) + at;
  object.SetLocalPosition(glm::vec3(placed, local.z));

  // A size delta of -20 between anchors 0 and 1 in a parent 200 wide gives 180.
  const glm::vec2 now = size + span * (anchorMax - anchorMin);
  // Children depend on this size and pivot alone, since their positions are local to this object;
  // a mere move ends here.
  if (settled && now == whole && pivot == drawnPivot) return;
  settled = true;
  whole = now;
  drawnPivot = pivot;
  for (auto& child : object.Children())
    if (auto* rect = Of(*child)) rect->Follow(this);
}

void Rect::SetAnchors(const glm::vec2& min, const glm::vec2& max) {
  Settled();
  Follow(Outer());
  anchor = Anchor::Own;
  anchorMin = min;
  anchorMax = max;
  Follow(Outer());
}

void Rect::SetAnchor(Anchor value) {
  const auto& named = points[static_cast<int>(value)];
  SetAnchors(named.min, named.max);
  // SetAnchors has set the name to `Own`, so it is stored afterwards.
  anchor = value;
}

void Rect::SetPivot(const glm::vec2& value) {
  Settled();
  Follow(Outer());
  pivot = value;
  Follow(Outer());
}

// A move that Follow has not taken over yet is counted in.
glm::vec2 Rect::AnchoredPosition() const { return Settled().at + glm::vec2(GetObject().LocalPosition()) - placed; }

void Rect::SetAnchoredPosition(const glm::vec2& value) {
  Settled();
  at = value;
  // Drops any pending move, which Follow would otherwise add on top of the new value.
  placed = glm::vec2(GetObject().LocalPosition());
  Follow(Outer());
}

void Rect::SetSizeDelta(const glm::vec2& value) {
  Settled();
  size = value;
  Follow(Outer());
}

void Rect::SetOffsets(const glm::vec2& min, const glm::vec2& max) {
  SetSizeDelta(max - min);
  SetAnchoredPosition(glm::mix(min, max, pivot));
}

void Rect::SetSize(const glm::vec2& value) {
  const Rect* outer = Outer();
  // Takes off what the anchors span: 150 wanted between anchors 0 and 1 in a parent 200 wide makes
  // a delta of -50.
  SetSizeDelta(value - (outer ? outer->Size() : glm::vec2(0)) * (Settled().anchorMax - anchorMin));
}

bool Rect::Contains(const glm::vec2& local) const {
  const glm::vec2 low = Low(), high = High();
  // The upper and right edges are outside, so a point on the border of two touching rectangles
  // belongs to one of them.
  return local.x >= low.x && local.y >= low.y && local.x < high.x && local.y < high.y;
}

}  // namespace Engine
