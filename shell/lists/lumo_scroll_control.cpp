#include "shell/lists/lumo_scroll_control.h"

#include <algorithm>
#include <climits>
#include <vector>

#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"

namespace RezeZedi {

LUMO_CLASS(LumoScrollControl);

using Engine::Object;
using Engine::Rect;

void LumoScrollControl::OnCreate() {
  if (!m_ScrollRect) m_ScrollRect = Get<Engine::ScrollView>();
  if (!m_GridGroup) m_GridGroup = GetInChildren<Engine::Grid>(true);
}

void LumoScrollControl::OnDestroy() {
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
  itemsOut = 0;
  moveRoutine.Stop();
  SetGridEnable(true);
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
    ++itemsOut;
    moveRoutine.Stop();
    SetGridEnable(false);
  }
  DragRootObj().SetSiblingIndex(INT_MAX);
  item.SetParent(&DragRootObj());
}

void LumoScrollControl::Insert(Object& item, int index) {
  item.SetParent(&m_GridGroup->GetObject());
  item.SetSiblingIndex(index);
  CloseGap();
}

void LumoScrollControl::CloseGap() {
  itemsOut = std::max(itemsOut - 1, 0);
  moveRoutine.Stop();
  if (IsLive()) moveRoutine = StartRoutine(Rearrange());
}

Routine LumoScrollControl::Rearrange() {
  const auto& items = m_GridGroup->GetObject().Children();
  std::vector<glm::vec3> places;
  for (auto& item : items) places.push_back(item->Position());

  // The layout says where each belongs; from where they lie they glide there.
  SetGridEnable(false);
  SetGridEnable(true);
  InitSize();
  Engine::Layout::SettleAll();
  SetGridEnable(false);
  for (size_t i = 0; i < items.size(); ++i) {
    const glm::vec3 home = items[i]->LocalPosition();
    items[i]->SetPosition(places[i]);
    Tweens::MoveLocal(*items[i], home, 0.2);
  }
  co_yield Engine::Seconds(0.3);
  if (itemsOut == 0) SetGridEnable(true);
}

}  // namespace RezeZedi
