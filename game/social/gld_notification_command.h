#pragma once

#include "framework/events/game_command.h"
#include "framework/publishing/core/notification_service.h"
#include "game/data/game_record_state_model.h"
#include "game/social/gld_state_model.h"

namespace Game::GLD {

/// Leaves a note with the phone for each thing that will wait for the player.
class GLDNotificationCommand : public Quarvel::GameCommand {
 public:
  void Execute() override;

 private:
  Inject<GLDStateModel> stateModel;
  Inject<GameRecordStateModel> gameRecordStateModel;
  Inject<Quarvel::INotificationService> notificationService;
};

}  // namespace Game::GLD
