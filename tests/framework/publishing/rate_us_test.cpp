/*
 * Plays a player's dealings with the rate-us question: one test taps through the popup itself, the
 * others talk to the service directly. What has to outlast a run of the game is kept in the
 * preferences and the device facts, outside the fixture, so both are cleaned up around the tests.
 * A restart is played by binding the service anew while the preferences stay as they are.
 */
#include "engine/device/device.h"
#include "engine/device/phone.h"
#include "engine/files/preferences.h"
#include "framework/data/database/game_db.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/kernel/tasks/routine_runner.h"
#include "framework/net/network_check.h"
#include "framework/publishing/phone/publisher_services.h"
#include "framework/publishing/rate_us_state_model.h"
#include "framework/publishing/rate_us_view.h"
#include "shell/localization/language_signals.h"
#include "tests/framework/player.h"
#include "tests/framework/views/views_fixture.h"

namespace Quarvel {

using Engine::Preferences;

struct AskForStars : Signal<> {};

class RateUsTest : public ViewsFixture {
 protected:
  RateUsTest() {
    BeginPlayer();
    PublisherServices::Connect();
    Preferences::DeleteAll();
    gameDB.InitDB();
    context.Bind<IGameDB>().ToValue(&gameDB);
    context.Bind<IGeneralDialogService>().ToValue(*dialogs);
    context.Bind<IModalityManager>().ToValue(*modals);
    context.Bind<GeneralParameterConfigModel>().ToValue(nullptr);
    context.BindShared<SyncStatesSignal, RateUsStateModel, RoutineRunner, NetworkConnectionChangedSignal>();
    context.Bind<NetworkCheck>().ToValue(networkCheck);
    context.Bind<IRateUsService>().To<RateUsService>().ToSingleton().CrossContext();
    context.BindShared<RezeZedi::Localization::LumoLanguageUpdateSingal>();
    context.On<AskForStars>().Run<ShowRateUsCommand>();
  }
  ~RateUsTest() override {
    Preferences::DeleteAll();
    Engine::Device::Facts().version.clear();
  }
  // Fetched from the context at each call and not kept, since StartAnew() replaces the binding and
  // a stored reference would go on meaning the old service.
  IRateUsService& Service() { return *context.Get<IRateUsService>(); }
  /// After a new start of the game.
  void StartAnew() { context.ReBind<IRateUsService>().To<RateUsService>().ToSingleton().CrossContext(); }

  GameDB gameDB;
  NetworkCheck networkCheck;
};

TEST_F(RateUsTest, SheIsAskedUntilSheSaysNever) {
  const auto ask = [this] {
    context.Get<AskForStars>()->Dispatch();
    Settle();
    return modals->IsModalPresent();
  };
  // Closing and postponing both leave the question open: the second round needs the popup to come
  // back after the first button.
  for (const auto* button : {"btnPopupClose", "btnRateUsLater"}) {
    ASSERT_TRUE(ask());
    Tap(button);
    Settle();
    EXPECT_FALSE(modals->IsModalPresent());
  }
  EXPECT_GT(context.Get<RateUsStateModel>()->GetState()->lastDisplayed, Engine::DateTime());
  ask();
  // The same Later button that only postponed in the loop now ends the asking, because Never was
  // tapped before it.
  Tap("RateUsModal/Never");
  Tap("btnRateUsLater");
  Settle();
  EXPECT_FALSE(ask());
  StartAnew();
  EXPECT_FALSE(ask());
}

TEST_F(RateUsTest, SheIsLeftInPeaceForSomeMinutesAfterTheStore) {
  Service().Show();
  EXPECT_FALSE(Service().ShouldShowRateUs());
  // 2.9 * 60 is 174 seconds, still too early; the 7 seconds below make it 181. The restart in
  // between must not begin the wait anew, or those 7 seconds would not be enough.
  world.StepFrame(2.9 * 60);
  StartAnew();
  EXPECT_FALSE(Service().ShouldShowRateUs());
  world.StepFrame(7);
  EXPECT_TRUE(Service().ShouldShowRateUs());
  Service().SetActive(false);
  EXPECT_FALSE(Service().ShouldShowRateUs());
}

TEST_F(RateUsTest, OnlyThePhoneSaysWhetherTheStoreCanBeReached) {
  // Yes has to come first: nothing here closes the modal that No brings up, so it would still be
  // there in the next round.
  for (const auto answer : {Engine::Phone::Answer::Yes, Engine::Phone::Answer::No}) {
    Engine::Phone::Get().SetAnswer("internet", answer);
    Service().Show();
    Settle();
    EXPECT_EQ(modals->IsModalPresent(), answer == Engine::Phone::Answer::No);
  }
}

TEST_F(RateUsTest, EachVersionCountsHappyMomentsAnew) {
  struct Row {
    const char* version;
    int counted;
  };
  // The dots are dropped and the digits read as one number, so 1.2.10 gives 1210 and 1.10.0 gives
  // 1100. The numbers fall from row to row, so a version need not have a greater number to count
  // as another one.
  for (const auto& row : {Row{"1.2.10", 1210}, {"1.10.0", 1100}, {"2.0.0", 200}, {"", 0}}) {
    Engine::Device::Facts().version = row.version;
    EXPECT_TRUE(Service().SmallSatisfactionPointReached());
    // The fallback is -1 because the empty version has to store 0; with 0 as fallback a missing
    // entry would pass for it.
    EXPECT_EQ(Preferences::Get("lastUpdatedVersion", -1), row.counted);
  }
  EXPECT_EQ(log.Take().size(), 1u) << "only the first has nothing to compare with";
}

}  // namespace Quarvel
