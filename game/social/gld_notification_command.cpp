/*
 * Replaces all scheduled notifications with one for each timer still running, so it can be run
 * again at any time without leaving doubles.
 */
#include "game/social/gld_notification_command.h"

namespace Game::GLD {

void GLDNotificationCommand::Execute() {
  // Nobody has asked her yet.
  if (!gameRecordStateModel->IsRegisterNotifications()) return;
  notificationService->CancelAllNotifications();
  for (const auto& [id, timer] : stateModel->Data().TimerDic) {
    // A target already reached has nothing left to announce.
    if (timer.IsTargetReached()) continue;
    notificationService->ScheduleNotification(timer.TargetTime,
                                              {"Lumo", timer.NotificationText, static_cast<int>(id), {}});
  }
}

}  // namespace Game::GLD
