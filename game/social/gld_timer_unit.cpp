/*
 * Starts, stops and watches timers that live in the saved game state, and signals when one has run
 * out. Only the daily gift has a timer here; other ids give null or do nothing.
 */
#include "game/social/gld_timer_unit.h"

namespace Game::GLD {

using RezeZedi::LumoTimerData;

LumoTimerData* GLDTimerUnit::Find(GLDTimerID id) const {
  // Only a pattern: the first lookup copies it into the state, even a reading one, and a timer
  // already there stays as it is.
  static const LumoTimerData dailyGift(Engine::TimeSpan::Hours(24), "txt_notification_daily_gift");
  if (id != GLDTimerID::DailyGift) return nullptr;
  return &state.Data().TimerDic.try_emplace(id, dailyGift).first->second;
}

void GLDTimerUnit::TimerTick() {
  for (auto& [id, timer] : state.Data().TimerDic) {
    if (timer.ShortenWait()) state.KeepState();
    // `told` lives in memory only, so a timer still at its end is told again after a restart.
    if (timer.IsTiming && timer.IsTargetReached() && told.insert(id).second) targetReached.Dispatch(id);
  }
}

bool GLDTimerUnit::StartTimer(GLDTimerID id, bool save) {
  auto* timer = Find(id);
  if (!timer) return false;
  timer->StartTimer();
  told.erase(id);
  if (save) state.SaveState();
  return true;
}

void GLDTimerUnit::ResetTimerFinishCount(GLDTimerID id, bool save) {
  auto* timer = Find(id);
  if (!timer) return;
  timer->ResetFinishCount();
  if (save) state.SaveState();
}

void GLDTimerUnit::Stop(GLDTimerID id, void (LumoTimerData::*how)(), bool save) {
  auto* timer = Find(id);
  if (!timer || !timer->IsTiming) return;
  (timer->*how)();
  if (save) state.SaveState();
}

}  // namespace Game::GLD
