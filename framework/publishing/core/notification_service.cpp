#include "framework/publishing/core/notification_service.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"

namespace Quarvel {

LUMO_CLASS(INotificationService);
LUMO_CLASS(NullNotificationService);

bool NullNotificationService::Initialize() {
  Engine::Log::Info("Init Notification Service");
  return true;
}

}  // namespace Quarvel
