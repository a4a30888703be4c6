/*
 * Calls the report methods of the analytics provider and compares, letter for letter, what reaches
 * a server handler set up by the fixture. The handler answers each request with "gone", so a
 * single entry per report also shows that such an answer brings no second sending while the test
 * watches.
 */
#include "engine/net/http_request.h"
#include "framework/net/connection_handler.h"
#include "framework/net/network_check.h"
#include "framework/net/player_info_service.h"
#include "framework/publishing/analytics/wexo_analytics_provider.h"
#include "tests/framework/data/models/model_fixture.h"

namespace Quarvel::Analytics {

using Engine::HttpRequest;

class WexoAnalyticsTest : public ModelFixture {
 protected:
  WexoAnalyticsTest() {
    context.BindShared<ConnectionHandler, PlayerInfoService>();
    HttpRequest::SetServer([this](const HttpRequest& request) {
      // Keeps what follows "example/", which is 8 characters long, and joins the body to it
      // without a gap: "analytics/levelReport" and then "{...". Requests without a body are not
      // recorded.
      if (request.body) sent.push_back(request.address.substr(request.address.find("example/") + 8) + *request.body);
      return Engine::HttpAnswer{"gone", {}, ""};
    });
  }
  // The handler holds this fixture's address and is set outside it, so it has to go before the
  // fixture does.
  ~WexoAnalyticsTest() override { HttpRequest::SetServer(nullptr); }

  std::vector<std::string> sent;
};

TEST_F(WexoAnalyticsTest, EachReportGoesOutOnce) {
  auto& reports = Make<WexoAnalyticsProvider>();
  const std::string begin = R"({"playerId": "0", "createdDate": "", "configVersion": "", "platform": "Android", )";
  struct Row {
    std::function<void()> act;
    std::vector<std::string> sent;
  };
  // A level comes in as text and goes out as a number, "12" as 12, which is why "forest" sends
  // nothing. A revive with both lifeUsed and iapBuy set reports only iapBuy as true. A custom
  // report goes to the path it names, without the common head and with its text untouched.
  const Row rows[] = {
      {[&] { reports.LevelReport("12", true, false, true, 300); },
       {"analytics/levelReport" + begin +
        R"("level": 12, "win": true, "firstTime": false, "firstWin": true, "score": 300})"}},
      {[&] { reports.ReviveReport("3", {.lifeUsed = true, .iapBuy = true, .reviveCounter = 2}); },
       {"analytics/reviveReport" + begin +
        R"("level": 3, "videoAvailable": false, "lifeAvailable": false, "videoUsed": false, "lifeUsed": false, "nothingUsed": false, "iapBuy": true, "ReviveCounter": 2, "popupType": 0})"}},
      {[&] { reports.CinemaReport("s", "e", "play", 7, "half"); },
       {"analytics/cinemaReport" + begin +
        R"("seriesId": "s", "episodeId": "e", "actionType": "play", "duration": 7, "completedStatus": "half"})"}},
      {[&] { reports.CustomReport("any/where", "no JSON"); }, {"any/whereno JSON"}},
      {[&] { reports.LevelReport("forest", true, true, true, 1); }, {}},
  };
  for (const auto& row : rows) {
    sent.clear();
    row.act();
    Step(120);
    EXPECT_EQ(sent, row.sent);
  }
}

}  // namespace Quarvel::Analytics
