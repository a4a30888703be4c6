#pragma once

#include "engine/inject/inject.h"
#include "framework/events/game_command.h"

namespace Quarvel {

class ITeamSyncService;
class MatchStateModel;
class TeamStateModel;

/// What the player has scored in a match counts for her team, too.
class RefreshTeamStateCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  Inject<ITeamSyncService> teamSyncService;
  Inject<TeamStateModel> teamStateModel;
  Inject<MatchStateModel> matchStateModel;
};

}  // namespace Quarvel
