/*
 * Asks the server about teams and hands each answer back as a promise. Requests about the player's
 * own team take its id from the team state model and are rejected unsent while there is none.
 * Joining writes the received membership back into that model. Scores from a team's data or a
 * score update go through one method, which keeps the number in the preferences and signals it;
 * the kept number is what a failed team request reports.
 */
#include "framework/net/teams/team_sync_service.h"

#include "engine/net/encoding.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/net/regional_service.h"
#include "framework/net/server_time.h"
#include "framework/net/service_logs.h"
#include "framework/net/social/social_state_model.h"
#include "framework/util/qv_preferences.h"

namespace Quarvel {

using Data::DataElement;
using Engine::PercentEncode;
using Engine::TimeSpan;

namespace {

// Written by TellScore and read by GetTeamData when its request fails, so both must use this same
// key.
constexpr const char* lastScore = "TeamScore";

// The id is encoded here, but the rest is appended as it is, so callers encode the values in it
// themselves. Id 12 with "/leaderboard" gives "teams/12/leaderboard".
std::string OfTeam(const std::string& id, const std::string& rest = "") { return "teams/" + PercentEncode(id) + rest; }

template <class T>
T Read(const DataElement& answer) {
  return ConnectionHandler::RecordOf<T>(answer);
}

// Lets a check that fails before any request answer through the same promise as a failed request,
// so callers need only one way to handle errors.
template <class T>
Promise<T> Rejected(const std::string& reason) {
  Promise<T> promise;
  promise.Reject(reason);
  return promise;
}

}  // namespace

// A country known from the team comes back as a promise that is already resolved, so the caller
// can chain on it just as on the lookup of the regional service.
Promise<std::string> TeamSyncService::Country() {
  const std::string own = teamStateModel->GetTeamCountry();
  if (own.empty()) return regionalService->GetCountryCode();
  Promise<std::string> known;
  known.Resolve(own);
  return known;
}

Promise<std::vector<TeamData>> TeamSyncService::GetTeamsByName(const std::string& begin) {
  return connectionHandler->Ask(this, {teamSyncLog, "HandleGetTeamsByNameResponse"},
                                {"GetTeamsByNameRequest", "teams?query=" + PercentEncode(begin), {}},
                                Read<std::vector<TeamData>>);
}

Promise<std::vector<TeamData>> TeamSyncService::GetTopTeams(bool calculateRankChanges) {
  // The words are spelled out because fmt would write a bool in lower case, as "true" or "false".
  const std::string path = fmt::format("teams/leaderboard?rankChange={}", calculateRankChanges ? "True" : "False");
  return connectionHandler->Ask(this, {teamSyncLog, "HandleGetTopTeamsResponse"}, {"GetTopTeamsRequest", path, {}},
                                Read<std::vector<TeamData>>);
}

Promise<std::vector<TeamStateData>> TeamSyncService::GetTeamTopPlayers() {
  if (!teamStateModel->PlayerHasATeam())
    return Rejected<std::vector<TeamStateData>>("Error : Attempted to get top players before a team was joined");
  return connectionHandler->Ask(this, {teamSyncLog, "HandleGetTopPlayersResponse"},
                                {"GetTopPlayersRequest", OfTeam(teamStateModel->GetTeamId(), "/leaderboard"), {}},
                                Read<std::vector<TeamStateData>>);
}

Promise<TopData> TeamSyncService::RefreshTopIds() {
  if (!teamStateModel->PlayerHasATeam())
    return Rejected<TopData>("Error : Attempted to refresh top ids before a team was joined");
  return Country().Then(this, [this](const std::string& country) {
    // The team's id is read once the country is there, not when the method is called, so the path
    // names the team that the model holds at that moment.
    const std::string path = OfTeam(teamStateModel->GetTeamId(), "/top?country=" + PercentEncode(country));
    return connectionHandler->Ask(this, {teamSyncLog, "HandleRefreshTopIdsResponse"}, {"GetTopRequest", path, {}},
                                  Read<TopData>);
  });
}

// Name and image come from the social state model at the moment of the call, so a new name must be
// set there before a team is added or joined. The text begins with the question mark and therefore
// has to follow a path without a query.
std::string TeamSyncService::PlayerQuery() const {
  return "?playerName=" + PercentEncode(socialStateModel->GetPlayerName()) +
         "&playerImage=" + PercentEncode(socialStateModel->GetProfileImage());
}

Promise<> TeamSyncService::AddTeam(const TeamData& team) {
  Promise<> added;
  // What adds must not add twice.
  ServerRequest request{"AddTeamRequest", "teams" + PlayerQuery(), team.ToString(), 1};
  // The callback holds a copy of the promise that is returned below, and settles it on behalf of
  // the caller. The text of a failed request becomes the reason of the rejection.
  connectionHandler->SendRequest(this, std::move(request), [added](auto result, const std::string& text) {
    if (result == ConnectionHandler::RequestResult::Ok) added.Resolve();
    else added.Reject(text);
  });
  return added;
}

Promise<TeamStateData> TeamSyncService::JoinTeam(const std::string& teamId) {
  // An empty id is sent as 0, which gives "teams/0/players?playerName=..."; without it the path
  // would have an empty segment.
  const std::string path = OfTeam(teamId.empty() ? "0" : teamId, "/players" + PlayerQuery());
  return connectionHandler->Ask(this, {teamSyncLog, "HandleJoinTeamResponse"},
                                {"JoinTeamRequest", path, ServerRequest::Nothing}, [this](const DataElement& answer) {
                                  const auto membership = Read<TeamStateData>(answer);
                                  // She stays in the team that she has.
                                  if (membership.teamInfo.id.empty())
                                    throw std::runtime_error("the answer names no team");
                                  // Stored before the membership is returned, so the model and its
                                  // listeners have the new team before the caller does. The check
                                  // above must stay in front, since SetState replaces the whole
                                  // record.
                                  teamStateModel->SetState(membership);
                                  return membership;
                                });
}

Promise<TeamData> TeamSyncService::GetTeamData(const std::string& teamId) {
  // A second promise stands between the request and the caller, because the reason of a rejection
  // is replaced here. Callers receive the last kept score as text, such as "250", or "0" if none
  // was ever kept, and not an error message.
  Promise<TeamData> promise;
  const auto asked = connectionHandler->Ask(this, {teamSyncLog, "HandleGetTeamDataResponse"},
                                            {"GetTeamRequest", OfTeam(teamId), {}}, [this](const DataElement& answer) {
                                              auto team = Read<TeamData>(answer);
                                              TellScore(team.score);
                                              return team;
                                            });
  asked.Then(nullptr, [promise](const TeamData& team) { promise.Resolve(team); });
  // Whoever can't have the team has its last score at least.
  asked.Catch(nullptr,
              [promise](const std::string&) { promise.Reject(std::to_string(QVPreferences::GetValue(lastScore, 0))); });
  return promise;
}

Promise<int> TeamSyncService::UpdateTeamScore(int scoreToAdd) {
  if (!teamStateModel->PlayerHasATeam())
    return Rejected<int>("Error : Attempted to update team score before a team was joined");
  const std::string path = OfTeam(teamStateModel->GetTeamId(), "/score?score=" + std::to_string(scoreToAdd));
  // Carries the same closing 1 as the request in AddTeam, as this one adds too and a repeat would
  // count the points twice.
  return connectionHandler->Ask(this, {teamSyncLog, "HandleUpdateTeamScoreResponse"},
                                {"UpdateScoreRequest", path, ServerRequest::Nothing, 1},
                                [this](const DataElement& answer) {
                                  // Checked before the conversion, so that an answer without a
                                  // score is neither kept nor signalled as if it were a number.
                                  if (answer["score"].Type() == Data::DataType::Null)
                                    throw std::runtime_error("the answer has no score");
                                  return TellScore(answer["score"].ToInt());
                                });
}

// Keeps the score before signalling it, so a listener that reads the preference finds the new
// value. It returns its argument so that a reader of answers can end with it.
int TeamSyncService::TellScore(int score) {
  QVPreferences::SetValue(lastScore, score);
  teamScoreUpdatedSignal->Dispatch(score);
  return score;
}

// The configured time is an offset from midnight in UTC, which is why the server's time is
// converted first. A text that can't be parsed counts as midnight. With a reset at 06:00, 05:00
// gives one hour, and 07:30 is past today's reset, so a day is added and 22:30 hours remain.
// Exactly at the reset the result is zero.
TimeSpan TeamSyncService::TimeUntilNextTeamScoreReset() const {
  const std::string text = generalParameterConfigModel->GetString("TeamsResetTime", "00:00:00");
  const TimeSpan reset = TimeSpan::Parse(text).value_or(TimeSpan());
  const auto now = serverTime->GetLocalTime().ToUtc();
  const auto today = now.Midnight() + reset;
  return (now > today ? today + TimeSpan::Days(1) : today) - now;
}

}  // namespace Quarvel
