/*
 * Tests numbers that stay within bounds, the levels worked out from them and the saved model of
 * named currencies. A change is cut to what fits, and this cut amount is what reaches the
 * callbacks and the totals. Levels come from a config that splits the number into steps of equal
 * or listed widths. The last test makes a second model to show that values, bounds and totals were
 * saved.
 */
#include "framework/economy/values/lumo_currency_state_model.h"
#include "framework/economy/values/lumo_numerical_level_data.h"
#include "tests/framework/economy/economy_fixture.h"

namespace RezeZedi {

using testing::ElementsAre;

// Notes what really changed, with a minus for decreases, so the tests see the amount after it was
// cut to the bounds.
struct Stock : LumoNumericalData {
  void OnIncreased(int amount) override { changes.push_back(amount); }
  void OnDecreased(int amount) override { changes.push_back(-amount); }
  std::vector<int> changes;
};

TEST(LumoNumericalDataTest, TakesWhatFits) {
  Stock stock;
  EXPECT_FALSE(stock.Increase(1)) << "without bounds there is no room";
  // 120 is cut to the maximum of 100. This is no change for the callbacks: the list below starts
  // with -5.
  stock.Init(120, 0, 100);
  EXPECT_EQ(stock.Value, 100);
  EXPECT_FALSE(stock.Increase(1));
  EXPECT_TRUE(stock.Decrease(5));
  // From 95 just 5 of the 10 fit. That still counts as success, and 5 is reported. In the same
  // way, taking 500 reports -100.
  EXPECT_TRUE(stock.Increase(10));
  EXPECT_FALSE(stock.Increase(-3));
  EXPECT_FALSE(stock.IsSufficient(101));
  EXPECT_TRUE(stock.Decrease(500));
  EXPECT_FALSE(Clone(stock).Increase(1)) << "a copy is for looking";
  stock.SetIsInfinity(true);
  EXPECT_TRUE(stock.Decrease(7));
  stock.SetIsInfinity(false);
  EXPECT_TRUE(stock.IsSufficient(2'000'000'000));
  EXPECT_THAT(stock.changes, ElementsAre(-5, 5, -100, -7));

  // The bounds lie 4,000,000,000 apart, more than an int holds, so the room left must not be
  // worked out in int.
  stock.Init(-2'000'000'000, -2'000'000'000, 2'000'000'000);
  EXPECT_TRUE(stock.Increase(2'000'000'000));
  EXPECT_EQ(stock.Value, 0);
}

using Fixed = LumoNumericalLevelFixedIntervalConfigData;
using Table = LumoNumericalLevelNonFixedIntervalConfigData;

TEST(LumoNumericalLevelDataTest, LevelsFollowTheNumber) {
  // The arguments are the width, the start, whether levels rise with the number, and the first and
  // last level. So 250 is two full steps and a half: level 3 at 0.5. The third config counts
  // levels down, and 35 gives 10 - 3 = 7.
  const auto fixed = std::make_shared<Fixed>(100, 0, true, 1, 5);
  const auto falling = std::make_shared<Fixed>(100, 1000, false, 1, 5);
  const auto descending = std::make_shared<Fixed>(10, 0, true, 10, 1);
  const std::vector<int> widths{10, 20, 30};
  // 29 fills the first 10 and 19 of the next 20, so level 2 at 0.95. Past the list the last width
  // repeats: level 4 runs from 60 to 90. Without widths the first level stays.
  const auto table = std::make_shared<Table>(widths, 0, true, 1, 6);
  const auto down = std::make_shared<Table>(widths, 100, false, 1, 6);
  const auto empty = std::make_shared<Table>(std::vector<int>(), 0, true, 3, 6);
  const struct {
    std::shared_ptr<const LumoNumericalLevelConfigData> config;
    int value, level;
    float progress;
  } cases[] = {{fixed, 250, 3, 0.5f},      {fixed, 999, 5, 1},        {fixed, -50, 1, 0},    {falling, 950, 1, 0.5f},
               {falling, 700, 4, 0},       {descending, 35, 7, 0.5f}, {table, 29, 2, 0.95f}, {table, 60, 4, 0},
               {table, 89, 4, 29 / 30.0f}, {table, 90, 5, 0},         {table, -1, 1, 0},     {down, 40, 4, 0},
               {down, 25, 4, 0.5f},        {empty, 77, 3, 0}};
  for (const auto& row : cases) {
    LumoNumericalLevelData number;
    number.SetLevelConfigData(row.config);
    number.Init(row.value, -1000, 1000);
    EXPECT_EQ(number.CurrLevel, row.level) << row.value;
    EXPECT_FLOAT_EQ(number.CurrLevelProgress, row.progress) << row.value;
  }
  EXPECT_FALSE(fixed->LevelIsFull(499));
  EXPECT_TRUE(fixed->LevelIsFull(500));
  EXPECT_TRUE(fixed->LevelIsEmpty(-50));
  EXPECT_TRUE(falling->LevelIsFull(500));

  const LumoNumericalLevelData endless(LumoNumericalData::Infinite, std::make_shared<Fixed>(1, 0, true, 1, 5));
  EXPECT_EQ(endless.CurrLevel, 5);

  LumoNumericalLevelData number(199, fixed);
  // 200 completes the second step, so the level has to follow the increase without a new Init.
  number.Increase(1);
  EXPECT_EQ(number.CurrLevel, 3);
}

class LumoCurrencyTest : public Quarvel::EconomyFixture {};

TEST_F(LumoCurrencyTest, RemembersWhatCameAndWent) {
  auto& model = Make<LumoCurrencyStateModel>();
  EXPECT_EQ(model.GetValue("pearls"), 0);
  model.Init("pearls", 80, 0, 100);
  // Only 20 of the 30 fit below 100, and the income counts those 20. Then 100 - 15 leaves 85.
  model.Increase("pearls", 30);
  model.Decrease("pearls", 15);
  model.SetInfinity("thread", true);
  const auto later = context.Make<LumoCurrencyStateModel>();
  EXPECT_EQ(later->GetValue("pearls"), 85);
  EXPECT_EQ(later->GetTotalIncome("pearls"), 20);
  EXPECT_EQ(later->GetTotalSpending("pearls"), 15);
  EXPECT_TRUE(later->IsSufficient("thread", 1'000'000));
  later->Increase("pearls", 5);
  EXPECT_EQ(later->GetValue("pearls"), 90) << "its bounds were saved with it";
  EXPECT_EQ(later->GetState()->ToLogString(), "lumoCurrencyState: data cout [2]");
}

}  // namespace RezeZedi
