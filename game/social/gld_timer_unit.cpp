#include "game/social/gld_timer_unit.h"

namespace Game::GLD {

using RezeZedi::LumoTimerData;

LumoTimerData* GLDTimerUnit::Find(GLDTimerID id) const {
  auto& timers = state.Data().TimerDic;
  const auto found = timers.find(id);
  return found == timers.end() ? nullptr : &found->second;
}

const LumoTimerData* GLDTimerUnit::GetTimerData(GLDTimerID id) const { return Find(id); }

bool GLDTimerUnit::StartTimer(GLDTimerID id, bool save) {
  auto* timer = Find(id);
  if (!timer) return false;
  timer->StartTimer();
  if (save) state.SaveState();
  return true;
}

void GLDTimerUnit::FinishTimer(GLDTimerID id, bool save) {
  auto* timer = Find(id);
  if (!timer || !timer->IsTiming) return;
  timer->FinishTimer();
  if (save) state.SaveState();
}

void GLDTimerUnit::ResetTimerFinishCount(GLDTimerID id, bool save) {
  auto* timer = Find(id);
  if (!timer) return;
  timer->ResetFinishCount();
  if (save) state.SaveState();
}

}  // namespace Game::GLD
