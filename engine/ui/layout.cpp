/*
 * Sizes and places the children of rows, columns and grids, and fits rectangles to what they hold.
 * Enabled layouts and fitters stand in two lists, which `SettleAll` walks until a turn changes
 * nothing. A layout takes a fingerprint of its settings and its children's sizes and calls `Place`
 * only when that differs. Corners are counted downwards from the upper left until they are turned
 * into anchored positions or offsets.
 */
#include "engine/ui/layout.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/graphic.h"

namespace Engine {
namespace {

std::vector<Layout*> layouts;
std::vector<ContentFitter*> fitters;

glm::vec2 PreferredSizeOf(const Rect& rect, float width) {
  if (auto* layout = rect.Get<Layout>()) return layout->PreferredSize();
  if (auto* graphic = rect.Get<Graphic>()) return graphic->PreferredSize(width);
  return rect.Size();
}

glm::vec2 Around(const glm::vec4& padding) { return {padding.x + padding.z, padding.y + padding.w}; }

}  // namespace

LUMO_CLASS(Layout);
LUMO_CLASS(LineLayout);
LUMO_CLASS(Row);
LUMO_CLASS(Column);
LUMO_CLASS(Grid);
LUMO_CLASS(ContentFitter);

void Layout::OnEnable() {
  Rect::Ensure(GetObject());
  settledPrint = 0;
  layouts.push_back(this);
}

void Layout::OnDisable() { std::erase(layouts, this); }

void Layout::SettleAll() {
  // Contents decide about what holds them, and that about its contents again; three levels settle in as many turns.
  constexpr int turns = 8;
  // Neither list may change during the walk, so nothing that `Settle` calls may enable or disable
  // a layout or fitter. Sizes that keep driving each other stop after the last turn.
  for (int turn = 0; turn < turns; ++turn) {
    bool changed = false;
    for (auto at = fitters.rbegin(); at != fitters.rend(); ++at)
      if (!(*at)->IsGone()) changed |= (*at)->Settle();
    for (auto* layout : layouts)
      if (!layout->IsGone()) changed |= layout->Settle();
    if (!changed) return;
  }
}

bool Layout::Settle() {
  Fingerprint print;
  Describe(print);
  print.Add(padding).Add(alignment).Add(Rect::Ensure(GetObject()).Size());
  EachChild([&](Rect& child) { print.Add(&child).Add(child.Size()); });
  if (print.Value() == settledPrint) return false;
  // Taken before `Place` runs: if that resizes children, the next turn finds another print and
  // places once more. Positions are not part of it, so a child moved by other code stays there
  // until something else changes.
  settledPrint = print.Value();
  placed.clear();
  EachChild([&](Rect& child) { placed.push_back(child.weak_from_this()); });
  Place();
  return true;
}

int Layout::ChildCount() const {
  int count = 0;
  EachChild([&](Rect&) { ++count; });
  return count;
}

glm::vec2 Layout::Corner(const glm::vec2& needed) const {
  const glm::vec2 room = Rect::Of(GetObject())->Size() - Around(padding) - needed;
  const int place = static_cast<int>(alignment);
  // The alignment counts 0 to 8 row by row, so 5 is right and halfway down: 50 x 20 in a room of
  // 200 x 100 without padding gets the corner (150, 40).
  return glm::vec2(padding) + room * glm::vec2(place % 3, place / 3) / 2.0f;
}

void Layout::PlaceChild(Rect& child, const glm::vec2& corner) {
  // Read first, as new anchors can change the size of a stretched child. The corner (10, 20) with
  // a size of 100 x 40 and a pivot in the middle gives (60, -40).
  const glm::vec2 size = child.Size(), pivot = child.Pivot();
  child.SetAnchors({0, 1}, {0, 1});
  child.SetSizeDelta(size);
  child.SetAnchoredPosition({corner.x + pivot.x * size.x, -corner.y - (1 - pivot.y) * size.y});
}

glm::vec2 LineLayout::PreferredSize() const {
  const int axis = Axis(), across = 1 - axis;
  glm::vec2 size(0);
  size[axis] = spacing * static_cast<float>(std::max(ChildCount(), 1) - 1);
  EachChild([&](Rect& child) {
    const glm::vec2 own = sizesChildren ? PreferredSizeOf(child, axis == 1 ? child.Width() : 0) : child.Size();
    size[axis] += own[axis];
    size[across] = std::max(size[across], own[across]);
  });
  return size + Around(padding);
}

void LineLayout::Describe(Fingerprint& print) const {
  print.Add(spacing).Add(sizesChildren);
  // A text that grows has to change the print before its rectangle has changed.
  if (sizesChildren) print.Add(PreferredSize());
}

void LineLayout::Place() {
  const int axis = Axis(), across = 1 - axis;
  const glm::vec2 own = Rect::Of(GetObject())->Size() - Around(padding);
  glm::vec2 needed(0);
  // There is one gap fewer than children: three of 40 with gaps of 10 need -10 + 3 * 50 = 140.
  needed[axis] = -spacing;
  EachChild([&](Rect& child) {
    if (sizesChildren) {
      glm::vec2 size = PreferredSizeOf(child, axis == 1 ? own.x : 0);
      // A text in a column is as wide as the column, and then as high as it needs to be.
      if (axis == 1 && own.x > 0) size.x = own.x;
      child.SetSize(size);
    }
    needed[axis] += child.Size()[axis] + spacing;
  });
  float next = Corner(needed)[axis];
  const float width = Rect::Of(GetObject())->Width();
  EachChild([&](Rect& child) {
    const glm::vec2 size = child.Size();
    const bool spans = axis == 1 && child.AnchorMin().x == 0 && child.AnchorMax().x == 1;
    glm::vec2 alone(0);
    // Across the line each child is aligned by itself, whatever the others measure.
    alone[across] = size[across];
    glm::vec2 corner = Corner(alone);
    corner[axis] = next;
    if (spans) {
      // It stays as wide as the column, whatever becomes of that.
      child.SetAnchors({0, 1}, {1, 1});
      // The right offset counts from the right edge: in a column 200 wide, a child of 180 at 10
      // gets 10 + 180 - 200 = -10.
      child.SetOffsets({corner.x, -corner.y - size.y}, {corner.x + size.x - width, -corner.y});
    } else {
      PlaceChild(child, corner);
    }
    next += size[axis] + spacing;
  });
}

glm::ivec2 Grid::Cells(int children) const {
  int columns = std::max(count, 1);
  const int rows = std::max(count, 1);
  if (constraint == GridConstraint::Rows) {
    columns = (children + rows - 1) / rows;
    return {columns, rows};
  }
  if (constraint == GridConstraint::Flexible) {
    const float room = Rect::Of(GetObject())->Width() - Around(padding).x;
    // The last cell needs no gap, so one is added to the room: 320 with cells of 100 and gaps of
    // 10 gives 330 / 110 = 3. The small extra keeps rounding errors from costing a column.
    columns =
        std::max(1, static_cast<int>(std::floor((room + spacing.x + 0.001f) / std::max(cell.x + spacing.x, 0.001f))));
  }
  return {columns, (children + columns - 1) / columns};
}

glm::vec2 Grid::Needed(const glm::ivec2& cells) const {
  return glm::max(glm::vec2(cells) * (cell + spacing) - spacing, 0.0f);
}

glm::vec2 Grid::PreferredSize() const { return Needed(Cells(ChildCount())) + Around(padding); }

void Grid::Describe(Fingerprint& print) const {
  print.Add(cell).Add(spacing).Add(constraint).Add(count).Add(fillsColumns);
}

void Grid::Place() {
  const int children = ChildCount();
  const auto cells = Cells(children);
  // Only cells in use count: two children in a grid of five columns are aligned as a block of two.
  const glm::vec2 corner = Corner(Needed(glm::min(cells, children)));
  int i = 0;
  EachChild([&](Rect& child) {
    const glm::ivec2 at = fillsColumns ? glm::ivec2(i / cells.y, i % cells.y) : glm::ivec2(i % cells.x, i / cells.x);
    child.SetSize(cell);
    PlaceChild(child, corner + glm::vec2(at) * (cell + spacing));
    ++i;
  });
}

void ContentFitter::OnEnable() {
  Rect::Ensure(GetObject());
  fitters.push_back(this);
}

void ContentFitter::OnDisable() { std::erase(fitters, this); }

bool ContentFitter::Settle() {
  auto& rect = Rect::Ensure(GetObject());
  // A width to be fitted is passed as 0, which means no limit; a fixed one is passed on, so that a
  // graphic can find its height for it.
  const glm::vec2 old = rect.Size(), wanted = PreferredSizeOf(rect, width ? 0 : old.x);
  const glm::vec2 size(width ? wanted.x : old.x, height ? wanted.y : old.y);
  // Tiny differences must not count as changes, or rounding could use up the turns of `SettleAll`.
  if (glm::all(glm::lessThan(glm::abs(size - old), glm::vec2(0.01f)))) return false;
  rect.SetSize(size);
  return true;
}

}  // namespace Engine
