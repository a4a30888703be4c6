/*
 * Runs each countdown as a routine that subtracts the clock time passed since its last look and
 * dispatches the id at the end. The map and the routine share the Countdown: stopping sets its
 * flag and takes it out of the map, and the routine ends at its next turn. Stopwatches need no
 * routine, since they keep only their start. Reward and event timers work out the seconds left
 * from dates and start an ordinary countdown if there are any.
 */
#include "framework/economy/timers/ticker_service.h"

#include <cmath>

#include "engine/base/log.h"
#include "engine/world/world.h"
#include "framework/data/models/wexo_settings_data.h"
#include "framework/economy/rewards/reward_state_model.h"
#include "framework/economy/timers/countdown_text.h"
#include "framework/net/network_check.h"
#include "framework/net/server_time.h"
#include "framework/net/timed_events/event_config_model.h"

namespace Quarvel {

using Engine::DateTime;
using Engine::Log;
using Engine::LogLevel;
using Engine::World;

namespace {

constexpr const char* gifts = "gifts";

bool IsRewardSystemEnabled() { return WexoSettingsData::Instance().isRewardSystemEnabled; }

}  // namespace

void TickerService::Init() { StartRewardTimer(); }

void TickerService::StartTimer(double fromSeconds, const std::string& id, bool looping) {
  // The old routine holds its own Countdown, so it must be told to stop; replacing the map entry
  // alone would leave it running beside the new one.
  StopTimer(id);
  const auto countdown = countdowns[id] = std::make_shared<Countdown>(Countdown{fromSeconds});
  World::Get().routines.Start(nullptr, Run(id, countdown, fromSeconds, looping));
}

// Takes id and countdown by value because the routine outlives the call that started it, and the
// countdown may leave the map meanwhile.
Routine TickerService::Run(std::string id, std::shared_ptr<Countdown> countdown, double from, bool looping) {
  DateTime last = Now();
  while (!countdown->stop) {
    const DateTime now = Now();
    countdown->timeLeft -= (now - last).TotalSeconds();
    last = now;
    if (countdown->timeLeft <= 0) {
      // A pause of 35 seconds in a loop of 10 gives one signal, and the next round starts at the
      // full 10.
      countdown->timeLeft = looping ? from : 0;
      countdown->stop = !looping;
      // Comes after the flag is set, so that a listener that stops this timer isn't overruled.
      timerLoopCompleteSignal->Dispatch(id);
    }
    co_yield Engine::Seconds(1);
  }
  // Somebody may have started another one under this id.
  const auto found = countdowns.find(id);
  if (found != countdowns.end() && found->second == countdown) countdowns.erase(found);
}

DateTime TickerService::Now() const {
  return networkCheck->HasInternetConnection() ? serverTime->GetLocalTime() : ServerTime::ToLocal(DateTime::Now());
}

void TickerService::StopTimer(const std::string& id) {
  const auto found = countdowns.find(id);
  if (found == countdowns.end()) return;
  found->second->stop = true;
  countdowns.erase(found);
}

void TickerService::StopAllTimers() {
  for (const auto& [id, countdown] : countdowns) countdown->stop = true;
  countdowns.clear();
}

bool TickerService::IsTimerRunning(const std::string& id) const {
  return id == "any" ? !countdowns.empty() : countdowns.contains(id);
}

std::optional<double> TickerService::TimeLeft(const std::string& id) const {
  const auto found = countdowns.find(id);
  return found == countdowns.end() ? std::nullopt : std::optional(found->second->timeLeft);
}

std::string TickerService::TextWithoutTimer(const std::string& id, const char* otherwise) {
  if (id == RewardTimerID) return " ";
  return id == EnergyTimerID ? "Full" : otherwise;
}

std::string TickerService::TimerCounter(const std::string& id) const {
  const auto left = TimeLeft(id);
  // Rounded up, so 0.4 seconds still show as "0:01" and "0:00" comes only at the end.
  return left ? CountdownText(static_cast<int64_t>(std::ceil(*left))) : TextWithoutTimer(id, "00:00");
}

std::string TickerService::TimerCounterInSeconds(const std::string& id) const {
  const auto left = TimeLeft(id);
  // Cut off, so 59.6 gives "59" while TimerCounter() shows "1:00".
  return left ? std::to_string(static_cast<int64_t>(*left)) : TextWithoutTimer(id, "0");
}

std::string TickerService::TimeInDays(const std::string& id) const {
  // Whole days only: 200000 seconds give 2, and fewer than 86400 fall through to TimerCounter().
  const int64_t days = static_cast<int64_t>(std::ceil(TimeLeft(id).value_or(0))) / 86400;
  return days < 1 ? TimerCounter(id) : fmt::format("{}D left", days);
}

// Starting again under a running id begins from zero.
void TickerService::StartStopwatch(const std::string& id) { stopwatches[id] = World::Get().clock.RealNowSeconds(); }

void TickerService::StopStopwatch(const std::string& id) { stopwatches.erase(id); }

bool TickerService::IsStopwatchRunning(const std::string& id) const {
  return id == "any" ? !stopwatches.empty() : stopwatches.contains(id);
}

std::string TickerService::StopwatchCounter(const std::string& id) const {
  const auto found = stopwatches.find(id);
  if (found == stopwatches.end()) return "-";
  return fmt::format("{:.1f}", World::Get().clock.RealNowSeconds() - found->second);
}

void TickerService::StartRewardTimer() {
  if (!IsRewardSystemEnabled()) return;
  Log::Write(LogLevel::Info, "<color=yellow>RewardTimer</color>", "Init");
  const double cooldown = RewardTimerCooldown();
  if (cooldown > 0) StartTimer(cooldown, RewardTimerID, false);
}

double TickerService::TimeSinceLastReward() const {
  return (serverTime->GetLocalTime() - ServerTime::ToLocal(rewardStateModel->GetLastRewardedDate(gifts)))
      .TotalSeconds();
}

double TickerService::GetRewardDelayInSeconds() const {
  const auto delay = rewardStateModel->GetDelay(gifts);
  return delay ? delay->TotalSeconds() : 1;
}

double TickerService::RewardTimerCooldown() const {
  const double delay = GetRewardDelayInSeconds(), passed = TimeSinceLastReward();
  Log::Info("<color=yelow>RewardTimer: Last rewarded date </color> {}", rewardStateModel->GetLastRewardedDate(gifts));
  Log::Info("<color=yelow>RewardTimer: Reward cooldown </color> {}", delay);
  Log::Info("<color=yelow>RewardTimer: Difference in time </color>{}", passed);
  // A delay of 3600 with 600 passed leaves 3000. A last reward in the future gives a negative time
  // and counts as expired, as in RewardTimerExpired().
  if (passed >= 0 && passed < delay) {
    Log::Info("<color=yelow>RewardTimer: New time </color>{}", delay - passed);
    return delay - passed;
  }
  Log::Write(LogLevel::Info, "<color=yelow> RewardTimer: </color>", "Timer expired");
  return 0;
}

bool TickerService::RewardTimerExpired() const {
  const double passed = TimeSinceLastReward();
  return passed < 0 || passed >= GetRewardDelayInSeconds();
}

void TickerService::StartEventTimer(const std::string& eventId) {
  Log::Write(LogLevel::Info, "<color=blue>EventTimer </color>", "Start");
  const double cooldown = EventTimerCooldown(eventId);
  // The event's id is also the countdown's id, so the completion signal carries it when the event
  // ends.
  if (cooldown > 0) StartTimer(cooldown, eventId, false);
}

double TickerService::EventTimerCooldown(const std::string& eventId) const {
  // Brought to local time, as it is compared with the server's local clock.
  const DateTime end = ServerTime::ToLocal(eventConfigModel->GetEventEndDate(eventId));
  const double left = (end - serverTime->GetLocalTime()).TotalSeconds();
  Log::Info("<color=blue>EventTimer: </color> End Event Date {}", end.ToIso());
  Log::Info("<color=blue>EventTimer: </color> Difference in time {}", left);
  if (left <= 0) {
    Log::Info("Event {} expired!", eventId);
    return 0;
  }
  Log::Info("<color=blue>EventTimer: </color> New time {}", left);
  return left;
}

}  // namespace Quarvel
