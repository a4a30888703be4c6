#include "framework/net/teams/team_sync_service.h"

#include "engine/net/encoding.h"
#include "framework/config/data_element.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/net/server_time.h"

namespace Quarvel {

using Engine::TimeSpan;

void TeamSyncConnectionHandler::SendUpdateScoreRequest(Engine::Owner owner, int score, Callback callback) {
  const std::string path = fmt::format("teams/{}/score?score={}", Engine::PercentEncode(teamStateModel->GetTeamId()), score);
  SendRequest(std::move(owner), {"UpdateScoreRequest", path, ServerRequest::Nothing, 1}, std::move(callback));
}

Promise<int> TeamSyncService::UpdateTeamScore(int scoreToAdd) {
  Promise<int> answer;
  if (!teamStateModel->PlayerHasATeam()) {
    answer.Reject("Error : Attempted to update team score before a team was joined");
    return answer;
  }
  auto read = [this, answer](ConnectionHandler::RequestResult result, const std::string& text) {
    if (result != ConnectionHandler::RequestResult::Ok) return answer.Reject(text);
    try {
      const int score = Data::DataElement::Parse(text)["score"].ToInt();
      teamScoreUpdatedSignal->Dispatch(score);
      answer.Resolve(score);
    } catch (const std::runtime_error& error) {
      answer.Reject(error.what());
    }
  };
  connectionHandler->SendUpdateScoreRequest(this, scoreToAdd, std::move(read));
  return answer;
}

TimeSpan TeamSyncService::TimeUntilNextTeamScoreReset() const {
  const std::string text = generalParameterConfigModel->GetString("TeamsResetTime", "00:00:00");
  const TimeSpan reset = TimeSpan::Parse(text).value_or(TimeSpan());
  const auto now = serverTime->GetLocalTime().ToUtc();
  const auto today = now.Midnight() + reset;
  return (now > today ? today + TimeSpan::Days(1) : today) - now;
}

}  // namespace Quarvel
