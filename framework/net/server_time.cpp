/*
 * Keeps the time that the server told last and adds the game seconds counted since, which gives a
 * clock that doesn't follow the device's once the server has spoken. Init restores both parts from
 * the preferences, pausing or quitting saves them, and Set replaces the time and starts the count
 * from zero. GetLocalTime is where the parts meet; today's start, the test for a new day and the
 * current time as the server's text are built on it.
 */
#include "framework/net/server_time.h"

#include "engine/world/world.h"
#include "framework/events/application_signals.h"
#include "framework/net/i_sync_service.h"
#include "framework/net/service_logs.h"
#include "framework/util/qv_preferences.h"

namespace Quarvel {

using Engine::DateTime;
using Engine::TimeSpan;

namespace {

constexpr int newDayHour = 6;

DateTime WholeSeconds(DateTime time) { return {time.ticks - time.ticks % TimeSpan::perSecond}; }

// A whole second loses its zero fraction: "12:00:00.0000000Z" becomes "12:00:00Z". Any other
// fraction stays.
std::string ServerText(DateTime local) {
  std::string text = local.ToUtc().ToIso();
  const std::string_view nothing = ".0000000";
  if (const size_t at = text.find(nothing); at != text.npos) text.erase(at, nothing.size());
  return text;
}

}  // namespace

void ServerTime::Init() {
  lastServerTime = GetPersistedServerTime();
  elapsedBefore = QVPreferences::GetValue("ServerTime_TimeDiff", 0);
  countedFrom = Engine::World::Get().clock.GameSeconds();
  serverTimeLog.Info("Init - Set server time to: {} Set time diff to: {}", lastServerTime.ToIso(), elapsedBefore);
  gamePausedSignal->AddListener(this, &ServerTime::OnGamePausedOrQuit);
  gameQuitSignal->AddListener(this, &ServerTime::OnGamePausedOrQuit);
}

TimeSpan ServerTime::Elapsed() const {
  if (!WasTold()) return {};
  // With 120 seconds from before, a start at 20 and the clock now at 50.9, 30 are added and the
  // result is 150 seconds.
  const auto running = static_cast<int64_t>(Engine::World::Get().clock.GameSeconds() - countedFrom);
  return {(elapsedBefore + running) * TimeSpan::perSecond};
}

void ServerTime::OnGamePausedOrQuit() {
  // The sum is saved, but elapsedBefore and countedFrom stay as they are, so a pause followed by a
  // quit doesn't count the same seconds twice.
  const int seconds = static_cast<int>(Elapsed().TotalSeconds());
  serverTimeLog.Info("OnGamePaused - Saving Server Time {} ,time difference: {}", lastServerTime.ToIso(), seconds);
  QVPreferences::SetValue("ServerTime", lastServerTime.ToUtc().ToIso());
  QVPreferences::SetValue("ServerTime_TimeDiff", seconds);
  QVPreferences::Save();
}

void ServerTime::Set(const std::string& serverTime) {
  const auto time = DateTime::ParseIso(serverTime);
  // A text that can't be read leaves the earlier time and its count as they were.
  if (!time) return serverTimeLog.Error("ServerTime.Set: \"{}\" is no time", serverTime);
  lastServerTime = time->ToLocal();
  elapsedBefore = 0;
  countedFrom = Engine::World::Get().clock.GameSeconds();
  serverTimeLog.Info("ServerTime.Set: serverTime={}", lastServerTime.ToIso());
}

void ServerTime::Refresh() { syncService->GetServerTime(); }

DateTime ServerTime::GetLocalTime() const {
  // Rewards and energy go on without a server, so the device's clock stands in for its.
  return WholeSeconds((WasTold() ? lastServerTime + Elapsed() : DateTime::Now()) + SkipTimeForDebug);
}

// At 3:00 this gives 6:00 of the same date, which is still to come, not that of the day before.
DateTime ServerTime::GetDateStart(DateTime local) { return local.Midnight() + TimeSpan::Hours(newDayHour); }

std::string ServerTime::GetTodayStart() const { return ServerText(GetDateStart(GetLocalTime())); }

bool ServerTime::IsNewDay(const std::string& storedDay) const {
  const DateTime now = GetLocalTime();
  // If the stored day began yesterday at 6:00, the difference is 1, which is enough at 7:30 but
  // not at 5:00. From 2 days on the hour no longer matters.
  const int wholeDays = static_cast<int>((GetDateStart(now) - ToLocal(storedDay)).TotalDays());
  return wholeDays > 1 || (wholeDays == 1 && now.Hour() > newDayHour);
}

std::string ServerTime::GetAsServerString() const { return ServerText(GetLocalTime()); }

std::string ServerTime::ToServerString(DateTime local) const { return ServerText(local - Elapsed()); }

DateTime ServerTime::ToLocal(const std::string& serverTime) {
  return WholeSeconds(DateTime::ParseIso(serverTime).value_or(DateTime()).ToLocal());
}

DateTime ServerTime::ToLocal(DateTime local) { return WholeSeconds(local); }

DateTime ServerTime::GetPersistedServerTime() const {
  return DateTime::ParseIso(QVPreferences::GetValue("ServerTime", "")).value_or(DateTime()).ToLocal();
}

}  // namespace Quarvel
