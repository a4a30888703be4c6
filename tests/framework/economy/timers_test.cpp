/*
 * Tests what depends on passing time: named countdowns and stopwatches, energy that comes back by
 * itself, the view that shows it, and a timer kept as JSON. Step(n, s) runs n frames of s seconds,
 * while SetTime moves the clock without frames, as if the game had been paused. Clock hour 12 is
 * the start and equals 11:00 UTC. Energy tests prepare the preferences, the purse and the last
 * charge time before they make the service.
 */
#include "engine/classes/json.h"
#include "engine/ui/text.h"
#include "framework/data/models/wexo_settings_data.h"
#include "framework/economy/timers/energy_counter_view.h"
#include "framework/economy/timers/energy_state_model.h"
#include "framework/economy/timers/energy_system_service.h"
#include "framework/economy/timers/lumo_timer_data.h"
#include "framework/economy/timers/ticker_service.h"
#include "framework/kernel/services/i_general_dialog_service.h"
#include "framework/kernel/tasks/routine_runner.h"
#include "framework/net/network_check.h"
#include "framework/net/timed_events/event_config_model.h"
#include "framework/util/qv_preferences.h"
#include "tests/framework/economy/economy_fixture.h"

namespace Quarvel {

using Engine::DateTime;
using Engine::TimeSpan;
using testing::ElementsAre;

class TickerTest : public EconomyFixture {
 protected:
  TickerTest() {
    // Bound to null so that the type can be resolved although no dialog is shown here.
    context.Bind<IGeneralDialogService>().ToValue(nullptr);
    context.BindShared<RoutineRunner, NetworkConnectionChangedSignal, EventConfigModel, TimerLoopCompleteSignal>();
    context.Bind<NetworkCheck>().ToValue(&network);
    Get<TimerLoopCompleteSignal>().AddListener(nullptr, [this](const std::string& id) { done.push_back(id); });
  }

