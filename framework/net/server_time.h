#pragma once

#include <string>

#include "engine/base/dates.h"
#include "engine/inject/inject.h"

namespace Quarvel {

struct GamePausedSignal;
struct GameQuitSignal;
class ISyncService;

/// The game's "now": the last time that the server told, and how long the game has run since. Turning the device's
/// clock changes nothing. A game day begins at 6 in the morning.
class ServerTime : public Engine::Thing {
 public:
  void Init();
  /// A new time from the server, as its text.
  void Set(const std::string& serverTime);
  /// Asks the server; `Set` follows when it answers.
  void Refresh();

  /// Local time in whole seconds. The device's own until the server has told a time for the first time.
  Engine::DateTime GetLocalTime() const;
  /// That day at the hour at which a game day begins.
  static Engine::DateTime GetDateStart(Engine::DateTime local);
  /// The server's text of it.
  std::string GetTodayStart() const;
  /// Whether a game day has begun since the stored one.
  bool IsNewDay(const std::string& storedDay) const;

  // Between local times and the server's texts, "2019-05-01T10:00:00Z".
  std::string GetAsServerString() const;
  /// The time that the game has run since the server's last word is taken off again.
  std::string ToServerString(Engine::DateTime local) const;
  static Engine::DateTime ToLocal(const std::string& serverTime);
  static Engine::DateTime ToLocal(Engine::DateTime local);

  /// What was saved last, for whoever can't wait for the server.
  Engine::DateTime GetPersistedServerTime() const;

  /// Moves "now" on, for the debug panel.
  Engine::TimeSpan SkipTimeForDebug;

 private:
  void OnGamePausedOrQuit();
  bool WasTold() const { return lastServerTime != Engine::DateTime(); }
  Engine::TimeSpan Elapsed() const;

  Engine::DateTime lastServerTime;
  /// Seconds that had run before `countedFrom`, which is game time.
  int elapsedBefore = 0;
  double countedFrom = 0;

  Inject<ISyncService> syncService;
  Inject<GamePausedSignal> gamePausedSignal;
  Inject<GameQuitSignal> gameQuitSignal;
};

}  // namespace Quarvel
