/*
 * Wakes the publisher's plugins and follows what passes between them and the phone: consent,
 * sessions, adverts, analytics, remote values and notifications. Setup starts the plugins, world
 * steps bring the phone's replies, and events or callbacks carry them to the test. The plugins,
 * the preferences and several handlers are shared by the whole process, so the tests clear what
 * they set. Where a test needs a second start of the game, it drops the plugins' scene object and
 * keeps the preferences.
 */
#include "engine/device/device.h"
#include "engine/device/phone.h"
#include "engine/files/content_files.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/files/preferences.h"
#include "engine/inject/context.h"
#include "framework/publishing/analytics/analytics_service.h"
#include "framework/publishing/core/core_initializer.h"
#include "framework/publishing/core/notification_service.h"
#include "framework/publishing/device/audience.h"
#include "framework/publishing/phone/publisher_services.h"
#include "framework/publishing/plugins/engine_sync_delegate.h"
#include "framework/publishing/plugins/qvp_adverts.h"
#include "framework/publishing/plugins/qvp_analytics.h"
#include "framework/publishing/plugins/qvp_core.h"
#include "framework/publishing/plugins/qvp_privacy_settings.h"
#include "tests/engine/world_fixture.h"

namespace Quarvel::QVPlugins {

using Engine::Phone;
using Answer = Phone::Answer;
using Consent = QVPPrivacySettings::ConsentType;

class PublisherTest : public WorldFixture {
 protected:
  PublisherTest() {
    // A consent given in an earlier test would be remembered, so the preferences are emptied
    // before the services are connected.
    Engine::Preferences::DeleteAll();
    PublisherServices::Connect();
  }
  ~PublisherTest() override { Phone::Get().ForgetAnswers(); }

