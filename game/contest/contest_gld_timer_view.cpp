/*
 * Shows the time left until a timer's target and keeps a ring filling and emptying until the
 * object is disabled.
 */
#include "game/contest/contest_gld_timer_view.h"

#include "engine/base/format.h"
#include "engine/tween/tweens.h"
#include "engine/world/object.h"
#include "game/social/gld_timer_unit.h"

namespace Game {

LUMO_CLASS(ContestGLDTimerView);

void ContestGLDTimerView::OnUpdate() {
  const auto* timer = gldControl->TimerUnit().GetTimerData(m_TimeID);
  const auto left = timer ? timer->TargetTime - Engine::UtcTime::Now() : Engine::TimeSpan();
  // A timer that is not found counts as no time left.
  if (left <= Engine::TimeSpan()) return GetObject().SetActive(false);
  const int seconds = static_cast<int>(left.TotalSeconds()), minutes = seconds / 60 % 60, hours = seconds / 3600 % 24;
  // 3725 seconds show as 1h 2min, 125 seconds as 2m 5sec.
  m_TxtTime->words =
      hours > 0 ? Engine::Format("{0}h {1}min", hours, minutes) : Engine::Format("{0}m {1}sec", minutes, seconds % 60);
  if (!std::exchange(m_isRotating, true)) Fill(m_TimeFrame->fill < 0.5f);
}

// The end of one run starts the opposite one, so the ring goes on until OnDisable cancels it.
void ContestGLDTimerView::Fill(bool full) {
  m_TimeFrame->fillsBackwards = !full;
  Tweens::Value(m_TimeFrame.Get(), full ? 0 : 1, full ? 1 : 0, 2, [this](float fill) { m_TimeFrame->fill = fill; })
      .Ease(Engine::Ease::OutBack)
      .OnEnd([this, full] { Fill(!full); });
}

void ContestGLDTimerView::OnDisable() {
  // Lets the next OnUpdate start the ring again.
  m_isRotating = false;
  if (m_TimeFrame) Tweens::CancelAll(m_TimeFrame->GetObject());
  GameView::OnDisable();
}

}  // namespace Game
