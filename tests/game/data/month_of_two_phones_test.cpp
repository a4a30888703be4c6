#include "engine/base/random.h"
#include "engine/files/content_files.h"
#include "game/orders/diy_request_config_data.h"
#include "game/roles/catalogue/diy_config_data.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/social/gld_control.h"
#include "game/social/gld_leaderboard_unit.h"
#include "game/social/gld_timer_unit.h"
#include "game/social/gld_vote_unit.h"
#include "tests/framework/net/phones_fixture.h"

namespace Game {
namespace {

using Fault = GameServer::Fault;
using Names = std::vector<std::string>;

/// What her rows know of all that she has done.
struct Deeds {
  /// What her first phone earns and what the second does can be told apart in the sum.
  static constexpr int wages[] = {1, 1000};
  int gold = 0;
  Names bought;

  Deeds() = default;
  Deeds(const GLD::GLDStateData& life, const RezeZedi::LumoDressStateData& wardrobe)
      : bought(wardrobe.purchasedItemIds) {
    for (const auto& row : life.LeaderboardStateData.RankDatas)
      if (row.RoleId == "lumo") gold = row.Likes;
  }
  /// One of the other's rows was made of this one's, and more was done since.
  bool IsOlderThan(const Deeds& other) const {
    const bool isPoorer = gold != other.gold && gold % 1000 <= other.gold % 1000 && gold / 1000 <= other.gold / 1000;
    const auto isThere = [&](const std::string& item) { return std::ranges::count(other.bought, item) > 0; };
    return isPoorer || (bought.size() < other.bought.size() && std::ranges::all_of(bought, isThere));
  }
};

bool IsSewn(const Names& outfit) { return !outfit.empty() && outfit.front().starts_with("diy_customized_"); }

/// One player, two phones: she takes up one or the other, and the connection is bad.
class MonthOfTwoPhonesTest : public Quarvel::PhonesFixture, public testing::WithParamInterface<int> {
 protected:
  MonthOfTwoPhonesTest() {
    static const bool isMounted = Engine::ContentFiles::Mount(TESTS_FOLDER "/../content");
    EXPECT_TRUE(isMounted);
    Engine::Context::FillComponentsOf(world);
  }

  Deeds OfServer() {
    GLD::GLDStateData life;
    RezeZedi::LumoDressStateData wardrobe;
    Engine::FromJson(server.Row(her, "", life.GetStateName()), life);
    Engine::FromJson(server.Row(her, "", wardrobe.GetStateName()), wardrobe);
    return {life, wardrobe};
  }

  using Play = std::function<void(GLD::GLDLeaderboardUnit& ranking, RezeZedi::LumoDressStateModel& wardrobe)>;
  /// `before` happens to all that is asked until she plays, `after` to what goes up when she puts the phone away; without
  /// it the game ends before it hears of that.
  void Visit(int phoneNumber, Fault before, std::optional<Fault> after, const Play& play) {
    Quarvel::Phone phone(fmt::format("{}/{}", root, phoneNumber));
    // Her second phone knows her by an account; here it is told.
    if (!her.empty()) Quarvel::QVPreferences::SetValue("playerId", her);
    server.OnTheWay = [=](const auto&) { return before; };
    Connect(phone);
    her = Player();

    // As at a real start, the server's rows come before anything is made of them.
    auto& context = phone.context;
    context.BindShared<GLD::GLDTimerTargetReachedSignal, GLD::GLDVoteResultGeneratedSignal, DIY::DIYConfigData,
                       DIY::Request::DIYRequestConfigData, GLD::GLDStateModel, RezeZedi::LumoDressStateModel>();
    auto& life = world.Create("life").Add<GLD::GLDControl>();
    context.Bind<GLD::GLDControl>().ToValue(&life);
    life.Startup();
    auto& wardrobe = *context.Get<RezeZedi::LumoDressStateModel>();
    const auto deeds = [&] { return Deeds(context.Get<GLD::GLDStateModel>()->Data(), *wardrobe.GetState()); };
    EXPECT_FALSE(deeds().IsOlderThan(left[phoneNumber])) << "what she did here is lost";
    EXPECT_FALSE(before == Fault::None && deeds().IsOlderThan(OfServer())) << "what she did on her other phone is lost";
    play(life.LeaderboardUnit(), wardrobe);
    left[phoneNumber] = deeds();

    server.OnTheWay = [=](const auto&) { return after.value_or(Fault::Lost); };
    life.OnPause(true);
    if (after && phone.sync->State() == Quarvel::ModelSyncService::SyncLoopState::Connected) phone.sync->SyncData();
    Step(240);
    life.OnQuit();
    world.Destroy(life.GetObject());
    Step();
    world.clock.SetNow(world.clock.Now() + std::chrono::hours(10));
    TakeLog();
  }

  std::string her;
  /// By the phone's number.
  Deeds left[2];
};

TEST_P(MonthOfTwoPhonesTest, LosesNothingToAnOlderRow) {
  Engine::Random chance(GetParam());
  int acts = 0;
  Names worn[2], wears[2];
  for (int day = 0; day < 30; ++day) {
    const int phone = day < 2 ? day : chance.Int(0, 2);
    const Fault before = day > 1 && chance.Int(0, 4) == 0 ? Fault::Lost : Fault::None;
    constexpr std::optional<Fault> ends[] = {Fault::None,       Fault::None, Fault::AnswerLost,
                                             Fault::AnswerLost, Fault::Lost, {}};
    const auto after = ends[day > 1 ? chance.Int(0, 6) : 0];
    Visit(phone, before, after, [&](auto& ranking, auto& wardrobe) {
      // On some days she only looks in.
      if (chance.Int(0, 3) > 0) ranking.CommitMainRoleLikes(Deeds::wages[phone], true);
      if (chance.Int(0, 3) == 0) return;
      wardrobe.PurchaseItem(std::to_string(++acts));
      if (chance.Int(0, 2) == 0) return;
      // Both phones count what was sewn from 0.
      const char* piece = chance.Int(0, 2) == 0 ? "diy_customized_000" : "dress_001";
      worn[phone] = {piece, fmt::format("shoes_{}", ++acts)};
      wardrobe.UpdateRoleDressItems("lumo", worn[phone]);
    });
  }

  // The first rounds bring up what was left and bring it down.
  for (const int phone : {0, 1, 0, 1, 0, 1})
    Visit(phone, Fault::None, Fault::None,
          [&](auto&, auto& wardrobe) { wears[phone] = wardrobe.GetRoleDressItems("lumo"); });
  EXPECT_EQ(left[0].gold, left[1].gold);
  EXPECT_EQ(left[0].bought, left[1].bought);
  for (const int phone : {0, 1}) {
    const bool isOwn = IsSewn(worn[phone]) || IsSewn(wears[phone]);
    EXPECT_TRUE(!isOwn || wears[phone] == worn[phone]) << "an outfit with sewn pieces stays on its phone";
  }
  EXPECT_TRUE(IsSewn(worn[0]) || IsSewn(worn[1]) || wears[0] == wears[1]);
}

INSTANTIATE_TEST_SUITE_P(Months, MonthOfTwoPhonesTest, testing::Range(1, 7));

}  // namespace
}  // namespace Game
