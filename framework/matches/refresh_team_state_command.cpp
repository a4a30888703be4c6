/*
 * Sends the local player's match score to her team and logs how it went. Without a team, or with a
 * score of 0 or less, nothing is sent, and a failed update isn't repeated here.
 */
#include "framework/matches/refresh_team_state_command.h"

#include "engine/base/log.h"
#include "framework/matches/match_state_model.h"
#include "framework/net/teams/team_sync_service.h"

namespace Quarvel {

void RefreshTeamStateCommand::Execute() {
  Log("RefreshTeamScoreCommand.Execute");
  const int score = matchStateModel->GetScore();
  if (!teamStateModel->PlayerHasATeam() || score <= 0) return;
  const auto answer = teamSyncService->UpdateTeamScore(score);
  // Both handlers capture nothing, so they don't depend on this command still being there.
  answer.Then(nullptr, [](int total) { Engine::Log::Info("Team state score updated successfully :{}", total); });
  answer.Catch(nullptr, [](const std::string&) { Engine::Log::Info("Team state score update failed"); });
}

}  // namespace Quarvel
