/*
 * Keeps notes with the phone and tells the game which have been shown and which were tapped.
 * Posting and scheduling both end in ScheduleNotificationRepeating, the one place that looks at
 * the on/off switch and stores the note. ShowDue, run by Initialize and after each post, has the
 * phone show its notes and sends the signals. Hiding isn't overridden for the phone, so it stays
 * the log line of the do-nothing class.
 */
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

void NullNotificationService::PostNotification(const NotificationData&) { Log::Info("post Notification"); }
void NullNotificationService::ScheduleNotification(Engine::DateTime, const NotificationData&) {
  Log::Info("schedule Notification");
}
void NullNotificationService::ScheduleNotificationRepeating(Engine::DateTime, int, const NotificationData&) {
  Log::Info("schedule repeating Notification");
}

void NullNotificationService::CancelNotification(int id) { Log::Info("cancel Notification id: {}", id); }
void NullNotificationService::CancelAllNotifications() { Log::Info("cancel all Notifications"); }
void NullNotificationService::HideNotification(int id) { Log::Info("hide Notification id: {}", id); }
void NullNotificationService::HideAllNotifications() { Log::Info("hide all Notifications"); }

bool PhoneNotificationService::Initialize() {
  Log::Info("Init Notification Service");
  ShowDue();
  return true;
}

void PhoneNotificationService::ShowDue() {
  const auto read = [](const PhoneNote& note) {
    return NotificationData{note.title, note.text, note.id, note.userData, note.profile};
  };
  // A tap can come long after this call, when the service may be gone, so the owner is checked
  // before the signal is touched.
  const auto tell = [this, read, owner = Engine::Owner(this)](const PhoneNote& note) {
    if (owner.IsThere()) notificationClickedSignal->Dispatch(read(note));
  };
  std::vector<NotificationData> received;
  for (const auto& note : PhoneNotes::Show(tell)) received.push_back(read(note));
  // The notes go out together as one list, and no signal is sent for an empty one.
  if (!received.empty()) notificationsReceivedSignal->Dispatch(received);
}

void PhoneNotificationService::PostNotification(const NotificationData& note) {
  // A post is a note scheduled for now and shown straight away. With notifications off this line
  // keeps nothing, yet ShowDue still runs for the notes kept earlier.
  ScheduleNotification(Engine::DateTime::Now(), note);
  ShowDue();
}

void PhoneNotificationService::ScheduleNotification(Engine::DateTime when, const NotificationData& note) {
  // An interval of 0 stands for a note that comes once.
  ScheduleNotificationRepeating(when, 0, note);
}

void PhoneNotificationService::ScheduleNotificationRepeating(Engine::DateTime first, int intervalSeconds,
                                                             const NotificationData& note) {
  // The note is dropped, not held back until the switch is on again. Notes that were kept before
  // stay.
  if (!NotificationsEnabled()) return;
  PhoneNotes::Keep(
      {note.id, note.title, note.text, first.ToUtc(), intervalSeconds, note.notificationProfile, note.userData});
}

void PhoneNotificationService::CancelNotification(int id) { PhoneNotes::Forget(id); }
void PhoneNotificationService::CancelAllNotifications() { PhoneNotes::ForgetAll(); }

}  // namespace Quarvel
