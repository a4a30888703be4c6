#pragma once

#include <boost/describe/class.hpp>

#include <map>
#include <string>
#include <vector>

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

/// Notes that the device shows while the game is closed.
class INotificationService {
 public:
  virtual ~INotificationService() = default;
  virtual bool Initialize() = 0;

  BOOST_DESCRIBE_CLASS(INotificationService, (), (), (), ())
};

class NullNotificationService : public INotificationService {
 public:
  bool Initialize() override;

  BOOST_DESCRIBE_CLASS(NullNotificationService, (INotificationService), (), (), ())
};

}  // namespace Quarvel
