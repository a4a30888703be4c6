#pragma once

#include <boost/describe.hpp>

#include <string>

#include "engine/base/utc_time.h"

namespace RezeZedi {

/// A timer that goes on while the game is closed: it is kept in somebody's record, and says when asked whether its
/// time has come. It follows the device's clock.
class LumoTimerData {
 public:
  LumoTimerData() = default;
  LumoTimerData(Engine::TimeSpan interval, std::string notificationText)
      : NotificationText(std::move(notificationText)), IntervalTime(interval) {}

  bool StartTimer();
  /// Also when it doesn't run.
  bool IsTargetReached() const;
  /// Nobody waits longer than it takes, whatever the clock said when it began. True when the wait was longer.
  bool ShortenWait();
  void FinishTimer();

  void ReachTargetNow();
  void ChangeTarget(Engine::UtcTime target) { TargetTime = target; }
  void ChangeTarget(Engine::TimeSpan later) { TargetTime = TargetTime + later; }
  /// A timer that runs may get its new length at once.
  void ChangeInterval(Engine::TimeSpan interval, bool moveTarget);
  void ChangeNotificationText(std::string text) { NotificationText = std::move(text); }
  void ResetFinishCount() { FinishCount = 0; }

  std::string IntervalString() const { return IntervalTime.ToText(); }
  /// A text that is no length changes nothing.
  void SetIntervalString(const std::string& text);

  // To be read.
  bool IsTiming = false;
  Engine::UtcTime TargetTime;
  int FinishCount = 0;
  /// Key of the text that calls the player back.
  std::string NotificationText;
  Engine::TimeSpan IntervalTime;

 private:
  BOOST_DESCRIBE_CLASS(LumoTimerData, (),
                       (IsTiming, TargetTime, FinishCount, NotificationText, IntervalString, SetIntervalString), (), ())
};

}  // namespace RezeZedi
