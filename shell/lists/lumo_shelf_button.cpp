/*
 * Dresses a button from a `LumoShelfItem` and turns what the finger does into its list's `Tapped`
 * and `Pulled`. `Show` has to come before any tap or pull, since both go through `list`. While the
 * badge is locked, a tap or a pull sets the badge to work instead and the list hears nothing of
 * it. `isPulled` brackets each pull, so that its end is told once, whichever way the drag is over.
 */
#include "shell/lists/lumo_shelf_button.h"

#include <algorithm>

#include "engine/ui/canvas.h"
#include "shell/lists/lumo_shelf_list.h"
#include "shell/load/lumo_sprite.h"

namespace RezeZedi {

LUMO_CLASS(LumoShelfButton);

using Engine::GesturePhase;

void LumoShelfButton::Show(LumoShelfList& owner, const LumoShelfItem& item, bool chosen) {
  list = owner;
  id = GetObject().name = item.id;
  // The last icon repeats: three pictures and two icons take icons 0, 1, 1. Without icons the
  // pictures stay as they are, and `size() - 1` is never taken of an empty list.
  if (!item.icons.empty())
    for (size_t i = 0; i < m_Icons.size(); ++i)
      LumoSprite::SetSprite(*m_Icons[i], item.icons[std::min(i, item.icons.size() - 1)]);
  if (caption) caption->SetKey(item.caption);
  SetChosen(chosen);

  if (!m_ButtonState) m_ButtonState = GetInChildren<LumoLockableStateControl>(true);
  if (!m_ButtonState) return;
  auto lock = item.lock;
  if (lock.itemId.empty()) lock.itemId = id;
  // Paid for while it is chosen, as clothes that she came in, it stays chosen.
  m_ButtonState->OnReleased = [this] {
    if (!isChosen) list->Tapped.Raise(*this);
  };
  m_ButtonState->InitState(std::move(lock), owner.locks);
}

void LumoShelfButton::SetChosen(bool value) {
  isChosen = value;
  if (m_Select) m_Select->SetActive(value);
}

bool LumoShelfButton::IsTouchEnabled() const {
  // Before `Show` there is no list to ask.
  const bool rests = (restsWhenChosen && isChosen) || (list && (list->rests || list->Control().IsExchanging()));
  return !rests && LumoScrollDragButton::IsTouchEnabled();
}

void LumoShelfButton::OnClick() {
  LumoScrollDragButton::OnClick();
  if (IsLocked()) m_ButtonState->Work();
  else list->Tapped.Raise(*this);
}

// Asked only when the item is about to leave, so a locked one still scrolls the list. `rests` may
// have been set since the finger went down, hence it is asked again here.
bool LumoShelfButton::MayLeave() {
  if (list->rests) return false;
  if (!IsLocked()) return true;
  m_ButtonState->Work();
  return false;
}

void LumoShelfButton::OnStartDarg(Engine::PointerEvent&) {
  PlayTapSound();
  // A picture of it shows only in the hand.
  m_DragTrans->SetActive(true);
  // Set only here, so a drag that scrolls the list never raises `Pulled`.
  isPulled = true;
  TellPull(GesturePhase::Started);
}

void LumoShelfButton::OnLMDragMove(Engine::PointerEvent& event) {
  LumoScrollDragButton::OnLMDragMove(event);
  if (isPulled) TellPull(GesturePhase::Updated);
}

void LumoShelfButton::OnLMDragEnd(Engine::PointerEvent& event) {
  // Before the base, which may send the item home or hide its picture: the end has to be told from
  // where it was let go.
  EndPull();
  LumoScrollDragButton::OnLMDragEnd(event);
}

void LumoShelfButton::InitStatus() {
  EndPull();
  LumoScrollDragButton::InitStatus();
}

void LumoShelfButton::EndPull() {
  // The flag falls before anybody is told, so a listener that calls `InitStatus` causes no second
  // end.
  if (std::exchange(isPulled, false)) TellPull(GesturePhase::Ended);
}

void LumoShelfButton::OnMoveBackFinish() {
  LumoScrollDragButton::OnMoveBackFinish();
  if (m_DragTrans && m_DragTrans != &GetObject()) m_DragTrans->SetActive(false);
}

void LumoShelfButton::TellPull(GesturePhase phase) {
  const auto& held = tip ? *tip : *m_DragTrans;
  if (auto* canvas = Engine::Canvas::Of(held); canvas && list)
    list->Pulled.Raise(*this, phase, canvas->WorldToScreen(held.Position()));
}

}  // namespace RezeZedi
