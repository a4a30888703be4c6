/*
 * Drives SocialSync through scripted answers and looks at what it sends, signals and stores. It
 * covers linking an account, being switched to the player that the server names, and how long
 * fetched scores count as fresh. The fixture counts the signals, and the counters start again for
 * each row of the table.
 */
#include "tests/framework/net/net_fixture.h"

namespace Quarvel {

/// Her account is linked, whatever the server answers.
class SocialSyncTest : public NetFixture {
 protected:
  SocialSyncTest() {
    // She is player 1, so an answer with playerId 1 confirms her and another id means somebody
    // else.
    QVPreferences::SetValue("playerId", "1");
    context.Get<SocialSyncCompletedSignal>()->AddListener(nullptr, [this] { ++completed; });
    context.Get<SocialNetworkServerVerificationCompleteSignal>()->AddListener(nullptr, [this](auto) { ++verified; });
    context.Get<ConnectionDisconnectedSignal>()->AddListener(nullptr, [this](FlowDisconnectReason) { ++halts; });
  }
  void Link(const std::string& account, SocialNetwork network = SocialNetwork::Facebook) {
    context.Get<SocialSync>()->ConnectToNetwork({.network = network, .userId = account, .initiatedByUser = true});
  }
  std::string Player() const { return QVPreferences::GetValue("playerId", "0"); }
  int completed = 0, verified = 0, halts = 0;
};

TEST_F(SocialSyncTest, OnlyAnotherAccountIsToldToTheServer) {
  struct Row {
    const char *account, *answer, *sent;
    int completed, verified, halts;
    const char* known;
  };
  // The rows build on each other. While nothing is known, anna is sent by POST; once she is linked
  // the same account sends nothing, and another one is first asked about by GET. The last row
  // keeps bert, the account that was linked, and not the b of the answer.
  const Row rows[] = {
      {"", "", "", 1, 1, 0, ""},
      {"anna", "<html>", "POST", 0, 0, 1, ""},
      {"anna", R"({"playerId":"1"})", "POST", 1, 0, 0, "anna"},
      {"anna", "", "", 1, 1, 0, "anna"},
      {"", "", "", 1, 0, 0, "anna"},
      {"carl", R"({"playerId":"nobody"})", "GET", 1, 0, 0, "anna"},
      {"bert", R"({"playerId":"0","socialState":null})", "GET", 1, 0, 0, "anna"},
      {"bert", R"({"playerId":"1","socialState":{"playerName":"B","facebookId":"b"}})", "GET", 1, 0, 0, "bert"},
  };
  for (const auto& row : rows) {
    SCOPED_TRACE(fmt::format("{} {}", row.account, row.answer));
    completed = verified = halts = 0;
    sent.clear();
    answers = {{"socialstate", row.answer}};
    Link(row.account);
    Step(400);
    EXPECT_EQ(sent.empty() ? "" : sent[0].substr(0, sent[0].find(' ')), row.sent);
    EXPECT_EQ(std::tuple(completed, verified, halts), std::tuple(row.completed, row.verified, row.halts));
    EXPECT_EQ(context.Get<SocialStateModel>()->GetNetworkUserId(SocialNetwork::Facebook), row.known);
    EXPECT_EQ(db.LoadState<SocialStateData>()->facebookId, row.known) << "at the next start";
    TakeLog();
  }
}

TEST_F(SocialSyncTest, TheFirstAnswerDecidesWhoSheIs) {
  auto state = context.Get<SocialStateModel>();
  // Stored while she is still player 1, so the name has to be back when SwitchUser returns to 1.
  db.SyncState("socialState", R"({"playerName":"Anna"})");
  answers = {{"type=Facebook", R"({"playerId":"5","socialState":{"playerName":"Bert"}})"},
             {"type=PlayServices", R"({"playerId":"1"})"},
             {"login", R"({"playerId":5})"}};
  Link("anna");
  Link("a.player", SocialNetwork::PlayServices);
  Step(400);
  // The answer for PlayServices names player 1, yet she stays 5.
  EXPECT_EQ(Player(), "5");
  context.Get<SocialSync>()->SwitchUser("1");
  EXPECT_EQ(state->GetPlayerName(), "Anna") << "his name is his alone";
}

TEST_F(SocialSyncTest, ScoresAreFetchedOnceInAWhile) {
  auto sync = context.Get<SocialSync>();
  auto scores = context.Get<RelationshipScoreStateModel>();
  const auto refresh = [&](const char* answer) {
    sent.clear();
    // The key must match the address letter for letter, or {} comes instead.
    answers = {{"realtionshipsScore/7", answer}};
    sync->RefreshRelationsScores("7");
    Step(5);
    return sent.size();
  };
  // Neither is a list, so neither counts as a fetch and the next call asks again at once.
  for (const char* answer : {"<html>", "{}"}) {
    EXPECT_EQ(refresh(answer), 1u);
    EXPECT_EQ(TakeLog(), std::vector<std::string>{"relationships scores response bad format A"});
  }
  EXPECT_EQ(refresh(R"([{"id":"7","scores":[{"playerId":"a","score":40}]}])"), 1u);
  EXPECT_EQ(scores->GetScores("7")->front()->score, 40);
  EXPECT_EQ(refresh("[]"), 0u) << "they are fresh";
  const auto nextYear = Engine::DateTime::UtcNow() + Engine::TimeSpan::Days(365);
  // With the last fetch a year ahead the scores would stay fresh for a year, so such a time must
  // not count.
  QVPreferences::SetValue("rslt_7", std::to_string(nextYear.ToFileTime()));
  EXPECT_EQ(refresh("[]"), 1u) << "the clock was wrong";
}

}  // namespace Quarvel