  /// As when the game starts anew.
  void ForgetSetup() {
    // Replies still on their way get three steps to arrive before the plugins' object goes, and
    // one more step lets its removal take effect. The object must exist, since what Find gives is
    // used unasked. Preferences are left alone, so the next start still knows what the player
    // chose.
    Step(3);
    world.Destroy(*world.Find("QVPluginsSceneObject"));
    Step();
  }
};

TEST_F(PublisherTest, ThePlayerIsAskedOnceWhatMayBeKnownOfHer) {
  struct Row {
    Answer answer;
    Consent consent;
    bool isGreeted, hasChoice;
  };
  // The rows build on each other. Silence leaves the consent unknown and the session unopened; a
  // no gives NPA and opens it; the third start gets silence again but finds NPA from the second.
  const Row rows[] = {{Answer::Silence, Consent::UNKNOWN, false, false},
                      {Answer::No, Consent::NPA, true, true},
                      // She isn't asked again.
                      {Answer::Silence, Consent::NPA, true, true}};
  for (const auto& row : rows) {
    Phone::Get().SetAnswer("consent", row.answer);
    // Each start has a context of its own, with new signals and a new initializer. Only the phone
    // and the preferences carry over from row to row.
    Engine::Context context;
    context.BindShared<OrvoSessionStartSignal, OrvoRestartAppSignal, GameStateModel>();
    context.Bind<IOrvoCoreInitializer>().To<OrvoCoreInitializer>().ToSingleton();
    bool isGreeted = false;
    context.Get<OrvoSessionStartSignal>()->AddListener(nullptr, [&] { isGreeted = true; });
    // Init is done at once even while the question is open; it is the session's signal that waits
    // for the answer.
    EXPECT_TRUE(context.Get<IOrvoCoreInitializer>()->Init().IsResolved());
    Step(3);
    EXPECT_EQ(isGreeted, row.isGreeted);
    auto& privacy = QVPCore::Plugin<QVPPrivacySettings>();
    EXPECT_EQ(privacy.CustomConsentGetConsent(), row.consent);
    EXPECT_EQ(privacy.ShouldShowPrivacyPolicyOption(), row.hasChoice);
    ForgetSetup();
  }
  // The settings let her change her mind later: the remembered NPA becomes PA after one step.
  QVPCore::Plugin<QVPPrivacySettings>().ShowPrivacySettings();
  Step();
  EXPECT_EQ(QVPCore::Plugin<QVPPrivacySettings>().CustomConsentGetConsent(), Consent::PA);
}

TEST_F(PublisherTest, ThePublisherMayWantTheGameToStartAnew) {
  Engine::Context context;
  context.BindShared<OrvoSessionStartSignal, OrvoRestartAppSignal, GameStateModel>();
  context.Bind<IOrvoCoreInitializer>().To<OrvoCoreInitializer>().ToSingleton();
  int starts = 0;
  context.Get<OrvoRestartAppSignal>()->AddListener(nullptr, [&] { ++starts; });
  context.Get<IOrvoCoreInitializer>()->Init();
  // The first comes while there is no scene yet.
  for (const auto& [state, expected] :
       {std::pair("ALCRS_RESTART_APP", 0), {"ALCRS_RESUME", 0}, {"ALCRS_RESTART_APP", 1}}) {
    Engine::Device::Call("com.quarvel.orvo.services.EngineSyncDelegate", "sendSyncMessage", "OnResumeEvent", state);
    Step();
    EXPECT_EQ(starts, expected);
    // The scene starts after the check, so the first message still meets a game without one.
    context.Get<GameStateModel>()->StartScene("Map");
  }
}

TEST_F(PublisherTest, ThePhoneIsAnsweredAtOnce) {
  QVPCore::Setup();
  const auto ask = [](const char* what) {
    return Engine::Device::Call("com.quarvel.orvo.services.EngineSyncDelegate", "sendSyncMessageWithReturn", what);
  };
  // Until the game sets its handlers, the scene's name has no answer and the score is -1.
  EXPECT_TRUE(ask("OnGetSceneName").IsNone());
  EXPECT_EQ(ask("CallGetPlayerScore").Text(), "-1");
  EngineSyncDelegate::onGetSceneName = [] { return "Map"; };
  EngineSyncDelegate::OnGetPlayerScore = [] { return 7; };
  EXPECT_EQ(ask("OnGetSceneName").Text(), R"({"sceneName": "Map"})");
  EXPECT_EQ(ask("CallGetPlayerScore").Text(), "7");
  // The handlers are static, so they are taken away again before other tests ask.
  EngineSyncDelegate::onGetSceneName = nullptr;
  EngineSyncDelegate::OnGetPlayerScore = nullptr;
  EXPECT_TRUE(ask("OnDestroy").IsNone());
  EXPECT_EQ(TakeLog().size(), 1u);
}

TEST_F(PublisherTest, ThePublisherSaysWhichQuestionItWants) {
  using Form = QVPPrivacySettings::ConsentFormType;
  std::vector<Form> wanted;
  auto& privacy = QVPCore::Plugin<QVPPrivacySettings>();
  // The listener is there before Setup, because the start itself brings the first form, ANY.
  privacy.OnRemoteConsentModeReadyEvent.AddListener(nullptr, [&](Form form) { wanted.push_back(form); });
  QVPCore::Setup();
  Step(3);
  for (const char* json : {R"({"consentFormType": "no_purchase"})", R"({"consentFormType": "other"})", "not json"})
    privacy.OnRemoteConsentModeReady(json);
  // ANY comes from the start. "no_purchase" is known, while an unknown word and unreadable text
  // both give NONE, so a listener hears something in every case.
  EXPECT_EQ(wanted, (std::vector{Form::ANY, Form::NO_PURCHASE, Form::NONE, Form::NONE}));
  EXPECT_EQ(TakeLog().size(), 1u);
}

TEST_F(PublisherTest, ALongAbsenceEndsTheSession) {
  int begun = 0;
  // It listens from before Setup, so the first session is counted too.
  QVPCore::Plugin<QVPCoreDelegate>().OnNewQVPSessionEvent.AddListener(nullptr, [&] { ++begun; });
  QVPCore::Setup();
  int returns = 0;
  Step(3);
  // This one is added after the start has settled, so it counts only the returns from a pause.
  QVPCore::Plugin<QVPPrivacySettings>().ConsentProcessDoneEvent.AddListener(nullptr, [&] { ++returns; });
  const auto session = [] { return QVPCore::Call("getSessionMgr", "getSessionNumber").Int(); };
  const int first = session();
  // A second Setup writes one line and leaves the running session as it is.
  QVPCore::Setup();
  EXPECT_EQ(session(), first) << "it has long begun";
  EXPECT_EQ(TakeLog().size(), 1u);
  // The second number is the total of new sessions so far: one minute away adds none, thirty add
  // one, and four leave it at one.
  for (const auto& [minutes, sessions] : {std::pair(1, 0), {30, 1}, {4, 1}}) {
    world.SetPaused(true);
    Step();
    // The clock moves while the game is paused, so the minutes count as absence and not as play.
    world.clock.SetNow(world.clock.Now() + std::chrono::minutes(minutes));
    world.SetPaused(false);
    Step(3);
    EXPECT_EQ(session() - first, sessions);
  }
  // Each of the three returns ends with the consent process done, whether or not a session began.
  EXPECT_EQ(returns, 3);
  EXPECT_EQ(begun, 2) << "with the first";
}

TEST_F(PublisherTest, AnAdvertEndsOnceAndOnlyWhenItBegan) {
  auto& videos = QVPCore::Plugin<QVPRewardedAds>();
  int ends = 0;
  const auto count = [&](bool) { ++ends; };
  EXPECT_TRUE(videos.Show("orvo", count));
  Step(3);
  // Unreadable text writes a line and doesn't call the callback, which has already heard of the
  // end.
  videos.OnRewardedAdsClosed("not json");
  EXPECT_EQ(TakeLog().size(), 1u);
  Phone::Get().SetAnswer("advert", Answer::No);
  // A video that can't be shown says so by its return value and never calls back, so the count
  // stays at one.
  EXPECT_FALSE(videos.Show("orvo", count));
  Step(3);
  EXPECT_EQ(ends, 1);
}

TEST_F(PublisherTest, ThePhoneHearsWhatTheGameHasToSay) {
  OrvoAudienceProvider audience;
  EXPECT_EQ(audience.GetAge(), -1);
  audience.SetBirthYear(2010);
  // The age isn't worked out from the year: it reads -1 before a year is set and 0 afterwards.
  EXPECT_EQ(audience.GetAge(), 0);

  std::string told;
  // The phone's method is replaced by one that writes down the number, the name and the JSON it
  // was given.
  QVPCore::GetServiceJavaObject("getAnalytics")->methods["logEvent"] = [&](Engine::NativeArguments given) {
    told = fmt::format("{} {} {}", given[0].Long(), given[1].Text(), given[2].Text());
    return Engine::NativeValue();
  };
  QVPCore::GetServiceJavaObject("getPopUpMgr")->methods["setLevel"] = [&](Engine::NativeArguments given) {
    // The level is added to the text while an event overwrites it, so the level must be sent after
    // the event to be seen.
    told += fmt::format(", level {}", given[0].Int());
    return Engine::NativeValue();
  };
  Analytics::AnalyticsService service;
  using Progress = QVPGameProgression;
  // Each row is something the game does and the exact text that must reach the phone, with the
  // order of the fields included.
  const std::pair<std::function<void()>, std::string> rows[] = {
      {[] {
         // The extra value contains quotes, which have to arrive escaped for the JSON to stay
         // readable.
         QVPAnalytics::TutorialStep(true, 7, "cut", "first", {{"hand", "left \"one\""}});
       },
       R"(2 tutorialStep {"stepType": "mandatory", "tutorialStepID": 7, "tutorialName": "cut", )"
       R"("tutorialStepName": "first", "hand": "left \"one\""})"},
      {[] { Progress::MissionStarted(7, "Ruby", "order"); },
       R"(2 missionStarted {"missionID": "7", "missionName": "Ruby", "missionType": "order", "missionStartedType": "NA"})"},
      {[] {
         // A type given by the caller takes the place of the usual "NA", and the field isn't
         // written twice.
         Progress::MissionStarted(7, "Ruby", "order", {{"missionStartedType", "map"}});
       },
       R"(2 missionStarted {"missionID": "7", "missionName": "Ruby", "missionType": "order", "missionStartedType": "map"})"},
      {[] { Progress::LevelUp("gold", "third", 3); },
       R"(2 levelUp {"skinName": "gold", "levelUpName": "third", "level": 3}, level 3)"},
      {[&] { service.LogEvent("usual", {}, false); }, "1 usual {}"},
      {[&] {
         // The targets stay set in the service, so this row comes last. They change the leading
         // number from 1 to 4.
         service.Targets = Analytics::ANALYTICS_TARGET_DELTA_DNA;
         service.LogEvent("flow", {}, false);
       },
       "4 flow {}"}};
  for (const auto& [act, expected] : rows) {
    act();
    EXPECT_EQ(told, expected);
  }
  EXPECT_EQ(TakeLog().size(), 3u) << "the game has events of its own for its progress";
  QVPCore::Plugin<QVPAnalytics>().OnRequestEngagementCompleteEvent.AddListener(
      nullptr, [&](const std::string& point, const auto&) { told = point; });
  // The request is refused by its return value, yet the completion event still comes a step later
  // with the point's name, so a listener isn't left waiting.
  EXPECT_FALSE(QVPAnalytics::RequestEngagement("shop"));
  Step();
  EXPECT_EQ(told, "shop");
  EXPECT_EQ(TakeLog().size(), 1u) << "nobody decides";
  EXPECT_EQ(QVPCore::GetConfigurationJson("banners"), "");
  EXPECT_FALSE(QVPNativeCampaign::IsReady("map"));
  EXPECT_EQ(QVPNativeCampaign::GetVideoProperties("map").ToText(), "{}");
  EXPECT_TRUE(QVPCore::GetPackageInfo().starts_with(Engine::Device::Facts().identifier));
  PublisherServices::Connect();
  EXPECT_FALSE(QVPCore::GetServiceJavaObject("getOpenAds"));
  EXPECT_EQ(TakeLog().size(), 2u);
}

