/*
 * Lets one finger carry `m_DragTrans` and brings it home afterwards. The drag events pass through
 * a check of finger and state to the `OnLM` hooks; the end runs through `StopDrag` and `GoBack` to
 * `OnMoveBackFinish`. `isDragging` lasts until the finger's part is over, `m_InDrag` until the
 * thing is home, so no new drag begins on the way back.
 */
#include "shell/lists/lumo_ui_drag_button.h"

#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "shell/control/lumo_main_controller.h"

namespace RezeZedi {

LUMO_CLASS(LumoUIDragButton);

namespace {
/// Units of the world a second.
constexpr float wayBackSpeed = 30;
}  // namespace

void LumoUIDragButton::OnRegister() {
  LumoUINormalButton::OnRegister();
  if (!m_DragTrans) m_DragTrans = GetObject();
}

void LumoUIDragButton::OnDisable() {
  LumoUINormalButton::OnDisable();
  // No end of the drag will be told, and no routine brings it back.
  if (m_InDrag) InitStatus();
}

// For a drag under way, as it returns to the place noted at the start. Touch is given back here
// because `MoveBack` may have been cut short after taking it.
void LumoUIDragButton::InitStatus() {
  isDragging = false;
  LumoMainController::SetTouchEnable(*this, true);
  if (m_DragTrans) m_DragTrans->SetLocalPosition(m_StartLocalPos);
  OnMoveBackFinish();
}

void LumoUIDragButton::OnPointerClick(Engine::PointerEvent& event) {
  if (!event.isDragged) LumoUINormalButton::OnPointerClick(event);
}

void LumoUIDragButton::OnClick() { PlaySoundAt(AudioPlayType::Click); }

void LumoUIDragButton::OnBeginDrag(Engine::PointerEvent& event) {
  if (m_InDrag) return;
  // Noted before the hook, which may already end the drag.
  finger = event.id;
  OnLMDragStart(event);
}

void LumoUIDragButton::OnDrag(Engine::PointerEvent& event) {
  if (isDragging && event.id == finger) OnLMDragMove(event);
}

void LumoUIDragButton::OnEndDrag(Engine::PointerEvent& event) {
  if (isDragging && event.id == finger) OnLMDragEnd(event);
}

void LumoUIDragButton::OnLMDragStart(Engine::PointerEvent&) {
  m_InDrag = isDragging = true;
  m_StartLocalPos = m_DragTrans->LocalPosition();
  OnButtonPress(false);
}

void LumoUIDragButton::OnLMDragMove(Engine::PointerEvent& event) {
  if (auto* canvas = Engine::Canvas::Of(*m_DragTrans)) m_DragTrans->SetPosition(canvas->ScreenToWorld(event.position));
}

void LumoUIDragButton::OnLMDragEnd(Engine::PointerEvent&) { StopDrag(); }

void LumoUIDragButton::StopDrag() {
  // Goes back only once: if a hook stopped the drag early, lifting the finger later finds
  // `isDragging` off.
  if (std::exchange(isDragging, false)) GoBack();
}

void LumoUIDragButton::GoBack() { StartRoutine(MoveBack()); }

Routine LumoUIDragButton::MoveBack() {
  if (m_EnableBackAnimation) {
    LumoMainController::SetTouchEnable(*this, false);
    const auto* parent = m_DragTrans->Parent();
    // The speed counts in world units, so the way is measured there too: 15 units take 15 / 30 =
    // 0.5 seconds.
    const glm::vec3 home = parent ? parent->ToWorld(m_StartLocalPos) : m_StartLocalPos;
    const float seconds = glm::distance(m_DragTrans->Position(), home) / wayBackSpeed;
    co_yield Tweens::MoveLocal(*m_DragTrans, m_StartLocalPos, seconds).Ease(Ease::Linear);
    LumoMainController::SetTouchEnable(*this, true);
  }
  // Without the animation this alone brings it home, at once.
  m_DragTrans->SetLocalPosition(m_StartLocalPos);
  OnMoveBackFinish();
}

// Overrides have to call this, or `m_InDrag` stays on and the button takes neither touch nor drag.
void LumoUIDragButton::OnMoveBackFinish() {
  m_InDrag = false;
  OnButtonPress(false);
}

}  // namespace RezeZedi
