#include "shell/lists/lumo_scroll_drag_button.h"

#include <cmath>

#include "engine/world/world.h"

namespace RezeZedi {

LUMO_CLASS(LumoScrollDragButton);

void LumoScrollDragButton::OnRegister() {
  LumoUIDragButton::OnRegister();
  if (!m_ScrollView) m_ScrollView = GetInParents<LumoScrollControl>();
}

void LumoScrollDragButton::InitStatus() {
  if (GetObject().IsGone()) {
    // A picture of it that was carried ends with it.
    if (m_DragTrans) GetWorld().Destroy(*m_DragTrans);
  } else if (IsOut()) {
    PutBack();
  } else {
    // The list would wait for the finger for ever.
    Engine::PointerEvent end;
    end.id = finger;
    if (m_ScrollView) m_ScrollView->m_ScrollRect->OnEndDrag(end);
    m_StartLocalPos = m_DragTrans->LocalPosition();
  }
  LumoUIDragButton::InitStatus();
}

void LumoScrollDragButton::OnDragPossible(Engine::PointerEvent& event) {
  m_ScrollView->m_ScrollRect->OnDragPossible(event);
}

DragMoveType LumoScrollDragButton::GetMoveType(const glm::vec2& way) const {
  if (m_DefaultDragType == DragMoveType::Both) return DragMoveType::Both;
  const float angle = glm::degrees(std::atan2(std::abs(way.y), std::abs(way.x)));
  // An exact diagonal isn't steeper, however the way was rounded.
  return angle > MaxAngel + 0.01f ? DragMoveType::Vertical : DragMoveType::Horizontal;
}

bool LumoScrollDragButton::IsWhole() const {
  // A picture that is gone went with its button.
  return !m_DragTrans || m_DragTrans == &GetObject() || GetObject().IsBelow(*m_DragTrans);
}

bool LumoScrollDragButton::EnableBack(const glm::vec2& position) const {
  return AutoBack || !m_EnableSetPos || !IsWhole() || !m_ScrollView->Enable_Stay_Outside ||
         m_ScrollView->IsOver(position);
}

void LumoScrollDragButton::OnLMDragStart(Engine::PointerEvent& event) {
  if (!m_EnableDrag) return;
  LumoUIDragButton::OnLMDragStart(event);
  const auto type = GetMoveType(event.position - event.pressPosition);
  if (type == m_ScrollView->DragType() || type != m_DefaultDragType) {
    m_ScrollView->m_ScrollRect->OnBeginDrag(event);
    return;
  }
  if (!MayLeave()) return StopDrag();
  m_StartParent = m_DragTrans->Parent();
  startSiblingIndex = m_DragTrans->SiblingIndex();
  startScale = m_DragTrans->LocalScale();
  m_ScrollView->TakeOut(*m_DragTrans);
  // Nobody hears of a movement before the start.
  if (m_EnableSetPos) LumoUIDragButton::OnLMDragMove(event);
  OnStartDarg(event);
}

void LumoScrollDragButton::OnLMDragMove(Engine::PointerEvent& event) {
  if (!IsOut()) m_ScrollView->m_ScrollRect->OnDrag(event);
  else if (m_EnableSetPos) LumoUIDragButton::OnLMDragMove(event);
}

void LumoScrollDragButton::OnLMDragEnd(Engine::PointerEvent& event) {
  if (!IsOut()) {
    m_ScrollView->m_ScrollRect->OnEndDrag(event);
  } else if (!EnableBack(event.position)) {
    m_StartParent = nullptr;
    m_ScrollView->UpdateGrid();
  }
  LumoUIDragButton::OnLMDragEnd(event);
}

void LumoScrollDragButton::GoBack() {
  if (!IsOut()) return OnMoveBackFinish();
  const bool fromOutside = m_StartParent == &m_ScrollView->DragRootObj();
  if (IsWhole() && (fromOutside || m_ScrollView->Enable_Insert_Action)) {
    m_StartParent = nullptr;
    if (fromOutside) m_ScrollView->Insert(*m_DragTrans);
    else m_ScrollView->Insert(*m_DragTrans, startSiblingIndex);
    return OnMoveBackFinish();
  }
  PutBack();
  LumoUIDragButton::GoBack();
}

void LumoScrollDragButton::PutBack() {
  m_DragTrans->SetParent(m_StartParent.Get());
  m_DragTrans->SetSiblingIndex(startSiblingIndex);
  // A picture leaves its button while that is pressed small, and finds it grown again.
  if (!IsWhole()) m_DragTrans->SetLocalScale(startScale);
}

void LumoScrollDragButton::OnMoveBackFinish() {
  // Unless the list was filled anew meanwhile.
  if (IsOut() && IsWhole() && !m_ScrollView->m_GridGroup->IsEnabled()) m_ScrollView->UpdateGrid();
  m_StartParent = nullptr;
  LumoUIDragButton::OnMoveBackFinish();
}

}  // namespace RezeZedi
