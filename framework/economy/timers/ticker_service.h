#pragma once

#include <map>
#include <optional>

#include "engine/base/dates.h"
#include "engine/inject/inject.h"
#include "engine/inject/signal.h"
#include "engine/world/routine.h"

namespace Quarvel {

class EventConfigModel;
class NetworkCheck;
class RewardStateModel;
class ServerTime;

/// A countdown has reached its end; carries its id.
struct TimerLoopCompleteSignal : Signal<std::string> {};

/// Countdowns and stopwatches by their ids, with texts that are ready to be shown. A countdown looks once a second at
/// the server's clock, or at the device's when there is no connection, so it catches up after a pause.
class TickerService : public Engine::Thing {
 public:
  static constexpr const char* EnergyTimerID = "energyTimer";
  static constexpr const char* RewardTimerID = "rewardTimer";

  void Init();

  /// Takes the place of a countdown with the same id.
  void StartTimer(double fromSeconds, const std::string& id, bool looping);
  void StopTimer(const std::string& id);
  void StopAllTimers();
  /// "any" asks for all of them.
  bool IsTimerRunning(const std::string& id) const;
  /// "4:05"
  std::string TimerCounter(const std::string& id) const;
  std::string TimerCounterInSeconds(const std::string& id) const;
  /// "3D left" from one day on.
  std::string TimeInDays(const std::string& id) const;

  void StartStopwatch(const std::string& id);
  void StopStopwatch(const std::string& id);
  bool IsStopwatchRunning(const std::string& id) const;
  /// Seconds, "1.5".
  std::string StopwatchCounter(const std::string& id) const;

  /// Counts down to the next gift, if the player has to wait for it.
  void StartRewardTimer();
  double RewardTimerCooldown() const;
  bool RewardTimerExpired() const;
  double GetRewardDelayInSeconds() const;

  /// Counts down to the end of an event.
  void StartEventTimer(const std::string& eventId);
  double EventTimerCooldown(const std::string& eventId) const;

 private:
  struct Countdown {
    double timeLeft = 0;
    bool stop = false;
  };

  Routine Run(std::string id, std::shared_ptr<Countdown> countdown, double from, bool looping);
  Engine::DateTime Now() const;
  /// In seconds; none without such a countdown.
  std::optional<double> TimeLeft(const std::string& id) const;
  static std::string TextWithoutTimer(const std::string& id, const char* otherwise);
  double TimeSinceLastReward() const;

  std::map<std::string, std::shared_ptr<Countdown>> countdowns;
  /// When they were started, in real seconds.
  std::map<std::string, double> stopwatches;

  Inject<ServerTime> serverTime;
  Inject<NetworkCheck> networkCheck;
  Inject<RewardStateModel> rewardStateModel;
  Inject<EventConfigModel> eventConfigModel;
  Inject<TimerLoopCompleteSignal> timerLoopCompleteSignal;
};

}  // namespace Quarvel
