#include "framework/economy/timers/lumo_timer_data.h"

namespace RezeZedi {

using Engine::DateTime;
using Engine::TimeSpan;

bool LumoTimerData::StartTimer() {
  IsTiming = true;
  TargetTime = DateTime::Now() + IntervalTime;
  return true;
}

bool LumoTimerData::IsTargetReached() const {
  const TimeSpan left = TargetTime - DateTime::Now();
  // Further off than it ever was: the clock stood wrong when it began. An hour more may come from summer time.
  return !IsTiming || left <= TimeSpan() || left > IntervalTime + TimeSpan::Hours(1);
}

void LumoTimerData::FinishTimer() {
  IsTiming = false;
  ReachTargetNow();
  ++FinishCount;
}

void LumoTimerData::ReachTargetNow() { TargetTime = DateTime::Now(); }

void LumoTimerData::ChangeInterval(TimeSpan interval, bool moveTarget) {
  if (moveTarget && IsTiming) TargetTime = TargetTime - IntervalTime + interval;
  IntervalTime = interval;
}

void LumoTimerData::SetIntervalString(const std::string& text) {
  if (const auto interval = TimeSpan::Parse(text)) IntervalTime = *interval;
}

}  // namespace RezeZedi
