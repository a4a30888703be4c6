#include "engine/base/random.h"
#include "engine/files/content_files.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/social/gld_control.h"
#include "tests/framework/net/phones_fixture.h"

namespace Game {
namespace {

using Engine::Random;
using Fault = GameServer::Fault;
using Names = std::vector<std::string>;

/// Everything that she did leaves a mark in the row that it changed, so that a row tells what it knows of.
class MonthOfTwoPhonesTest : public Quarvel::PhonesFixture, public testing::WithParamInterface<int> {
 protected:
  MonthOfTwoPhonesTest() {
    static const bool isMounted = Engine::ContentFiles::Mount(TESTS_FOLDER "/../content");
    EXPECT_TRUE(isMounted);
    Engine::Context::FillComponentsOf(world);
  }

  struct Visit {
    GLD::GLDLeaderboardUnit& ranking;
    RezeZedi::LumoDressStateModel& wardrobe;
    int Gold() const { return ranking.mainRoleRankData().Likes; }
  };
  /// With what happens to all that is asked before she plays, and to what goes up when she puts the phone away.
  void Play(int phoneNumber, Fault before, std::optional<Fault> after, const std::function<void(Visit)>& act) {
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
    act({life.LeaderboardUnit(), *context.Get<RezeZedi::LumoDressStateModel>()});
    Step(10);
    server.OnTheWay = [=](const auto&) { return after.value_or(Fault::Lost); };
    life.OnPause(true);
    if (after) context.Get<Quarvel::GamePausedSignal>()->Dispatch();
    Step(240);
    life.OnQuit();
    world.Destroy(life.GetObject());
    Step();
    world.clock.SetNow(world.clock.Now() + std::chrono::hours(10));
    TakeLog();
  }

  std::string her;
};

/// Whether a row knows less than another one, which was made of it.
bool IsOlder(const Names& row, const Names& other) {
  return row.size() < other.size() && std::ranges::all_of(row, [&](auto& one) { return std::ranges::count(other, one); });
}

bool IsSewn(const Names& outfit) { return !outfit.empty() && outfit.front().starts_with("diy_customized_"); }

TEST_P(MonthOfTwoPhonesTest, LosesNothingToAnOlderRow) {
  // What the first earns and what the second does can be told apart in the sum.
  constexpr int wages[] = {1, 1000};
  const auto earnings = [](int gold) { return std::array{gold % 1000, gold / 1000}; };
  Random chance(GetParam());
  int acts = 0;
  std::vector<int> golds;
  std::vector<Names> purchases;
  std::map<int, Names> worn;
  const auto play = [&](int phone, Visit visit) {
    // On some days she only looks in.
    if (chance.Int(0, 3) > 0) {
      visit.ranking.CommitMainRoleLikes(wages[phone], true);
      golds.push_back(visit.Gold());
    }
    if (chance.Int(0, 3) > 0) {
      visit.wardrobe.PurchaseItem(std::to_string(++acts));
      purchases.push_back(visit.wardrobe.GetState()->purchasedItemIds);
    }
    if (chance.Int(0, 3) > 0) return;
    // Both phones count what was sewn from 0.
    const char* piece = chance.Int(0, 2) == 0 ? "diy_customized_000" : "dress_001";
    worn[phone] = {piece, fmt::format("shoes_{}", ++acts)};
    visit.wardrobe.UpdateRoleDressItems("lumo", worn[phone]);
  };
  for (int day = 0; day < 30; ++day) {
    const int phone = day < 2 ? day : chance.Int(0, 2);
    const auto fault = [&] {
      constexpr Fault faults[] = {Fault::None, Fault::None, Fault::Lost, Fault::AnswerLost};
      return day < 2 ? Fault::None : faults[chance.Int(0, 4)];
    };
    const Fault before = fault();
    // Now and then the game is ended before it hears that it is put away.
    const auto after = chance.Int(0, 5) == 0 ? std::nullopt : std::optional(fault());
    Play(phone, before, after, [&](Visit visit) { play(phone, visit); });
  }

  // The first rounds bring up what was left and bring it down.
  std::map<int, int> gold;
  std::map<int, Names> bought, wears;
  for (const int phone : {0, 1, 0, 1, 0, 1})
    Play(phone, Fault::None, Fault::None, [&](Visit visit) {
      gold[phone] = visit.Gold();
      bought[phone] = visit.wardrobe.GetState()->purchasedItemIds;
      wears[phone] = visit.wardrobe.GetRoleDressItems("lumo");
    });
  EXPECT_EQ(gold[0], gold[1]);
  for (const int other : golds) {
    const auto known = earnings(gold[0]), more = earnings(other);
    EXPECT_FALSE(known != more && known[0] <= more[0] && known[1] <= more[1]) << other << " became " << gold[0];
  }
  EXPECT_EQ(bought[0], bought[1]);
  for (const auto& other : purchases) EXPECT_FALSE(IsOlder(bought[0], other)) << "what she bought later is gone";
  for (const int phone : {0, 1})
    if (IsSewn(worn[phone]) || IsSewn(wears[phone])) EXPECT_EQ(wears[phone], worn[phone]) << "sewn pieces stay on their phone";
  if (!IsSewn(worn[0]) && !IsSewn(worn[1])) EXPECT_EQ(wears[0], wears[1]);
}

INSTANTIATE_TEST_SUITE_P(Months, MonthOfTwoPhonesTest, testing::Range(1, 7));

}  // namespace
}  // namespace Game