TEST_F(PublisherTest, WhatIsSetFromAfarComesOverTheInternet) {
  const std::string folder = Engine::Folders::Temporary() + "/from-afar";
  // The mounted file plays the part of what is fetched, and the phone's answer about the internet
  // decides whether it comes.
  Engine::Files::Write(folder + "/qvp/configurations/analytics.json", R"({"sky": "blue", "sea": "green"})");
  Engine::ContentFiles::Mount(folder, "", true);
  // An override wins over what was fetched: "sea" reads grey with the internet, where the file
  // says green, and without it.
  QVPAnalytics::_overrideConfig = {{"sea", "grey"}};
  for (const auto& [answer, sky] : {std::pair(Answer::No, ""), {Answer::Yes, "blue"}}) {
    Phone::Get().SetAnswer("internet", answer);
    const bool isThere = answer == Answer::Yes;
    std::vector<std::string> told;
    QVPCore::Plugin<QVPAnalytics>().RemoteFetchCompletedEvent.AddListener(
        nullptr, [&](bool succeeded) { told.push_back(succeeded ? "come" : "failed"); });
    QVPCore::Setup();
    // The key is captured by value, since the loop moves on before the callback runs.
    for (const char* key : {"sky", "moon"})
      EXPECT_TRUE(QVPAnalytics::GetRemoteValue(key, 4, [&, key](auto& value) { told.push_back(key + value); }));
    EXPECT_TRUE(QVPAnalytics::GetRemoteDictionary({"sky", "moon"}, 4, [&](auto& values) {
      for (const auto& [key, value] : values) told.push_back(key + value);
    }));
    Step();
    const std::string found = std::string("sky") + sky;
    // The end of the fetch is told first, then the two single values in the order they were asked
    // for, then the dictionary in the order of its keys. With the internet that gives come,
    // skyblue, moon, moon, skyblue. A value that isn't there comes as empty text, and its callback
    // still runs.
    EXPECT_EQ(told, (std::vector<std::string>{isThere ? "come" : "failed", found, "moon", "moon", found}));
    EXPECT_EQ(QVPAnalytics::IsRemoteFetchComplete(), isThere);
    EXPECT_EQ(QVPAnalytics::GetStringValue("sky"), sky);
    EXPECT_EQ(QVPAnalytics::GetStringValue("sea"), "grey");
    // The next round needs a start of its own, so that the values are fetched again under the
    // other answer.
    ForgetSetup();
  }
  // The overrides are static and the folder is mounted for everybody, so both are taken back.
  QVPAnalytics::_overrideConfig.clear();
  Engine::ContentFiles::Unmount(folder);
}

