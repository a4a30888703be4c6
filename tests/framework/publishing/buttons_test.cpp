/*
 * Puts single publishing views on a canvas and looks at what the player could see or press as the
 * phone's answers change. The fixture connects the publisher's services and binds the real advert
 * providers, so an answer given to the phone passes through them before it reaches a button. The
 * last test opens the notice that stands in for a leaderboard when there is no internet.
 */
#include "engine/device/phone.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/controls/button.h"
#include "framework/data/i_game_db.h"
#include "framework/kernel/tasks/routine_runner.h"
#include "framework/net/network_check.h"
#include "framework/publishing/adverts/advert_commands.h"
#include "framework/publishing/adverts/orvo_adverts.h"
#include "framework/publishing/adverts/popup_handle.h"
#include "framework/publishing/buttons/more_apps_button_view.h"
#include "framework/publishing/buttons/rewarded_ads_button_view.h"
#include "framework/publishing/core/core_services.h"
#include "framework/publishing/core/orvo_event_system.h"
#include "framework/publishing/phone/publisher_services.h"
#include "framework/publishing/social_service.h"
#include "shell/localization/language_signals.h"
#include "tests/framework/views/views_fixture.h"

using namespace Quarvel;
using Engine::Phone;

namespace {

class PublishingButtonsTest : public ViewsFixture {
 protected:
  PublishingButtonsTest() {
    PublisherServices::Connect();
    context.BindShared<LocationLoadedSignal, RewardedAdReadySignal>();
    context.BindShared<PauseGameMusicSignal, LocationClosedSignal, RewardedAdWillShowSignal, RewardedAdClosedSignal,
                       RequestRewardedAdsSignal, RequestAppShelfSignal, NetworkConnectionChangedSignal,
                       Plugins::Orvo::OrvoEventSystem>();
    context.Bind<Engine::Context>().ToValue(&context);
    context.Bind<ICrashTools>().To<NullOrvoCrashTools>();
    // The dialog service and the database are bound to nothing, so the views made here have to do
    // without them.
    context.Bind<IGeneralDialogService>().ToValue(nullptr);
    context.Bind<IGameDB>().ToValue(nullptr);
    context.BindShared<RoutineRunner>();
    context.Bind<NetworkCheck>().ToValue(networkCheck);
    context.Bind<Publishing::ILocationManager>().To<Publishing::OrvoLocationManagerProvider>().ToSingleton();
    context.Bind<Publishing::IRewardedAds>().To<Publishing::OrvoRewardedAdsProvider>().ToSingleton();
    // There is no advert to begin with, and each test decides when one turns up.
    Phone::Get().SetAnswer("advert", Phone::Answer::No);
  }

  NetworkCheck networkCheck;

  // The button is added before the view, so the view finds it on its own object from the start.
  template <class View>
  View& Make() {
    auto& object = world.Create("Button", canvas);
    object.Add<Engine::Button>();
    return object.Add<View>();
  }
};

TEST_F(PublishingButtonsTest, AVideoIsOfferedOnlyWhileThereIsOne) {
  context.BindIfMissing<RewardedAdReadySignal>().ToSingleton();
  auto& view = Make<RewardedAdsButtonView>();
  EXPECT_FALSE(view.Get<Engine::Button>()->IsInteractable());
  Phone::Get().SetAnswer("advert", Phone::Answer::Yes);
  // The answer is changed before the signal goes out, so a view that asks the provider again on
  // hearing it gets the same news.
  context.Get<RewardedAdReadySignal>()->Dispatch(true);
  EXPECT_TRUE(view.Get<Engine::Button>()->IsInteractable());
  int amount = 0;
  context.Get<RequestRewardedAdsSignal>()->AddListener(nullptr,
                                                       [&](const GameElementData& prize) { amount = prize.value; });
  view.OnClick();
  // The click sends the prize itself with the request, here with the value 1.
  EXPECT_EQ(amount, 1);
}

TEST_F(PublishingButtonsTest, OtherGamesAppearOnceThereAreAny) {
  auto& view = Make<MoreAppsButtonView>();
  const auto& group = *view.Get<Engine::CanvasGroup>();
  // Sixty steps are long enough for a fade, so an alpha of 0 means that none has begun.
  Step(60);
  EXPECT_EQ(group.alpha, 0);
  Phone::Get().SetAnswer("advert", Phone::Answer::Yes);
  // The test sends no signal here. The new answer has to reach the view in the course of the
  // steps, and the fade must be over by the end of them.
  Step(90);
  EXPECT_EQ(group.alpha, 1);
  EXPECT_TRUE(group.blocksTouches);
}

TEST_F(PublishingButtonsTest, WithoutTheInternetAPageOfTheGameServiceIsANoticeToClose) {
  context.BindShared<RezeZedi::Localization::LumoLanguageUpdateSingal>();
  Phone::Get().SetAnswer("internet", Phone::Answer::No);
  SocialService service;
  // The notice can be closed by its button or by the back key. The second round also needs it to
  // open again after it was closed.
  for (const bool byKey : {false, true}) {
    service.ShowLeaderboard();
    // The notice gets two steps to appear before it is pressed, and two more to go away before it
    // is looked for.
    Step(2);
    if (byKey) Back();
    else Tap("DialogMainButton");
    Step(2);
    EXPECT_FALSE(world.Find("SocialNotConnectedCanvas"));
  }
}

}  // namespace
