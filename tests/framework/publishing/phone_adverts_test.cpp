/*
 * Plays rewarded videos, placed adverts and banners through the publisher's providers, with the
 * phone's answers set by the tests. A call on a provider goes to a plugin and on to the phone;
 * what comes back arrives as signals or as the end of a promise, mostly while the world is
 * stepped. The fixture follows the signal that pauses the music, since a video must silence the
 * game and give the sound back. The last test hands the plugins the phone's messages directly and
 * reads the trail they leave.
 */
#include <gmock/gmock.h>

#include "engine/device/phone.h"
#include "engine/files/preferences.h"
#include "framework/publishing/adverts/orvo_adverts.h"
#include "framework/publishing/core/core_services.h"
#include "framework/publishing/core/orvo_event_system.h"
#include "framework/publishing/phone/publisher_services.h"
#include "framework/publishing/plugins/qvp_adverts.h"
#include "framework/publishing/plugins/qvp_core.h"
#include "tests/engine/world_fixture.h"

namespace Quarvel::Publishing {

using Engine::Phone;
using Answer = Phone::Answer;
using testing::ElementsAre;
using testing::HasSubstr;

class PhoneAdvertsTest : public WorldFixture {
 protected:
  PhoneAdvertsTest() {
    // Old preferences go before the services are connected, so that nothing from an earlier player
    // is found.
    Engine::Preferences::DeleteAll();
    PublisherServices::Connect();
    context.BindShared<LocationLoadedSignal, RewardedAdReadySignal>();
    context.BindShared<PauseGameMusicSignal, LocationClosedSignal, RewardedAdWillShowSignal, RewardedAdClosedSignal,
                       Plugins::Orvo::OrvoEventSystem>();
    context.Bind<Engine::Context>().ToValue(&context);
    context.Bind<ICrashTools>().To<NullOrvoCrashTools>();
    context.Bind<ILocationManager>().To<OrvoLocationManagerProvider>().ToSingleton();
    context.BindShared<BannerAdsShownSignal, BannerAdsHiddenSignal>();
    context.BindShared<BannerAdsWillDisplaySignal, BannerAdsClosedSignal>();
    context.Bind<IBannerAds>().To<OrvoBannerAdsProvider>().ToSingleton();
    context.Bind<IRewardedAds>().To<OrvoRewardedAdsProvider>().ToSingleton();
    // True means that the music is paused, so the flag holds the latest word on it.
    context.Get<PauseGameMusicSignal>()->AddListener(nullptr, [this](bool pauses) { isSilent = pauses; });
  }
  ~PhoneAdvertsTest() override { Phone::Get().ForgetAnswers(); }

