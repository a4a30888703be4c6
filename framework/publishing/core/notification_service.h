#pragma once

#include <boost/describe/class.hpp>

#include <map>
#include <string>
#include <vector>

#include "engine/base/dates.h"
#include "engine/inject/inject.h"
#include "engine/inject/signal.h"

namespace Quarvel {

/// A note of the device's that was tapped, or has arrived.
struct NotificationData {
  std::string title, text;
  int id = 0;
  std::map<std::string, std::string> userData = {};
  /// What kind of note it is, for the phone.
  std::string notificationProfile = {};
};
struct NotificationClickedSignal : Signal<NotificationData> {};
struct NotificationsReceivedSignal : Signal<std::vector<NotificationData>> {};

/// Notes that the device shows at their time, also while the game is closed.
class INotificationService {
 public:
  virtual ~INotificationService() = default;
  virtual bool IsInitialised() const = 0;
  virtual bool Initialize() = 0;
  // Each takes the place of the one with that id.
  virtual void PostNotification(const NotificationData& note) = 0;
  /// At a local time.
  virtual void ScheduleNotification(Engine::DateTime when, const NotificationData& note) = 0;
  virtual void ScheduleNotificationRepeating(Engine::DateTime first, int intervalSeconds,
                                             const NotificationData& note) = 0;
  /// While this is off, none is taken.
  virtual bool NotificationsEnabled() const = 0;
  virtual void SetNotificationsEnabled(bool enabled) = 0;
  /// Those that wait.
  virtual void CancelNotification(int id) = 0;
  virtual void CancelAllNotifications() = 0;
  /// Those that are shown.
  virtual void HideNotification(int id) = 0;
  virtual void HideAllNotifications() = 0;
  /// The number on the game's icon.
  virtual int GetBadge() const = 0;
  virtual void SetBadge(int badgeNumber) = 0;

  BOOST_DESCRIBE_CLASS(INotificationService, (), (), (), ())
};

class NullNotificationService : public INotificationService {
 public:
  bool IsInitialised() const override { return true; }
  bool Initialize() override;
  void PostNotification(const NotificationData& note) override;
  void ScheduleNotification(Engine::DateTime when, const NotificationData& note) override;
  void ScheduleNotificationRepeating(Engine::DateTime first, int intervalSeconds,
                                     const NotificationData& note) override;
  bool NotificationsEnabled() const override { return notificationsEnabled; }
  void SetNotificationsEnabled(bool enabled) override { notificationsEnabled = enabled; }
  void CancelNotification(int id) override;
  void CancelAllNotifications() override;
  void HideNotification(int id) override;
  void HideAllNotifications() override;
  int GetBadge() const override { return 0; }
  void SetBadge(int) override {}

 private:
  bool notificationsEnabled = true;

  BOOST_DESCRIBE_CLASS(NullNotificationService, (INotificationService), (), (), ())
};

/// Leaves them to the phone, and tells the game at its start what has come meanwhile. The phone's notes go by
/// themselves, and its icons have no numbers.
class PhoneNotificationService : public Engine::Thing, public NullNotificationService {
 public:
  bool Initialize() override;
  void PostNotification(const NotificationData& note) override;
  void ScheduleNotification(Engine::DateTime when, const NotificationData& note) override;
  void ScheduleNotificationRepeating(Engine::DateTime first, int intervalSeconds,
                                     const NotificationData& note) override;
  void CancelNotification(int id) override;
  void CancelAllNotifications() override;

 private:
  void ShowDue();

  Inject<NotificationsReceivedSignal> notificationsReceivedSignal;
  Inject<NotificationClickedSignal> notificationClickedSignal;

  BOOST_DESCRIBE_CLASS(PhoneNotificationService, (NullNotificationService), (), (), ())
};

}  // namespace Quarvel
