/*
 * Follows a request from its address to the one result its caller hears. The fixture replaces the
 * HTTP server with a function that plays back prepared answers and notes the addresses asked for,
 * so a test sees both the result and the number of attempts. One test uses a real socket instead,
 * to measure the time limit. The last compares the paths and bodies that ServerRequest builds from
 * the stored player id and sync stamps.
 */
#include "framework/net/connection_handler.h"

#include "framework/config/configuration.h"
#include "framework/kernel/tasks/routine_runner.h"
#include "framework/net/network_check.h"
#include "framework/net/social/social_network.h"
#include "framework/util/qv_preferences.h"
#include "tests/engine/net/test_server.h"
#include "tests/framework/data/models/model_fixture.h"

namespace Quarvel {

using Engine::HttpAnswer;
using Engine::HttpRequest;
using Result = ConnectionHandler::RequestResult;

class ConnectionHandlerTest : public ModelFixture {
 protected:
  ConnectionHandlerTest() {
    context.BindShared<RoutineRunner, ConnectionHandler>();
    HttpRequest::SetServer([this](const HttpRequest& request) -> HttpAnswer {
      // The internet check is answered on its own and not noted, so the count of sends holds just
      // the game's requests.
      if (request.address.starts_with(NetworkCheck::NetworkCheckUrl())) return {"", {}, hasInternet ? "pong" : ""};
      sent.push_back(request.address);
      // Hands out the answers in order and repeats the last one: with {failed, ok} the first send
      // fails and each later one succeeds. The list must not be empty, since front() is taken
      // either way.
      return answers.size() > 1 ? std::exchange(answers, {answers.begin() + 1, answers.end()}).front()
                                : answers.front();
    });
  }
  // The function holds a pointer to this fixture and must not outlive it.
  ~ConnectionHandlerTest() override { HttpRequest::SetServer(nullptr); }

  /// What the caller was told, once it was.
  std::vector<Result> Ask() {
    sent.clear();
    std::vector<Result> told;
    context.Get<ConnectionHandler>()->SendRequest(nullptr, ServerRequest::GetCountry(),
                                                  [&](Result result, const std::string&) { told.push_back(result); });
    // Long enough for the repeated attempts to finish; a result told twice would show up as a
    // second entry.
    Step(120);
    return told;
  }

  std::vector<HttpAnswer> answers;
  std::vector<std::string> sent;
  bool hasInternet = true;
};

TEST_F(ConnectionHandlerTest, TellsWhatBecameOfARequest) {
  const HttpAnswer ok{"", {{"NULL", "HTTP/1.1 200 OK"}}, "{}"}, failed{"timed out", {}, ""};
  struct Row {
    const char* what;
    std::vector<HttpAnswer> answers;
    bool hasInternet;
    Result result;
    size_t sends;
  };
  // A clear refusal such as 401 or 404 is final after one send, while a server that fails or
  // doesn't answer is tried three times. The same failed answer means CantReachServer or
  // NoInternet, depending on what the internet check says.
  const Row rows[] = {
      {"an answer", {ok}, true, Result::Ok, 1},
      {"an answer without words", {{"", {{"NULL", "HTTP/2 204"}}, ""}}, true, Result::Ok, 1},
      {"a status of the server's own", {{"", {{"QVSTATUS", "100"}}, "{}"}}, true, Result::Ok, 1},
      {"no right to ask", {{"", {{"QVSTATUS", "401"}}, "{}"}}, true, Result::UnAuthorized, 1},
      {"a mark that is the game's own", {{"", {{"QVSTATUS", "-1"}}, "{}"}}, true, Result::InternalServerError, 3},
      {"not found", {{"", {{"NULL", "HTTP/1.1 404 Not Found"}}, ""}}, true, Result::NotFound, 1},
      {"an error inside",
       {{"", {{"NULL", "HTTP/1.1 200 OK"}}, R"({"error":{"code":17}})"}},
       true,
       Result::OkWithErrorInside,
       1},
      {"a server that is down", {failed}, true, Result::CantReachServer, 3},
      {"no internet", {failed}, false, Result::NoInternet, 3},
      {"better luck the second time", {failed, ok}, true, Result::Ok, 2},
  };
  for (const auto& row : rows) {
    // Copied for each row, as the fixture uses the list up.
    answers = row.answers;
    hasInternet = row.hasInternet;
    EXPECT_THAT(Ask(), testing::ElementsAre(row.result)) << row.what;
    EXPECT_EQ(sent.size(), row.sends) << row.what;
  }
  EXPECT_EQ(sent.front(), "https://game.lumo.example/country");
}

TEST_F(ConnectionHandlerTest, AServerThatDripsHoldsTheStartUpOnlySoLong) {
  HttpRequest::SetServer(nullptr);
  // With one character for each pause, the dots alone take 300 × 30 ms = 9 s, well over the 6 s
  // allowed at the end. No single pause is long, so a limit on silence alone wouldn't stop it.
  TestServer server("HTTP/1.1 200 OK\r\n\r\n" + std::string(300, '.'), std::chrono::milliseconds(30));
  Data::DataObject connection{Configuration::Get("connection")};
  const std::string usual = connection["server"].ToText();
  connection.Set("server", server.Address());
  auto request = ServerRequest::GetVersion();
  // One attempt, as repeated ones would add their time to the measurement.
  request.sends = 1;
  std::vector<Result> told;
  const auto begin = std::chrono::steady_clock::now();
  context.Get<ConnectionHandler>()->SendRequest(nullptr, request,
                                                [&](Result result, const std::string&) { told.push_back(result); });
  // Put back at once, which relies on SendRequest having read the address by the time it returns.
  connection.Set("server", usual);
  Step(3);
  EXPECT_THAT(told, testing::ElementsAre(Result::InternalServerError));
  EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(6));
}

