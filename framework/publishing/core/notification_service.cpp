#include "framework/publishing/core/notification_service.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"
#include "engine/device/phone_notes.h"

namespace Quarvel {

using Engine::Log;
using Engine::PhoneNote;
using Engine::PhoneNotes;

LUMO_CLASS(INotificationService);
LUMO_CLASS(NullNotificationService);
LUMO_CLASS(PhoneNotificationService);

bool NullNotificationService::Initialize() {
  Log::Info("Init Notification Service");
  return true;
}

void NullNotificationService::ScheduleNotification(Engine::DateTime, const NotificationData&) {
  Log::Info("schedule Notification");
}

void NullNotificationService::CancelNotification(int id) { Log::Info("cancel Notification id: {}", id); }
void NullNotificationService::CancelAllNotifications() { Log::Info("cancel all Notifications"); }

bool PhoneNotificationService::Initialize() {
  Log::Info("Init Notification Service");
  const auto read = [](const PhoneNote& note) { return NotificationData{note.title, note.text, note.id, {}}; };
  const auto tell = [this, read, owner = Engine::Owner(this)](const PhoneNote& note) {
    if (owner.IsThere()) notificationClickedSignal->Dispatch(read(note));
  };
  std::vector<NotificationData> received;
  for (const auto& note : PhoneNotes::Show(tell)) received.push_back(read(note));
  if (!received.empty()) notificationsReceivedSignal->Dispatch(received);
  return true;
}

void PhoneNotificationService::ScheduleNotification(Engine::DateTime when, const NotificationData& note) {
  PhoneNotes::Keep({note.id, note.title, note.text, when.ToUtc()});
}

void PhoneNotificationService::CancelNotification(int id) { PhoneNotes::Forget(id); }
void PhoneNotificationService::CancelAllNotifications() { PhoneNotes::ForgetAll(); }

}  // namespace Quarvel
