#include "shell/lists/lumo_scroll_drag_button.h"

#include <cmath>

namespace RezeZedi {

LUMO_CLASS(LumoScrollDragButton);

void LumoScrollDragButton::OnRegister() {
  LumoUIDragButton::OnRegister();
  if (!m_ScrollView) m_ScrollView = GetInParents<LumoScrollControl>();
}

void LumoScrollDragButton::OnDisable() {
  // The list would wait for the finger for ever.
  Engine::PointerEvent end;
  if (m_InDrag && !IsOut() && m_ScrollView) m_ScrollView->m_ScrollRect->OnEndDrag(end);
  LumoUIDragButton::OnDisable();
}

void LumoScrollDragButton::OnDragPossible(Engine::PointerEvent& event) {
  m_ScrollView->m_ScrollRect->OnDragPossible(event);
}

DragMoveType LumoScrollDragButton::GetMoveType(const glm::vec2& way) const {
  if (m_DefaultDragType == DragMoveType::Both) return DragMoveType::Both;
  const float angle = glm::degrees(std::atan2(std::abs(way.y), std::abs(way.x)));
  return angle > MaxAngel ? DragMoveType::Vertical : DragMoveType::Horizontal;
}

bool LumoScrollDragButton::IsListItem() const { return m_StartParent == &m_ScrollView->m_GridGroup->GetObject(); }

void LumoScrollDragButton::OnLMDragStart(Engine::PointerEvent& event) {
  LumoUIDragButton::OnLMDragStart(event);
  const auto type = GetMoveType(event.position - event.pressPosition);
  if (type == m_ScrollView->DragType() || type != m_DefaultDragType) {
    m_ScrollView->m_ScrollRect->OnBeginDrag(event);
    return;
  }
  m_StartParent = m_DragTrans->Parent();
  startSiblingIndex = m_DragTrans->SiblingIndex();
  m_ScrollView->TakeOut(*m_DragTrans);
  OnLMDragMove(event);
  OnStartDarg(event);
}

void LumoScrollDragButton::OnLMDragMove(Engine::PointerEvent& event) {
  if (IsOut()) LumoUIDragButton::OnLMDragMove(event);
  else m_ScrollView->m_ScrollRect->OnDrag(event);
}

void LumoScrollDragButton::OnLMDragEnd(Engine::PointerEvent& event) {
  if (!IsOut()) {
    m_ScrollView->m_ScrollRect->OnEndDrag(event);
  } else if (m_ScrollView->Enable_Stay_Outside && IsListItem() && !m_ScrollView->IsOver(event.position)) {
    m_StartParent = nullptr;
    m_ScrollView->CloseGap();
  }
  LumoUIDragButton::OnLMDragEnd(event);
}

void LumoScrollDragButton::GoBack() {
  if (!IsOut()) {
    OnMoveBackFinish();
  } else if (IsListItem()) {
    m_ScrollView->Insert(*m_DragTrans, startSiblingIndex);
    OnMoveBackFinish();
  } else {
    // A picture of the item, say, that was carried away in its place.
    m_DragTrans->SetParent(m_StartParent.Get());
    m_DragTrans->SetSiblingIndex(startSiblingIndex);
    LumoUIDragButton::GoBack();
  }
}

void LumoScrollDragButton::OnMoveBackFinish() {
  m_StartParent = nullptr;
  LumoUIDragButton::OnMoveBackFinish();
}

}  // namespace RezeZedi