  /// It has no connection.
  NetworkCheck network;
  // The ids of finished timers in the order they ended, one entry for each finished loop.
  std::vector<std::string> done;
};

TEST_F(TickerTest, CountsDownAndIsGone) {
  auto& ticker = Make<TickerService>();
  ticker.StartTimer(65, "cake", false);
  EXPECT_EQ(ticker.TimerCounter("cake"), "1:05");
  Step(5, 1);
  EXPECT_EQ(ticker.TimerCounter("cake"), "1:00");
  // One minute after the start, set without frames: 65 - 60 leaves 5, and the next frame makes it
  // 4. A timer that just added up frames would still stand near 1:00.
  SetTime(12 + 1.0 / 60);
  Step(1, 1);
  EXPECT_EQ(ticker.TimerCounterInSeconds("cake"), "4") << "it catches up after a pause";
  Step(4, 1);
  EXPECT_EQ(ticker.TimerCounter("cake"), "0:00");
  EXPECT_THAT(done, ElementsAre("cake"));
  // The finished timer stays for one more frame and shows "0:00". After that it is gone, and
  // "00:00" is the answer for a timer that does not exist.
  Step(1, 1);
  EXPECT_FALSE(ticker.IsTimerRunning("any"));
  EXPECT_EQ(ticker.TimerCounter("cake"), "00:00");
  Step(5, 1);
  EXPECT_EQ(done.size(), 1u);
}

TEST_F(TickerTest, LoopsUntilItIsStopped) {
  auto& ticker = Make<TickerService>();
  ticker.StartTimer(10, "cake", true);
  // 30 seconds hold three loops of 10, each reported once.
  Step(30, 1);
  EXPECT_EQ(done.size(), 3u);
  ticker.StopTimer("cake");
  // The same id is used again at once. The stopped loop must neither count the new timer down nor
  // remove it, so 100 - 20 leaves 1:20.
  ticker.StartTimer(100, "cake", false);
  Step(20, 1);
  EXPECT_EQ(done.size(), 3u);
  EXPECT_EQ(ticker.TimerCounter("cake"), "1:20") << "the old one took nothing away with it";
  // 25 hours show as 1500 minutes, since the counter has no hours. TimeInDays gives whole days
  // from one day on and falls back to the counter below that.
  ticker.StartTimer(1500 * 60, "trip", false);
  EXPECT_EQ(ticker.TimerCounter("trip"), "1500:00");
  EXPECT_EQ(ticker.TimeInDays("trip"), "1D left");
  EXPECT_EQ(ticker.TimeInDays("cake"), "1:20");
  ticker.StopAllTimers();
  EXPECT_FALSE(ticker.IsTimerRunning("any"));
}

TEST_F(TickerTest, WaitsForTheNextGift) {
  Get<RewardService>().CollectReward("gifts");
  auto& ticker = Make<TickerService>();
  EXPECT_FALSE(ticker.RewardTimerExpired()) << "in the same second";
  EXPECT_TRUE(ticker.IsTimerRunning(TickerService::RewardTimerID));
  // The gift was taken at 12 and the next is due at 36. From 13 that is 23 hours, or 1380 minutes.
  SetTime(13);
  ticker.StartRewardTimer();
  EXPECT_EQ(ticker.TimerCounter(TickerService::RewardTimerID), "1380:00");
  EXPECT_FALSE(ticker.RewardTimerExpired());
  SetTime(36);
  EXPECT_TRUE(ticker.RewardTimerExpired());
  EXPECT_EQ(ticker.RewardTimerCooldown(), 0);
  Step(2, 1);
  EXPECT_THAT(done, ElementsAre("rewardTimer"));
  // Without a running timer, the reward id gives a blank and the energy id gives "Full", unlike
  // the "00:00" of other ids.
  EXPECT_EQ(ticker.TimerCounter(TickerService::RewardTimerID), " ");
  EXPECT_EQ(ticker.TimerCounter(TickerService::EnergyTimerID), "Full");
}

TEST_F(TickerTest, CountsDownToTheEndOfAnEvent) {
  // It is 11:00 UTC, so the fair ends in 90 minutes. The other end date is more than 250 billion
  // seconds away, which no 32-bit number holds.
  SaveRows("event_config",
           {{"fair", R"("endTime":"2027-01-04T12:30:00Z")"}, {"always", R"("endTime":"9999-12-31T23:59:59Z")"}});
  auto& ticker = Make<TickerService>();
  ticker.StartEventTimer("always");
  ticker.StartEventTimer("fair");
  EXPECT_EQ(ticker.TimerCounter("fair"), "90:00");
  EXPECT_EQ(ticker.TimeInDays("always"), "2912074D left");
  ticker.StartEventTimer("none");
  EXPECT_FALSE(ticker.IsTimerRunning("none"));
}

TEST_F(TickerTest, StopsTheTime) {
  auto& ticker = Make<TickerService>();
  EXPECT_EQ(ticker.StopwatchCounter("race"), "-");
  ticker.StartStopwatch("race");
  Step(5, 0.5);
  // Five frames of half a second. Before its first start the stopwatch showed a dash.
  EXPECT_EQ(ticker.StopwatchCounter("race"), "2.5");
  ticker.StopStopwatch("race");
  EXPECT_FALSE(ticker.IsStopwatchRunning("any"));
}

class EnergyTest : public EconomyFixture {
 protected:
  EnergyTest() { context.BindShared<EnergyStateModel, EnergyChargeCompleteSignal, EnergyConsumedCompleteSignal>(); }
  /// Not on the first day: the shipped full energy is 5, and a unit takes 300 seconds.
  EnergySystemService& Begin(int amount, int secondsSinceLastCharge) {
    // Without this key the service would treat the player as new and fill the energy up. It has to
    // be set before the service is made, like the two states below.
    QVPreferences::SetValue("firstTimer", true);
    Get<CurrencyStateModel>().IncreaseCurrency(CurrenciesType::energy, amount);
    // A negative number puts the last charge into the future.
    Get<EnergyStateModel>().SetLastChargeTime(DateTime::Now() - TimeSpan::Seconds(secondsSinceLastCharge));
    return Make<EnergySystemService>();
  }
};

TEST_F(EnergyTest, ComesBackWithTime) {
  // A unit takes 300 seconds. After 100 there are 200 left, so 3:20. After 650 two units are back
  // and the wait starts over at 5:00, without credit for the 50 seconds left over. The amount
  // stops at 5, even after 100,000,000 seconds.
  const struct {
    int amount, seconds;
    const char* left;
    int then;
  } cases[] = {{2, 100, "3:20", 2}, {2, 650, "5:00", 4}, {4, 650, "5:00", 5}, {0, 100'000'000, "5:00", 5}};
  auto& energy = Begin(0, 0);
  for (const auto& row : cases) {
    auto& purse = Get<CurrencyStateModel>();
    // Empties the purse first, because the service is the same for all rows and the amount would
    // otherwise add up.
    purse.DecreaseCurrency(CurrenciesType::energy, energy.EnergyAmount());
    purse.IncreaseCurrency(CurrenciesType::energy, row.amount);
    Get<EnergyStateModel>().SetLastChargeTime(DateTime::Now() - TimeSpan::Seconds(row.seconds));
    EXPECT_EQ(energy.TimeLeftUntilNextCharge(), row.left) << row.seconds;
    EXPECT_EQ(energy.EnergyAmount(), row.then) << row.seconds;
  }
}

TEST_F(EnergyTest, SpentEnergyIsNotBackAtOnce) {
  // The last charge lies 4000 seconds back, enough for 13 units. Spending from full has to start
  // the wait anew, or the unit would be back at once. Asking for 6 of 5 takes nothing.
  auto& energy = Begin(5, 4000);
  energy.ConsumeEnergy(6);
  EXPECT_EQ(energy.EnergyAmount(), 5);
  energy.ConsumeEnergy(1);
  EXPECT_EQ(energy.TimeLeftUntilNextCharge(), "5:00");
  EXPECT_EQ(energy.EnergyAmount(), 4);
  // Charging by hand may go beyond the full amount: 4 + 3 = 7.
  energy.ChargeEnergy(3, true);
  EXPECT_EQ(energy.EnergyAmount(), 7);
  EXPECT_TRUE(energy.IsEnergyFull()) << "there is nothing to wait for";
}

TEST_F(EnergyTest, AClockThatWentBackCostsOneWait) {
  // Taken at its word, a charge 100 seconds ahead would mean a wait of 400. The wait begins again
  // at 300 instead, and the matter is logged.
  auto& energy = Begin(2, -100);
  EXPECT_EQ(energy.TimeLeftUntilNextCharge(), "5:00");
  EXPECT_EQ(energy.EnergyAmount(), 2);
  EXPECT_THAT(TakeLog(), ElementsAre(testing::HasSubstr("possible time manipulation")));
}

TEST_F(EnergyTest, ANewPlayerBeginsWithAll) {
  QVPreferences::DeleteKey("firstTimer");
  auto& energy = Make<EnergySystemService>();
  // The count starts after the service was made, so the one signal comes with the question whether
  // energy is full.
  const int& charges = Count<EnergyChargeCompleteSignal>();
  EXPECT_TRUE(energy.IsEnergyFull());
  EXPECT_EQ(charges, 1);
  energy.ConsumeEnergy(5);
  EXPECT_TRUE(energy.IsEnergyEmpty());
  energy.ChargeEnergy(1, false);
  EXPECT_TRUE(energy.IsEnergyEmpty()) << "the first charge only starts the clock";
  energy.ChargeEnergy(1, false);
  EXPECT_EQ(energy.EnergyAmount(), 1);
}

TEST_F(EnergyTest, TheCounterShowsTheNextUnitComing) {
  auto& energy = Begin(4, 290);
  Engine::Context::FillComponentsOf(world);
  auto& screen = world.Create("Screen");
  // The screen is off while the references are set, so the view finds both texts when it is
  // switched on.
  screen.SetActive(false);
  auto& counter = screen.Add<EnergyCounterView>();
  auto &number = world.Create("Number").Add<Engine::Text>(), &time = world.Create("Time").Add<Engine::Text>();
  // Taken from the back: the first reference of the view gets the number and the second the time.
  std::vector<Engine::Text*> texts{&time, &number};
  Engine::VisitRefs(counter, [&](Engine::RefSlot& slot) {
    slot.Set(texts.back());
    texts.pop_back();
  });
  screen.SetActive(true);
  EXPECT_EQ(number.words + " " + time.words, "4 0:10");
  // The unit is due after 10 seconds, so 12 frames of one second fill the energy to 5.
  Step(12, 1);
  EXPECT_EQ(number.words + " " + time.words, "5 Full");
  energy.ConsumeEnergy(2);
  Step(1, 1);
  EXPECT_EQ(number.words + " " + time.words, "3 4:59");
  counter.SetEnabled(false);
  Step(5, 1);
  EXPECT_EQ(time.words, "4:59") << "it is switched off";
}

class LumoTimerDataTest : public EconomyFixture {};

TEST_F(LumoTimerDataTest, GoesOnInItsRecord) {
  RezeZedi::LumoTimerData timer(TimeSpan::Hours(24), "txt_notification_daily_gift");
  // A timer that was not started counts as reached.
  EXPECT_TRUE(timer.IsTargetReached());
  timer.StartTimer();
  RezeZedi::LumoTimerData later;
  ASSERT_TRUE(Engine::FromJson(Engine::ToJson(timer), later));
  EXPECT_EQ(Engine::ToJson(later),
            R"({"IsTiming":true,"TargetTime":"2027-01-05T11:00:00.0000000Z","FinishCount":0,)"
            R"("NotificationText":"txt_notification_daily_gift","IntervalString":"1.00:00:00"})");
  // Started at 12 with 24 hours to go, it is due at 36, also in the copy read from JSON.
  SetTime(35.9);
  EXPECT_FALSE(later.IsTargetReached());
  SetTime(36);
  EXPECT_TRUE(later.IsTargetReached());
  SetTime(30);
  EXPECT_FALSE(later.IsTargetReached());
  // At 30 there are 6 hours left, less than the interval, so nothing is shortened.
  EXPECT_FALSE(later.ShortenWait());
  // The clock is now a year earlier and the target more than 24 hours off. ShortenWait cuts the
  // wait to one interval from now, so it ends at 36 of that earlier day.
  SetTime(12 - 365 * 24);
  EXPECT_TRUE(later.ShortenWait()) << "it began while the clock stood a year ahead";
  EXPECT_FALSE(later.IsTargetReached());
  SetTime(36 - 365 * 24);
  EXPECT_TRUE(later.IsTargetReached());
  later.StartTimer();
  world.clock.SetZoneOffset(std::chrono::hours(-10));
  EXPECT_FALSE(later.IsTargetReached()) << "who flies gets nothing early";
  EXPECT_FALSE(later.ShortenWait());
  SetTime(48 - 365 * 24);
  // The running wait is changed too: started at 36, it ends at 48 with 12 hours, where 24 would
  // have made it 60.
  later.ChangeInterval(TimeSpan::Hours(12), true);
  EXPECT_TRUE(later.IsTargetReached());
  later.FinishTimer();
  EXPECT_FALSE(later.IsTiming);
  EXPECT_EQ(later.FinishCount, 1);
  // Text that is no time span leaves the interval as it was.
  later.SetIntervalString("soon");
  EXPECT_EQ(later.IntervalTime, TimeSpan::Hours(12));
}

}  // namespace Quarvel
