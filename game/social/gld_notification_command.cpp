#include "game/social/gld_notification_command.h"

#include "shell/localization/lumo_localization.h"

namespace Game::GLD {

void GLDNotificationCommand::Execute() {
  // Nobody has asked her yet.
  if (!gameRecordStateModel->IsRegisterNotifications()) return;
  notificationService->CancelAllNotifications();
  for (const auto& [id, timer] : stateModel->Data().TimerDic) {
    if (timer.IsTargetReached()) continue;
    const auto text = RezeZedi::Localization::LumoLocalization::Get(timer.NotificationText);
    notificationService->ScheduleNotification(timer.TargetTime, {"Lumo", text, static_cast<int>(id), {}});
  }
}

}  // namespace Game::GLD
