/*
 * Checks TeamSyncService with a scripted server: joining a team, its score and top lists, the
 * player's country, what a match sends and when the scores begin anew. Settle runs the frames that
 * a promise needs, and Join puts her into team 7, on which score uploads depend. Tests change
 * answers between calls to show what is remembered and what is asked for again.
 */
#include "framework/data/models/item_config_model.h"
#include "framework/data/models/level_state_model.h"
#include "framework/economy/inventory_state_model.h"
#include "framework/matches/match_state_model.h"
#include "framework/matches/refresh_team_state_command.h"
#include "framework/net/regional_service.h"
#include "framework/net/teams/team_sync_service.h"
#include "framework/publishing/analytics/wexo_analytics_provider.h"
#include "tests/framework/net/net_fixture.h"

namespace Quarvel {

class TeamsTest : public NetFixture {
 protected:
  TeamsTest() {
    context
        .BindShared<TeamScoreUpdatedSignal, TeamStateUpdatedSignal, TeamStateModel, RegionalService, TeamSyncService>();
    teams = context.Get<TeamSyncService>().Share();
  }
  // Well or badly, the promise only has to end; the same one comes back, so a test can ask which
  // it was.
  template <class T>
  Promise<T> Settle(const Promise<T>& promise) {
    Step(240);
    EXPECT_TRUE(promise.IsResolved() || promise.IsRejected());
    return promise;
  }
  void Join() {
    // Replaces all answers and leaves its own request in sent, so a test that counts requests has
    // to clear it.
    answers = {
        {"teams/7/players", R"({"id":3,"teamInfo":{"id":"7","name":"Needles","countryId":"NO","assets":null}})"}};
    EXPECT_TRUE(Settle(teams->JoinTeam("7")).IsResolved());
  }
  std::shared_ptr<TeamSyncService> teams;
};

TEST_F(TeamsTest, SheJoinsOneAndStaysThere) {
  EXPECT_EQ(Settle(teams->UpdateTeamScore(5)).Error(),
            "Error : Attempted to update team score before a team was joined");
  EXPECT_TRUE(Settle(teams->GetTeamTopPlayers()).IsRejected());
  EXPECT_TRUE(Settle(teams->RefreshTopIds()).IsRejected());
  EXPECT_TRUE(sent.empty());

  context.Get<SocialStateModel>()->SetPlayerName("Åse & co");
  Join();
  // Å is the UTF-8 bytes C3 85. The & has to be escaped, or it would end the name and begin
  // another parameter.
  EXPECT_EQ(sent, std::vector<std::string>{"POST teams/7/players?playerName=%C3%85se%20%26%20co&playerImage="});
  answers.clear();
  EXPECT_TRUE(Settle(teams->JoinTeam("8")).IsRejected()) << "an answer without a team";
  EXPECT_EQ(context.Get<TeamStateModel>()->GetTeamName(), "Needles");
  // The country comes from Join's answer. An address without it would get {} and leave top empty.
  answers = {{"teams/7/top?country=NO", R"({"topTeams":["9"]})"}};
  TopData top;
  teams->RefreshTopIds().Then(nullptr, [&](const TopData& ids) { top = ids; });
  Step(5);
  EXPECT_EQ(top.topTeams, std::vector<std::string>{"9"});
}

TEST_F(TeamsTest, HerCountryIsAskedForOnceUnlessSomebodyInsists) {
  auto region = context.Get<RegionalService>();
  const auto said = [&](const Promise<std::string>& asked) {
    std::string code;
    Settle(asked).Then(nullptr, [&](const std::string& answer) { code = answer; });
    return code;
  };
  answers = {{"country", R"({"country":"NO"})"}};
  EXPECT_EQ(said(region->GetCountryCode()), "NO");
  // Were the server asked again, SE would come.
  answers = {{"country", R"({"country":"SE"})"}};
  EXPECT_EQ(said(region->GetCountryCode()), "NO");
  EXPECT_EQ(said(region->RefreshCountryCode()), "SE");
  EXPECT_EQ(said(region->GetCountryCode()), "SE");
}

TEST_F(TeamsTest, WhatAddsIsSentOnce) {
  Join();
  sent.clear();
  answers = {{"teams", ""}};
  EXPECT_TRUE(Settle(teams->UpdateTeamScore(5)).IsRejected());
  EXPECT_TRUE(Settle(teams->AddTeam({})).IsRejected());
  // One request each although the answers timed out: a repeat could add the five points twice, if
  // the first had arrived.
  EXPECT_EQ(sent, (std::vector<std::string>{"POST teams/7/score?score=5", "POST teams?playerName=&playerImage="}));

  answers = {{"score", R"({"score":120})"}};
  EXPECT_TRUE(Settle(teams->UpdateTeamScore(5)).IsResolved());
  answers = {{"score", "{}"}};
  EXPECT_TRUE(Settle(teams->UpdateTeamScore(5)).IsRejected()) << "it says nothing of the score";
  // The failed call carries the last known score, from the answer with 120; the {} in between has
  // not changed it.
  answers = {{"teams/7", ""}};
  EXPECT_EQ(Settle(teams->GetTeamData("7")).Error(), "120") << "the last that she heard of";
}

TEST_F(TeamsTest, AMatchCountsForTheTeam) {
  context.BindShared<MatchStartSignal, MatchEndSignal, MatchScoreUpdatedSignal, CurrencyIncreasingSignal,
                     CurrencyDecreasingSignal, UpdateCurrencySignal, InsufficientCurrencySignal, ItemConfigModel,
                     CurrencyStateModel, InventoryStateModel, LevelStateModel, MatchStateModel>();
  context.Bind<Analytics::IWexoAnalyticsProvider>().To<Analytics::WexoAnalyticsProvider>().ToSingleton();
  // The command must get the same service that joins the team.
  context.Bind<ITeamSyncService>().ToValue(teams.get());
  context.On<MatchEndSignal>().Run<RefreshTeamStateCommand>();
  auto match = context.Get<MatchStateModel>();
  match->SyncDataOnMatchEnd = false;
  // Counts the uploads of exactly 40 in one won match: none before Join, one after.
  const auto play = [&](int score) {
    sent.clear();
    match->StartMatch();
    match->IncreaseScore(score);
    match->EndMatch(MatchStatus::Won);
    Step(5);
    return std::ranges::count(sent, "POST teams/7/score?score=40");
  };
  EXPECT_EQ(play(40), 0);
  Join();
  EXPECT_EQ(play(40), 1);
  EXPECT_EQ(play(0), 0);
}

TEST_F(TeamsTest, ScoresBeginAnewOnceADay) {
  struct Row {
    const char *reset, *now;
    int seconds;
  };
  // On the very second the wait is 0 and not a day; one second later it is 86400 - 1 = 86399.
  const Row rows[] = {{"00:00:00", "23:00:00", 3600},
                      {"00:00:00", "00:00:00", 0},
                      {"18:30:00", "18:30:01", 86399},
                      {"18:30:00", "18:00:00", 1800}};
  for (const auto& row : rows) {
    SaveConfig("general_parameter_config", "TeamsResetTime",
               fmt::format(R"({{"id":"TeamsResetTime","type":"string","value":"{}"}})", row.reset));
    // The models read the new row on this signal, so it has to come before the wait is asked for.
    context.Get<SyncConfigsSignal>()->Dispatch({"general_parameter_config"});
    context.Get<ServerTime>()->Set(fmt::format("2026-01-01T{}Z", row.now));
    EXPECT_EQ(teams->TimeUntilNextTeamScoreReset(), Engine::TimeSpan::Seconds(row.seconds)) << row.now;
  }
}

}  // namespace Quarvel
