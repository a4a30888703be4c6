/*
 * Plays a month of one player on two phones against a server whose answers get lost, cut,
 * shortened or packed, and checks that nothing is replaced by something older. A visit builds a
 * phone on its folder, connects, compares it with the server and with what it held before, plays,
 * and perhaps uploads. Final rounds without faults must leave both phones with the same rows.
 */
#include "engine/base/random.h"
#include "engine/net/encoding.h"
#include "tests/framework/net/phones_fixture.h"

namespace Quarvel {
namespace {

using Data::DataElement, Data::DataObject;
using Fault = GameServer::Fault;
using State = ModelSyncService::SyncLoopState;

/// A month of one player with two phones. Each server leaves out, packs and damages what it may.
class MonthsTest : public PhonesFixture, public testing::WithParamInterface<int> {
 protected:
  /// How often she has played on each phone, as a row tells it.
  using Played = std::array<int, 2>;
  static std::string Text(const Played& played) { return fmt::format(R"({{"0":{},"1":{}}})", played[0], played[1]); }
  static Played Read(const std::string& json) {
    const auto row = DataElement::Parse(json);
    return {row["0"].ToInt(), row["1"].ToInt()};
  }
  // Behind on one phone and ahead on neither: {1,4} is older than {2,4}, while {3,0} and {0,4} may
  // each win over the other. The arrays' own order would not do, as it puts {1,9} before {2,3}.
  static bool IsOlder(const Played& one, const Played& other) {
    return one != other && one[0] <= other[0] && one[1] <= other[1];
  }

  bool Happens(float often) { return chance.Real() < often; }

  /// What may also come instead of an answer, or is one in fewer words.
  Engine::HttpAnswer Serve(const Engine::HttpRequest& request) {
    constexpr const char* nonsense[] = {R"({"message":"try later"})", "[]", R"({"playerData":null})"};
    // The server never sees this request, so nothing that it carried is stored.
    if (isBad && Happens(0.2f)) return {"", {{"NULL", "HTTP/1.1 200 OK"}}, nonsense[chance.Int(0, 3)]};
    auto served = server.Serve(request);
    if (!served.body.starts_with("{") || !served.body.ends_with("}")) return served;
    const auto whole = DataElement::Parse(served.body);
    if (!whole.ContainsKey("playerData")) return served;
    DataObject answer;
    const bool isNews = whole["playerData"].Count() + whole["listStateData"].Count() > 0;
    for (const auto& [key, value] : whole.Pairs())
      if (!isBrief || isNews || key == "lastConfigUpdate")
        answer.Add(key, key == "playerData" && packsRows ? Packed(value) : value);
    served.body = answer.ToText();
    return served;
  }
  // A row that has data already, such as the damaged one, must not be wrapped a second time.
  static DataObject Packed(const DataElement& rows) {
    DataObject packed;
    for (const auto& [id, row] : rows.Pairs())
      packed.Add(id, row.ContainsKey("data") ? row : DataObject{{"data", Engine::Base64Encode(row.ToText())}});
    return packed;
  }

  // Seeded by the parameter, so a month can be played again. It must stay above the flags, which
  // draw from it as the fields are initialised.
  Engine::Random chance{static_cast<uint64_t>(GetParam())};
  const bool isBrief = Happens(0.5f), packsRows = Happens(0.5f), hasDamagedRow = Happens(0.5f);
  bool isBad = false;
};

TEST_P(MonthsTest, NothingThatSheHasPlayedIsLost) {
  Engine::HttpRequest::SetServer([this](const Engine::HttpRequest& request) { return Serve(request); });
  // Each update of the game adds one.
  std::vector<std::string> ids = {"currencyState", "progressState"};
  // By the state's name.
  std::map<std::string, std::vector<Played>> written;
  std::array<std::map<std::string, Played>, 2> left;
  std::string her;
  // Cut in the middle.
  const std::string damaged = fmt::format(R"({{"data": "{}"}})", Engine::Base64Encode(R"({"energy":)"));
  int count = 0, day = 0;
  const auto visit = [&](int which, bool isLast) {
    Phone phone(fmt::format("{}/{}", root, which));
    // Both phones must play as the same player, whose id the first visit got.
    if (!her.empty()) QVPreferences::SetValue("playerId", her);
    isBad = day > 1 && !isLast && Happens(0.3f);
    // Reads isBad at each request, so a change in the middle of a visit counts for the upload
    // after it.
    server.OnTheWay = [&](const auto&) {
      constexpr Fault faults[] = {Fault::Lost, Fault::AnswerLost, Fault::Half, Fault::Wrong, Fault::Down};
      return isBad && Happens(0.6f) ? faults[chance.Int(0, 5)] : Fault::None;
    };
    Connect(phone);
    const bool isIn = phone.sync->State() == State::Connected;
    EXPECT_TRUE(isIn || isBad);
    if (her.empty()) {
      her = Player();
      const auto body = fmt::format(R"({{"playerData":{{"energyState":{}}}}})", damaged);
      if (hasDamagedRow) server.Answer({"POST", "players/" + her, {}, {{"token", "token-of-" + her}}, body});
    }
    for (const auto& id : ids) {
      const auto served = server.Row(her, "", id);
      EXPECT_FALSE(isIn && !served.empty() && IsOlder(Read(phone.State(id)), Read(served))) << id << served;
    }
    // Sometimes she only looks in.
    for (int acts = isLast ? 1 : chance.Int(0, 4); acts > 0; --acts) {
      for (const auto& id : ids) {
        auto now = Read(phone.State(id));
        EXPECT_FALSE(IsOlder(now, left[which][id])) << id << Text(now) << Text(left[which][id]);
        if (!isLast && Happens(0.4f)) {
          // One count for both phones and all states: with count at 7, phone 1 turns {3,5} into
          // {3,8}.
          now[which] = ++count;
          phone.gameDB.UpdateState(id, Text(now));
          written[id].push_back(now);
        }
        // Taken before the upload, so her own play must survive even a visit that sends nothing.
        left[which][id] = now;
      }
      if (which == 1) phone.gameDB.UpdateState("energyState", R"({"energy":1})");
      if (!isLast) isBad = Happens(0.4f);
      // Now and then she is gone before anything has gone up.
      if (isLast || Happens(0.7f)) Upload(phone);
    }
    TakeLog();
  };
  for (; day < 30; ++day) {
    if (Happens(0.2f)) {
      ids.push_back(fmt::format("state{}", day));
      // A new version brings a row for each known state; those that are there keep their data.
      auto shipped = Ship(100 + day);
      for (const auto& id : ids)
        shipped.exec("INSERT OR IGNORE INTO state (state_id, state_data) VALUES ('" + id + "', '{}')");
    }
    // Each phone gets one visit without faults before chance decides, as isBad needs a day above
    // 1.
    visit(day < 2 ? day : chance.Int(0, 2), false);
  }
  // Up with what was left, then down with it.
  for (int round = 0; round < 3; ++round)
    for (int which : {0, 1}) visit(which, true);
  EXPECT_EQ(hasDamagedRow, server.Row(her, "", "energyState") == damaged) << "hers went up over what she can't read";
  for (const auto& [id, all] : written) {
    EXPECT_EQ(left[0][id], left[1][id]) << id;
    for (const auto& one : all) EXPECT_FALSE(IsOlder(left[0][id], one)) << id << Text(left[0][id]) << Text(one);
  }
}

INSTANTIATE_TEST_SUITE_P(Several, MonthsTest, testing::Range(1, 11));

}  // namespace
}  // namespace Quarvel
