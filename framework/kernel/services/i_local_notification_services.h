#pragma once

#include <string>
#include <vector>

#include "engine/base/clock.h"
#include "framework/kernel/i_service.h"

namespace Quarvel {

/// A note that the device shall show at some time, whether the game runs or not.
struct LocalGameNotification {
  std::string title, body, image;
  Engine::WallTime time;
};

class ILocalNotificationServices : public virtual IService {
 public:
  virtual void Schedule(LocalGameNotification notification) = 0;
  /// In the order in which they were scheduled.
  virtual const std::vector<LocalGameNotification>& Pending() const = 0;
};

/// Remembers them until the game ends, and shows none.
class NullNotifications : public ILocalNotificationServices {
 public:
  void Schedule(LocalGameNotification notification) override { pending.push_back(std::move(notification)); }
  const std::vector<LocalGameNotification>& Pending() const override { return pending; }

 private:
  std::vector<LocalGameNotification> pending;
};

}  // namespace Quarvel