TEST_F(PublisherTest, WithoutAConfigurationThePublisherStaysAsleep) {
  const std::string folder = Engine::Folders::Temporary() + "/empty";
  // The configuration exists but is empty, and the publisher must treat that as having none.
  Engine::Files::Write(folder + "/orvo_google.json", "");
  Engine::ContentFiles::Mount(folder, "", true);
  const auto session = [] { return QVPCore::Call("getSessionMgr", "getSessionNumber").Int(); };
  const int before = session();
  QVPCore::Setup();
  Step(3);
  // No session has begun, though Setup was called and given time; one line in the log is all it
  // leaves.
  EXPECT_EQ(session(), before);
  EXPECT_EQ(TakeLog().size(), 1u);
  Engine::ContentFiles::Unmount(folder);
}

TEST_F(PublisherTest, WhatABuildLeavesOutOnlyWritesItsLine) {
  const std::string folder = Engine::Folders::Temporary() + "/left-out";
  const std::string file = folder + "/data/qvpIncludedServices.json";
  int crumbs = 0;
  // It counts the crumbs that really get as far as the phone.
  QVPCore::GetServiceJavaObject("getCrashTool")->methods["addBreadCrumb"] = [&](Engine::NativeArguments) {
    ++crumbs;
    return Engine::NativeValue();
  };
  // What has been set up so far is dropped before the list is written, so that the next use reads
  // it.
  ForgetSetup();
  Engine::Files::Write(file, R"({"crashTool": false, "interstitials": false})");
  Engine::ContentFiles::Mount(folder, "", true);
  // In the first round the list leaves out the crash tool and the interstitials. The file is
  // deleted before the second, and without a list everything is included.
  for (const int expected : {0, 1}) {
    // It is called before Setup on purpose: the list has to hold for calls that come early as
    // well.
    QVPCrashTool::AddBreadCrumb("needle");
    EXPECT_EQ(crumbs, expected) << "before the publisher has woken, too";
    QVPCore::Setup();
    EXPECT_EQ(QVPCore::Plugin<QVPInterstitials>().IsReady(), expected == 1);
    // Cross promotion isn't named in the list, and a service that isn't named counts as included.
    EXPECT_TRUE(QVPCore::Plugin<QVPCrossPromotion>().IsReady());
    Engine::Files::Delete(file);
    ForgetSetup();
  }
  Engine::ContentFiles::Unmount(folder);
}

TEST_F(PublisherTest, ANoteComesAtOnceUnlessTheyAreOffAndBringsWhatItWasGiven) {
  Engine::Context context;
  context.BindShared<NotificationsReceivedSignal, NotificationClickedSignal>();
  context.Bind<INotificationService>().To<PhoneNotificationService>().ToSingleton();
  auto notes = context.Get<INotificationService>();
  int received = 0;
  std::string room;
  context.Get<NotificationsReceivedSignal>()->AddListener(nullptr, [&](auto&) { ++received; });
  context.Get<NotificationClickedSignal>()->AddListener(nullptr, [&](auto& note) { room = note.userData.at("room"); });
  // Off comes first and must leave the count at 0; on then brings it to 1. Both are checked
  // without a step, since a note is received at once.
  for (const bool enabled : {false, true}) {
    notes->SetNotificationsEnabled(enabled);
    notes->PostNotification({"Lumo", "The cat is asleep", 1, {{"room", "attic"}}});
    EXPECT_EQ(received, enabled);
  }
  // The click arrives with the step, and the note still carries the data it was posted with.
  Step();
  EXPECT_EQ(room, "attic");
}

}  // namespace Quarvel::QVPlugins