  Engine::Context context;
  bool isSilent = false;
};

TEST_F(PhoneAdvertsTest, AVideoIsPaidOnlyWhenItWasWatched) {
  auto adverts = context.Get<IRewardedAds>();
  struct Row {
    Answer advert, watched;
    bool isAnswered, isPaid;
  };
  // Payment needs both an advert and a watched one. The silent row has to come last: its video
  // never ends, and the checks after the loop need one that is still playing.
  const Row rows[] = {{Answer::Yes, Answer::Yes, true, true},
                      {Answer::Yes, Answer::No, true, false},
                      {Answer::No, Answer::Yes, true, false},
                      {Answer::Yes, Answer::Silence, false, false}};
  // It is declared outside the loop so that the promise of the unfinished video can be looked at
  // afterwards.
  Promise<bool> last;
  for (const auto& row : rows) {
    Phone::Get().SetAnswer("advert", row.advert);
    Phone::Get().SetAnswer("watched", row.watched);
    EXPECT_EQ(adverts->IsAdReady(), row.advert == Answer::Yes);
    int answers = 0, prizes = 0;
    last = adverts->ShowAd();
    // Answers are counted to catch a second one, and a prize is added only when the answer is
    // true.
    last.Then(nullptr, [&](bool watched) {
      ++answers;
      prizes += watched;
    });
    // The music stops as soon as the video is asked for, before any step, and goes on playing if
    // there is no advert.
    EXPECT_EQ(isSilent, row.advert == Answer::Yes);
    Step(10);
    // A true value compares as 1, so this asks for exactly one answer, or for none in the silent
    // row.
    EXPECT_EQ(answers, row.isAnswered);
    EXPECT_EQ(prizes, row.isPaid);
    // The sound comes back with the answer, so only the silent row leaves the game muted.
    EXPECT_EQ(isSilent, !row.isAnswered);
  }
  // A second request while a video is playing is refused at once, and the promise of the
  // unfinished one is rejected as well.
  EXPECT_TRUE(adverts->ShowAd().IsRejected()) << "one plays still";
  EXPECT_TRUE(last.IsRejected());
}

TEST_F(PhoneAdvertsTest, ThePlayerIsGreetedOnce) {
  auto places = context.Get<ILocationManager>();
  // Puts a result into words, for example "moreApps shown sourced", so that one comparison covers
  // the place and all three flags.
  const auto said = [](const LocationResult& result) {
    return result.location.Name + (result.success ? " shown" : "") + (result.sourceAssigned ? " sourced" : "") +
           (result.playsMusic ? " loud" : "");
  };
  EXPECT_EQ(OrvoLocationManagerProvider::GetLocations(), "sceneTransitions,sessionStart,moreApps");
  std::string closed;
  context.Get<LocationClosedSignal>()->AddListener(nullptr, [&](auto& result) { closed = said(result); });
  // The order matters: the greeting is shown the first time and refused the second, while
  // sceneTransitions may be shown again and again.
  for (const auto& [place, expected] : {std::pair(ApplicationLocation::AppLoaded, "sessionStart shown loud"),
                                        {ApplicationLocation::AppLoaded, "sessionStart"},
                                        {ApplicationLocation::MoreApps, "moreApps shown sourced"},
                                        {ApplicationLocation::SceneTransitions, "sceneTransitions shown loud"},
                                        {ApplicationLocation::SceneTransitions, "sceneTransitions shown loud"}}) {
    EXPECT_TRUE(places->IsReady(place)) << "else whoever asks waits for it";
    std::string shown;
    places->Show(place).Then(nullptr, [&](const LocationResult& result) { shown = said(result); });
    // The answer to Show is there without a step, for the refused greeting too.
    EXPECT_EQ(shown, expected);
    EXPECT_EQ(places->IsViewVisible(), shown.find(" shown") != shown.npos);
    // An open view clears the word, so that only the closing signal can fill it again. A refused
    // place has nothing to close, so its answer is put there and the check below still holds.
    closed = places->IsViewVisible() ? "" : shown;
    Step(10);
    EXPECT_EQ(closed, expected);
  }
  // Only the second greeting was blocked, so one line is all that the five showings may write.
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Blocking show")));
  EXPECT_FALSE(isSilent);
}

TEST_F(PhoneAdvertsTest, ABannerStaysUntilItIsHiddenOrClosed) {
  auto banners = context.Get<IBannerAds>();
  std::string told;
  context.Get<BannerAdsWillDisplaySignal>()->AddListener(nullptr, [&] { told += "comes "; });
  context.Get<BannerAdsShownSignal>()->AddListener(nullptr, [&] { told += "shown "; });
  context.Get<BannerAdsHiddenSignal>()->AddListener(nullptr, [&] { told += "hidden "; });
  context.Get<BannerAdsClosedSignal>()->AddListener(nullptr, [&] { told += "closed "; });
  std::function<void()> close;
  // The view gets a function for closing while a banner stands and an empty one when it goes, so
  // whether close is set tells what the view was last given.
  Phone::Get().bannerView = [&](std::function<void()> closed) { close = std::move(closed); };
  // A banner's promise is never kept at once. This checks that it is still open, steps twice and
  // tells whether it has been kept by then.
  const auto wait = [&](const Promise<>& asked) {
    EXPECT_FALSE(asked.IsResolved());
    Step(2);
    return asked.IsResolved();
  };
  EXPECT_TRUE(banners->IsActive());
  EXPECT_TRUE(wait(banners->Show()));
  EXPECT_TRUE(banners->IsShowing() && close);
  EXPECT_NEAR(banners->GetAdHeightInPercentage(), Phone::bannerHeight, 0.002);
  EXPECT_TRUE(wait(banners->Hide()));
  EXPECT_FALSE(banners->IsShowing() || close);
  EXPECT_TRUE(wait(banners->Show()));
  // The player closes the banner here. That tells "closed" and then "hidden", whereas Hide tells
  // only "hidden".
  close();
  Step(2);
  EXPECT_FALSE(banners->IsShowing());
  EXPECT_EQ(told, "comes shown hidden comes shown closed hidden ");
  Phone::Get().SetAnswer("advert", Answer::No);
  // With no advert to show, the promise stays unkept, no signal is added and one line is written.
  EXPECT_FALSE(wait(banners->Show()));
  EXPECT_FALSE(banners->IsShowing());
  EXPECT_EQ(TakeLog().size(), 1u);
  // The function refers to a local variable, so it has to go before this test ends.
  Phone::Get().bannerView = nullptr;
}

TEST_F(PhoneAdvertsTest, WhyNoneIsThereIsTold) {
  auto places = context.Get<ILocationManager>();
  auto events = context.Get<Plugins::Orvo::OrvoEventSystem>();
  events->DebugMode = true;
  std::vector<std::string> told;
  events->onLocationFailedEvent.AddListener(
      nullptr, [&](const std::string& place, const std::string& error) { told.push_back(place + ": " + error); });
  auto& interstitials = QVPlugins::QVPCore::Plugin<QVPlugins::QVPInterstitials>();
  // The phone's message is given to the plugin by hand, which makes the reason for the failure
  // part of the test.
  interstitials.OnInterstitialLoaded(R"({"loaded": false, "error": "no network"})");
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("::OnInterstitialLoaded: not ready. error - no network")));
  auto& greeting = QVPlugins::QVPCore::Plugin<QVPlugins::QVPCrossPromotion>();
  greeting.OnCrossPromotionReady(R"({"loaded": true})");
  places->Show(ApplicationLocation::AppLoaded);
  Step(10);
  // The same message that counted as loaded before the greeting is a failure after it, because the
  // greeting has been shown in this session.
  greeting.OnCrossPromotionReady(R"({"loaded": true})");
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Blocking call")));
  EXPECT_THAT(told, ElementsAre("sceneTransitions: QVP Interstitial failed to load.",
                                "sessionStart: QVP Cross Promotion loaded but block because its the same session."));
  std::string lines;
  // Everything logged is searched, including lines already taken above. The name looked for is 27
  // characters long, so what is kept begins right behind it.
  for (const auto& line : log.All())
    if (const auto at = line.find("EngineLocationMgrDelegate::"); at != line.npos) lines += line.substr(at + 27) + "\n";
  // The lines must also stand in this order: the failed interstitial, the whole life of the
  // greeting, and the greeting that was blocked.
  EXPECT_EQ(lines, R"(OnLocationFailed {"location": "sceneTransitions", "orvoError": "QVP Interstitial failed to load."}
OnLocationLoaded {"location": "sessionStart", "attributes": 2}
OnShown {"location": "sessionStart", "attributes": 2}
OnClosed {"location": "sessionStart", "attributes": 2}
OnLocationFailed {"location": "sessionStart", "orvoError": "QVP Cross Promotion loaded but block because its the same session."}
)");
}

}  // namespace Quarvel::Publishing
