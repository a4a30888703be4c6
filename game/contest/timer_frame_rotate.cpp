/*
 * Turns a frame clockwise by 90 degrees at a time, each finished turn starting the next until the
 * view is disabled or stopped.
 */
#include "game/contest/timer_frame_rotate.h"

#include "engine/classes/class_info.h"
#include "engine/tween/tweens.h"
#include "engine/world/object.h"

namespace Game {

LUMO_CLASS(TimerFrameRotate);

void TimerFrameRotate::OnEnable() {
  GameView::OnEnable();
  if (isAuto) StartRotate();
}

void TimerFrameRotate::OnDisable() {
  StopRotate();
  GameView::OnDisable();
}

void TimerFrameRotate::StartRotate() {
  // Only the change from resting to turning starts a chain; a second call would otherwise run two
  // chains on one frame.
  if (!std::exchange(m_isRotating, true)) Turn();
}

void TimerFrameRotate::StopRotate() {
  if (std::exchange(m_isRotating, false) && m_TimeFrame) Tweens::CancelAll(*m_TimeFrame);
}

void TimerFrameRotate::Turn() {
  const auto next = m_TimeFrame->LocalAngles() - glm::vec3(0, 0, 90);
  Tweens::RotateLocal(*m_TimeFrame, next, 0.5).Ease(Engine::Ease::OutBack).Delay(0.3).OnEnd([this] { Turn(); });
}

}  // namespace Game
