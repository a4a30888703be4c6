/*
 * Keeps a target time rather than a remaining one, so nothing has to run while the timer waits.
 * Starting sets the target to now plus the interval; finishing pulls it to now and counts.
 */
#include "framework/economy/timers/lumo_timer_data.h"

namespace RezeZedi {

using Engine::TimeSpan;
using Engine::UtcTime;

bool LumoTimerData::StartTimer() {
  IsTiming = true;
  TargetTime = UtcTime::Now() + IntervalTime;
  return true;
}

bool LumoTimerData::IsTargetReached() const { return !IsTiming || TargetTime <= UtcTime::Now(); }

bool LumoTimerData::ShortenWait() {
  const auto latest = UtcTime::Now() + IntervalTime;
  if (!IsTiming || TargetTime <= latest) return false;
  TargetTime = latest;
  return true;
}

void LumoTimerData::FinishTimer() {
  IsTiming = false;
  ReachTargetNow();
  ++FinishCount;
}

void LumoTimerData::ReachTargetNow() { TargetTime = UtcTime::Now(); }

void LumoTimerData::ChangeInterval(TimeSpan interval, bool moveTarget) {
  // Keeps the start: a target at 12:00:50 with 60 seconds becomes 12:01:20 with 90.
  if (moveTarget && IsTiming) TargetTime = TargetTime - IntervalTime + interval;
  IntervalTime = interval;
}

void LumoTimerData::SetIntervalString(const std::string& text) {
  if (const auto interval = TimeSpan::Parse(text)) IntervalTime = *interval;
}

}  // namespace RezeZedi
