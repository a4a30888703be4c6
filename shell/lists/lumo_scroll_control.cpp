/*
 * Runs a scrolling grid whose content can be swapped, scrolled to a place, and dragged out and
 * back in. LoadItemList keeps a load function; Exchange slides the old items down, LoadNow clears
 * and fills, and the new ones slide up. EndExchange closes this, whether it ran through or was cut
 * short. A drag goes through TakeOut, which hands the item to the drag root, and Insert, which
 * leads to Rearrange. Both paths switch the grid's layout off for a while and rely on it being
 * switched on again.
 */
#include "shell/lists/lumo_scroll_control.h"

#include <algorithm>
#include <climits>
#include <cmath>
#include <vector>

#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/lists/lumo_scroll_drag_button.h"

namespace RezeZedi {

LUMO_CLASS(LumoScrollControl);

using Engine::Object;
using Engine::Rect;
using Engine::ScrollView;

void LumoScrollControl::OnCreate() {
  if (!m_ScrollRect) m_ScrollRect = Get<ScrollView>();
  if (!m_GridGroup) m_GridGroup = GetInChildren<Engine::Grid>(true);
}

void LumoScrollControl::OnEnable() {
  if (m_DragRootObj) m_DragRootObj->SetActive(true);
}

void LumoScrollControl::OnDisable() {
  if (GetObject().IsGone()) return;
  // Cut short, the exchange still has to load what is waiting and give back scrolling and touches.
  if (isExchanging) EndExchange();
  // What a finger carries doesn't stay behind.
  if (m_DragRootObj) {
    for (auto* item : m_DragRootObj->GetAllInChildren<LumoScrollDragButton>())
      if (item->InDrag()) item->InitStatus();
    m_DragRootObj->SetActive(false);
  }
  moveRoutine.Stop();
  // The stopped routine may have left the layout off.
  SetGridEnable(true);
}

void LumoScrollControl::OnDestroy() {
  // It hangs under the canvas and not under this object, so it has to be destroyed separately.
  if (m_DragRootObj) GetWorld().Destroy(*m_DragRootObj);
}

DragMoveType LumoScrollControl::DragType() const {
  if (!m_ScrollRect->vertical) return DragMoveType::Horizontal;
  return m_ScrollRect->horizontal ? DragMoveType::Both : DragMoveType::Vertical;
}

void LumoScrollControl::InitSize() {
  const glm::vec2 needed = m_GridGroup->PreferredSize();
  auto& rect = *Rect::Of(m_GridGroup->GetObject());
  if (m_ScrollRect->horizontal) rect.SetWidth(needed.x);
  else if (m_ScrollRect->vertical) rect.SetHeight(needed.y);
}

void LumoScrollControl::Clear() {
  for (auto* holder : {&m_GridGroup->GetObject(), m_DragRootObj.Get()})
    if (holder)
      for (auto& item : holder->Children()) GetWorld().Destroy(*item);
  moveRoutine.Stop();
  SetGridEnable(true);
}

// A load that is still waiting is replaced by the newer one and never runs. When the list isn't
// live no routine is started, and the load runs at once.
void LumoScrollControl::LoadItemList(std::function<void()> load) {
  nextLoad = std::move(load);
  if (!IsLive()) return LoadNow();
  isExchanging = true;
  exchange.Stop();
  exchange = StartRoutine(Exchange());
}

Routine LumoScrollControl::Exchange() {
  if (blocksTouches) LumoMainController::SetTouchEnable(*this, false);
  m_ScrollRect->SetEnabled(false);
  auto& content = *Rect::Of(m_GridGroup->GetObject());
  const glm::vec2 down(0, Rect::Of(GetObject())->Height());
  if (m_GridGroup->GetObject().ChildCount() > 0) {
    // Clear, called from LoadNow, switches it on again.
    SetGridEnable(false);
    co_yield SlideTo(content.AnchoredPosition() - down).Ease(Ease::InQuad);
  }
  LoadNow();
  // Read after the load, because the new size and the scroll to the top can move the content.
  const glm::vec2 home = content.AnchoredPosition();
  content.SetAnchoredPosition(home - down);
  co_yield SlideTo(home);
  EndExchange();
}

// Cancels the slide before it, so that two never pull at the content. The reference lets the
// caller set an ease and wait for the end.
Engine::TweenHandle& LumoScrollControl::SlideTo(const glm::vec2& place) {
  slide.Cancel();
  slide = Tweens::Property(*Rect::Of(m_GridGroup->GetObject()), &Rect::AnchoredPosition, &Rect::SetAnchoredPosition,
                           place, slideTime);
  return slide;
}

void LumoScrollControl::LoadNow() {
  Clear();
  // One that fails must not leave the player without touches.
  Engine::World::Guard(this, "a list", std::exchange(nextLoad, {}));
  InitSize();
  // The y share counts from the bottom, so 1 is the top.
  m_ScrollRect->SetPosition({0, 1});
}

void LumoScrollControl::EndExchange() {
  isExchanging = false;
  exchange.Stop();
  slide.Cancel();
  // Still set only when the exchange was stopped before its own LoadNow, which empties it.
  if (nextLoad) LoadNow();
  m_ScrollRect->SetPosition({0, 1});
  m_ScrollRect->SetEnabled(true);
  LumoMainController::SetTouchEnable(*this, true);
}

void LumoScrollControl::ScrollTo(const glm::vec2& place, std::function<void()> onEnd) {
  const glm::vec2 window = Rect::Of(GetObject())->Size(), whole = Rect::Of(m_GridGroup->GetObject())->Size();
  // At least 1, so that content smaller than the window doesn't divide by zero or turn the sign.
  const glm::vec2 hidden = glm::max(whole - window, 1.0f);
  // Brings the place to the middle of the window as far as the ends allow. With a window 400 high,
  // content of 1000 and a place at y -500, the share is (500 - 200) / 600 = 0.5.
  const glm::vec2 share = glm::clamp((glm::vec2(place.x, -place.y) - window / 2.0f) / hidden, 0.0f, 1.0f);
  Tweens::Property(*m_ScrollRect, &ScrollView::Position, &ScrollView::SetPosition, glm::vec2(share.x, 1 - share.y), 0.3)
      .Ease(Ease::InOutQuad)
      .OnEnd(std::move(onEnd));
}

Object& LumoScrollControl::DragRootObj() {
  if (!m_DragRootObj) {
    // Beside the list and not in it, where its edges would cut off what is carried across them.
    auto* canvas = Engine::Canvas::Of(GetObject());
    m_DragRootObj = GetWorld().Create("Dragroot", canvas ? &canvas->GetObject() : nullptr);
    m_DragRootObj->layer = GetObject().layer;
    Rect::Ensure(*m_DragRootObj);
  }
  return *m_DragRootObj;
}

bool LumoScrollControl::IsOver(const glm::vec2& screenPoint) const {
  const auto* canvas = Engine::Canvas::Of(GetObject());
  return canvas && Rect::Of(GetObject())->Contains(glm::vec2(GetObject().ToLocal(canvas->ScreenToWorld(screenPoint))));
}

void LumoScrollControl::TakeOut(Object& item) {
  if (item.Parent() == &m_GridGroup->GetObject()) {
    // The layout stays off after this, so the other items don't close the gap while one is
    // carried.
    moveRoutine.Stop();
    SetGridEnable(false);
  }
  // As the last sibling it is drawn over the rest of the canvas.
  DragRootObj().SetSiblingIndex(INT_MAX);
  item.SetParent(&DragRootObj());
}

bool LumoScrollControl::InDrag() const {
  if (!m_DragRootObj) return false;
  const auto items = m_DragRootObj->GetAllInChildren<LumoScrollDragButton>();
  return std::any_of(items.begin(), items.end(), [](auto* item) { return item->InDrag(); });
}

void LumoScrollControl::Insert(Object& item, int index) {
  item.SetParent(&m_GridGroup->GetObject());
  item.SetSiblingIndex(index);
  UpdateGrid();
}

// Finds the index from where the item was dropped, by counting the items that come before that
// place.
void LumoScrollControl::Insert(Object& item) {
  const glm::vec2 pitch = m_GridGroup->cell + m_GridGroup->spacing;
  // Lines are columns, counted along x, when the grid fills columns; otherwise they are rows,
  // counted along y.
  const int along = m_GridGroup->fillsColumns ? 0 : 1, across = 1 - along;
  const auto& items = m_GridGroup->GetObject().Children();
  const glm::vec3 place = m_GridGroup->GetObject().ToLocal(item.Position());
  // It comes after those of earlier lines, and after those before it in its own.
  const auto index = std::count_if(items.begin(), items.end(), [&](auto& other) {
    // Measured in cells, with y turned so that down is positive. In rows with a pitch of 110, an
    // item dropped 120 below another gives 1.09, rounded to 1, a later line; 30 below gives 0.27,
    // rounded to 0, and x decides.
    const glm::vec2 way = glm::vec2(place - other->LocalPosition()) / pitch * glm::vec2(1, -1);
    const float lines = std::round(way[along]);
    return lines > 0 || (lines == 0 && way[across] > 0);
  });
  Insert(item, static_cast<int>(index));
}

void LumoScrollControl::UpdateGrid() {
  moveRoutine.Stop();
  // When it isn't live nothing glides, and the layout alone places the items.
  if (IsLive()) moveRoutine = StartRoutine(Rearrange());
}

Routine LumoScrollControl::Rearrange() {
  const auto& items = m_GridGroup->GetObject().Children();
  std::vector<glm::vec3> places;
  // World positions, since InitSize may shift the content that the local ones are measured from.
  for (auto& item : items) places.push_back(item->Position());

  // The layout says where each belongs; from where they lie they glide there.
  SetGridEnable(false);
  SetGridEnable(true);
  InitSize();
  Engine::Layout::SettleAll();
  // Left on, the layout could pull the items away from their glide.
  SetGridEnable(false);
  // There is no yield since the places were noted, so the indexes still match.
  for (size_t i = 0; i < items.size(); ++i) {
    const glm::vec3 home = items[i]->LocalPosition();
    items[i]->SetPosition(places[i]);
    Tweens::MoveLocal(*items[i], home, 0.2);
  }
  // Longer than the glide of 0.2, so the items have arrived before the layout takes over.
  co_yield Engine::Seconds(0.3);
  // While another item is carried the layout stays off, as TakeOut left it.
  if (!InDrag()) SetGridEnable(true);
}

}  // namespace RezeZedi