TEST_F(ConnectionHandlerTest, AsksInTheServersWords) {
  // The requests are built while the table of rows is filled in, so the player id and the stamps
  // have to be stored before it.
  QVPreferences::SetValue("playerId", "7");
  for (const char* key : {"lastStateUpdate", "lastConfigUpdate", "lastSharedStateUpdate"})
    db.SaveSyncInfo(key, "2026-01-01T12:00:00Z");
  db.SaveSyncInfo("maxProgress", "3");
  // The values hold characters that mean something in a query or lie outside ASCII: "&" must
  // become %26, "+" %2B, the space %20 and "ë" its two UTF-8 bytes %C3%AB.
  SocialConnectData known{.network = SocialNetwork::Facebook, .userId = "a&b"};
  known.userToken = "t+1";
  known.userName = "Zoë B";
  auto first = known;
  first.firstTimeConnect = true;
  const std::string stamp = "2026-01-01T12%3A00%3A00Z";
  const std::string account =
      "players/7/"
      "socialstate?type=Facebook&id=a%26b&socialToken=t%2B1&playerName=Zo%C3%AB%20B&playerEmail=&playerImage=";
  struct Row {
    ServerRequest request;
    std::string path;
    // No body and a body of one space are different things here, hence the optional.
    std::optional<std::string> body;
  };
  const Row rows[] = {
      {ServerRequest::Login(), "players/login?playerId=7&platform=Android", " "},
      {ServerRequest::GetData(db),
       "players/7?lastStateUpdate=" + stamp + "&lastConfigUpdate=" + stamp + "&lastSharedUpdate=" + stamp +
           "&maxProgress=3",
       {}},
      {ServerRequest::SyncData(db, "{}"),
       "players/7?lastStateUpdate=" + stamp + "&lastSharedUpdate=" + stamp + "&maxProgress=3", "{}"},
      {ServerRequest::ConnectToSocialNetwork(known), account, {}},
      {ServerRequest::ConnectToSocialNetwork(first), account, "FirstTimeConnect"},
      {ServerRequest::GetVersion(), "version", {}},
      {ServerRequest::GetAvatar("9"), "players/9/avatar", {}},
      {ServerRequest::UploadConfig("Rank", "[]"), "admin/gamedata/Rank", "[]"},
      {ServerRequest::GetRelationshipsScores("4"), "players/7/realtionshipsScore/4", {}},
      {ServerRequest::PushNotificationData("p"), "players/7/pushToken?registerToken=p", {}},
      {ServerRequest::GetServerTime(), "serverTime", {}},
      {ServerRequest::RefreshRelationships(), "players/7/refreshRelationships", " "},
      {ServerRequest::EventSystemRegistration("e", "Zoë"), "events/e/players/7?playerName=Zo%C3%AB", " "},
      {ServerRequest::GetTopLeaderboard("e", 2), "events/e/bucket/2/leaderboard/top", {}},
      {ServerRequest::GetRankAndNeighbours("e", 2, 50), "events/e/bucket/2/leaderboard/neighbors?score=50", {}},
      {ServerRequest::GetCountry(), "country", {}},
  };
  for (const auto& row : rows) {
    EXPECT_EQ(row.request.path, row.path);
    EXPECT_EQ(row.request.body, row.body) << row.path;
  }
}

}  // namespace Quarvel
