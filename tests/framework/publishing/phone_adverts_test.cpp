#include "engine/device/phone.h"
#include "framework/publishing/adverts/orvo_adverts.h"
#include "framework/publishing/core/core_services.h"
#include "framework/publishing/core/orvo_event_system.h"
#include "framework/publishing/phone/publisher_services.h"
#include "tests/engine/world_fixture.h"

namespace Quarvel::Publishing {

using Engine::Phone;
using Answer = Phone::Answer;

class PhoneAdvertsTest : public WorldFixture {
 protected:
  PhoneAdvertsTest() {
    PublisherServices::Connect();
    context.BindShared<LocationLoadedSignal, RewardedAdReadySignal>();
    context.BindShared<PauseGameMusicSignal, LocationClosedSignal, RewardedAdWillShowSignal, RewardedAdClosedSignal,
                       Plugins::Orvo::OrvoEventSystem>();
    context.Bind<Engine::Context>().ToValue(&context);
    context.Bind<ICrashTools>().To<NullOrvoCrashTools>();
    context.Bind<ILocationManager>().To<OrvoLocationManagerProvider>().ToSingleton();
    context.Bind<IRewardedAds>().To<OrvoRewardedAdsProvider>().ToSingleton();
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
  const Row rows[] = {{Answer::Yes, Answer::Yes, true, true},
                      {Answer::Yes, Answer::No, true, false},
                      {Answer::No, Answer::Yes, true, false},
                      {Answer::Yes, Answer::Silence, false, false}};
  Promise<bool> last;
  for (const auto& row : rows) {
    Phone::Get().SetAnswer("advert", row.advert);
    Phone::Get().SetAnswer("watched", row.watched);
    EXPECT_EQ(adverts->IsAdReady(), row.advert == Answer::Yes);
    int answers = 0, prizes = 0;
    last = adverts->ShowAd();
    last.Then(nullptr, [&](bool watched) {
      ++answers;
      prizes += watched;
    });
    EXPECT_EQ(isSilent, row.advert == Answer::Yes);
    Step(10);
    EXPECT_EQ(answers, row.isAnswered);
    EXPECT_EQ(prizes, row.isPaid);
    EXPECT_EQ(isSilent, !row.isAnswered);
  }
  EXPECT_TRUE(adverts->ShowAd().IsRejected()) << "one plays still";
  EXPECT_TRUE(last.IsRejected());
}

TEST_F(PhoneAdvertsTest, ThePlayerIsGreetedOnce) {
  auto places = context.Get<ILocationManager>();
  const auto said = [](const LocationResult& result) {
    return result.location.Name + (result.success ? " shown" : "") + (result.sourceAssigned ? " sourced" : "") +
           (result.playsMusic ? " loud" : "");
  };
  EXPECT_EQ(OrvoLocationManagerProvider::GetLocations(), "sceneTransitions,sessionStart,moreApps");
  std::string closed;
  context.Get<LocationClosedSignal>()->AddListener(nullptr, [&](auto& result) { closed = said(result); });
  for (const auto& [place, expected] : {std::pair(ApplicationLocation::AppLoaded, "sessionStart shown loud"),
                                        {ApplicationLocation::AppLoaded, "sessionStart"},
                                        {ApplicationLocation::MoreApps, "moreApps shown sourced"},
                                        {ApplicationLocation::SceneTransitions, "sceneTransitions shown loud"},
                                        {ApplicationLocation::SceneTransitions, "sceneTransitions shown loud"}}) {
    EXPECT_TRUE(places->IsReady(place)) << "else whoever asks waits for it";
    std::string shown;
    places->Show(place).Then(nullptr, [&](const LocationResult& result) { shown = said(result); });
    EXPECT_EQ(shown, expected);
    EXPECT_EQ(places->IsViewVisible(), shown.find(" shown") != shown.npos);
    closed = places->IsViewVisible() ? "" : shown;
    Step(10);
    EXPECT_EQ(closed, expected);
  }
  EXPECT_FALSE(isSilent);
}

}  // namespace Quarvel::Publishing
