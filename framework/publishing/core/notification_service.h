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
  std::map<std::string, std::string> userData;
};
struct NotificationClickedSignal : Signal<NotificationData> {};
struct NotificationsReceivedSignal : Signal<std::vector<NotificationData>> {};

/// Notes that the device shows at their time, also while the game is closed.
class INotificationService {
 public:
  virtual ~INotificationService() = default;
  virtual bool Initialize() = 0;
  /// At a local time, in place of the one with that id.
  virtual void ScheduleNotification(Engine::DateTime when, const NotificationData& note) = 0;
  virtual void CancelNotification(int id) = 0;
  virtual void CancelAllNotifications() = 0;

  BOOST_DESCRIBE_CLASS(INotificationService, (), (), (), ())
};

class NullNotificationService : public INotificationService {
 public:
  bool Initialize() override;
  void ScheduleNotification(Engine::DateTime when, const NotificationData& note) override;
  void CancelNotification(int id) override;
  void CancelAllNotifications() override;

  BOOST_DESCRIBE_CLASS(NullNotificationService, (INotificationService), (), (), ())
};

/// Leaves them to the phone, and tells the game at its start what has come meanwhile.
class PhoneNotificationService : public Engine::Thing, public INotificationService {
 public:
  bool Initialize() override;
  void ScheduleNotification(Engine::DateTime when, const NotificationData& note) override;
  void CancelNotification(int id) override;
  void CancelAllNotifications() override;

 private:
  Inject<NotificationsReceivedSignal> notificationsReceivedSignal;
  Inject<NotificationClickedSignal> notificationClickedSignal;

  BOOST_DESCRIBE_CLASS(PhoneNotificationService, (INotificationService), (), (), ())
};

}  // namespace Quarvel
