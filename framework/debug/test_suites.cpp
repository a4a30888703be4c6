/*
 * Fills each suite with checks that call the living services. Init hands AddTest a function, the
 * words for the row and the conditions; at a press, TestCase::Run asks the conditions and then
 * calls the function. That function reports at once, from a promise or signal, or not at all. Init
 * appends to the list, so a second call on the same suite object would list its tests twice.
 */
#include "framework/debug/test_suites.h"

#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/device/device.h"
#include "framework/economy/store/store_manager.h"
#include "framework/economy/timers/energy_system_service.h"
#include "framework/net/network_check.h"
#include "framework/net/regional_service.h"
#include "framework/net/social/i_social_service.h"
#include "framework/net/social/social_state_model.h"
#include "framework/net/teams/team_sync_service.h"
#include "framework/net/timed_events/event_config_model.h"
#include "framework/net/timed_events/event_system_service.h"
#include "framework/publishing/adverts/i_adverts.h"
#include "framework/util/string_extensions.h"

namespace Quarvel {

using Report = TestCase::Report;
using enum TestCaseResult::Code;

namespace {

TestCaseResult Either(bool isGood, const char* good, const char* bad) {
  return isGood ? TestCaseResult{Success, good} : TestCaseResult{Failure, bad};
}

/// A condition as it is while the suite opens.
TestPrecondition Now(bool isMet, const char* otherwise) {
  // Captures the answer, not the question. What was false when Init ran stays false for this list
  // of tests, even if an advert gets ready a moment later.
  return {[isMet] { return isMet; }, otherwise};
}

/// Reports what a promise brings, or why it brings nothing.
template <class T, class F>
void Follow(const Promise<T>& promise, const Report& report, F text) {
  // Both callbacks copy `report`, as the promise may settle after the test has returned and the
  // reference has ended. A value becomes Success with its text, an error becomes Failure with the
  // error's own words.
  promise.Then(nullptr, [report, text](const T& value) { report({Success, text(value)}); });
  promise.Catch(nullptr, [report](const std::string& error) { report({Failure, error}); });
}

// A board without data is written as an empty list. Rank 3 and no data give the title, then
// "Player Rank::3", then "Leaderboard data::[]", each on its own line.
std::string BoardText(const char* title, const EventLeaderboardData& board) {
  return fmt::format("{}\nPlayer Rank::{}\nLeaderboard data::{}", title, board.rank,
                     board.leaderboardData ? ArrayString(*board.leaderboardData) : "[]");
}

}  // namespace

void EnergyTestSuite::Init() {
  AddTest(
      [this](const Report& report) {
        // Success here says that the call returned; the energy that is left isn't compared with
        // anything.
        energySystemService->ConsumeEnergy(1);
        report({Success, "Success!"});
      },
      "Consume Energy");
  AddTest(
      [this](const Report& report) {
        energySystemService->ChargeEnergy(1, false);
        report({Success, "Success!"});
      },
      "Charge Energy");
}

void EventsTestSuite::Init() {
  // Unlike conditions made with Now, these four ask the service at each press, so a lost
  // connection or a changed event is noticed while the suite stays open.
  const TestPrecondition online{[this] { return networkCheck->HasInternetConnection(); }, "No Network Connection"};
  const TestPrecondition available{[this] { return eventSystemService->GetAvailableEvent() != nullptr; },
                                   "No Available Events"};
  const TestPrecondition current{[this] { return eventSystemService->GetCurrentEvent() != nullptr; },
                                 "No Current Events"};
  const TestPrecondition named{[this] { return !socialStateModel->GetPlayerName().empty(); },
                               "Cannot register to an event without a defined player name"};
  if (!socialStateModel->GetPlayerName().empty())
    AddTest(
        [this](const Report& report) {
          // A drawn 347 gives "TestUser347". The number makes it likely that repeated presses give
          // different names.
          const std::string name = "TestUser" + std::to_string(Engine::Random::Shared().Int(100, 1000));
          socialStateModel->SetPlayerName(name);
          report({Success, "Set player name: " + name});
        },
        "Set Player Name");
  AddTest(
      [this](const Report& report) {
        // GetAvailableEvent can give null, and `->id` relies on the `available` condition, which
        // Run has asked just before. With neither a network nor an event the tester reads "No
        // Network Connection", because `online` stands first.
        Follow(eventSystemService->RegisterToEvent(eventSystemService->GetAvailableEvent()->id), report,
               [](const auto& event) { return event->ToLogString(); });
      },
      "Register to Event", "", {online, available, named});
  AddTest(
      [this](const Report& report) {
        // Here `current` guards the `->id`, as it does for the two tests that follow. Keep it in
        // their lists.
        Follow(eventSystemService->GetTopLeaderboard(eventSystemService->GetCurrentEvent()->id), report,
               [](const auto& board) { return BoardText("Got Top leaderboard:", board); });
      },
      "Get top leaderboard", "", {online, current});
  AddTest(
      [this](const Report& report) {
        Follow(eventSystemService->GetRankAndNeighbours(eventSystemService->GetCurrentEvent()->id), report,
               [](const auto& board) { return BoardText("Got Neighbors leaderboard:", board); });
      },
      "Get neighbors leaderboard", "", {online, current});
  // Doesn't report, so a press changes the row only when a condition isn't met.
  AddTest(
      [this](const Report&) { eventSystemService->UpdateEventScore(eventSystemService->GetCurrentEvent()->id, 10); },
      "Update Event Score", "", {online, current});
}

void SocialTestSuite::Init() {
  // Asked once here and shared by all three tests. After the connection changes, the suite must
  // list its tests anew to notice it.
  const auto online = Now(networkCheck->HasInternetConnection(), "No network connection");
  // `act` is the service's method to call. `expected` is copied as a pointer and read at the
  // press, long after Init has returned, so it must be a literal or live as long as the test.
  const auto add = [&](const char* description, void (ISocialService::*act)(), const char* expected) {
    AddTest(
        [this, act, expected](const Report& report) {
          ((*socialService).*act)();
          // The code can't see whether the native UI came up, so it tells the tester what to look
          // for and leaves the verdict open.
          report({Inconclusive, expected});
        },
        description, "", {online});
  };
  const bool isAndroid = Engine::Device::Facts().platform == "Android";
  // Only the caption depends on the platform; both call the same Init. Whatever isn't "Android"
  // gets the Game Center caption.
  add(isAndroid ? "Connect to GooglePlay" : "Connect to Game Center", &ISocialService::Init,
      "Expecting user to see native UI notifying of connection");
  add("Show Leaderboard", &ISocialService::ShowLeaderboard, "Expecting user to see native UI popup");
  add("Show Achievements", &ISocialService::ShowAchievements, "Expecting user to see native UI popup");
}

void StoreTestSuite::Init() {
  AddTest(
      [this](const Report& report) {
        // Either answer may be right, depending on the player and the store, so it is shown as
        // Inconclusive for the tester to judge.
        report({Inconclusive, storeManager->AnyItemAvailableToBuy(CurrencyType::AutoDetect) ? "True" : "False"});
      },
      "Any Item Available To Buy", "Returns True/False");
}

void TeamsTestSuite::Init() {
  AddTest(
      [this](const Report& report) {
        Follow(regionalService->GetCountryName(true), report, [](const auto& name) { return "Country name:" + name; });
      },
      "Get Country");
  AddTest(
      [this](const Report&) {
        // The teams go to the log, one entry for each, and the row gets no report.
        teamSyncService->GetTeamsByName("I").Then(nullptr, [](const std::vector<TeamData>& teams) {
          for (const auto& team : teams) Engine::Log::Info("{}", team.ToString());
        });
      },
      "Get Teams by name");
}

void RequestsTestSuite::Init() {
  AddTest([](const Report& report) { report({Success, "Success!"}); }, "Dummy test");
  AddTest([](const Report& report) { report({Failure, "Failed"}); }, "Dummy failing test");
}

void PublishingTestSuite::Init() {
  // Serves two tests that make the same call and differ only in the condition under which they may
  // run.
  const auto showVideo = [this](const Report& report) {
    rewardedAds->ShowAd().Then(
        nullptr, [report](bool watched) { report(Either(watched, "Successfully shown", "Failed to show")); });
  };
  // Used in two ways: inside Now for an answer fixed while the suite opens, and in the MoreApps
  // test for a fresh one at the press.
  const auto isReady = [this](const ApplicationLocation& place) { return locationManager->IsReady(place); };
  AddTest(showVideo, "Show Session Start", "",
          {Now(isReady(ApplicationLocation::AppLoaded), "Session Start location is not ready")});
  AddTest(showVideo, "Show Rewarded Ads", "", {Now(rewardedAds->IsAdReady(), "Rewarded ads are not ready")});
  AddTest(
      [this](const Report& report) {
        // Listens before the request goes out, so a result that comes during Dispatch isn't
        // missed. AddOnce hears one result, so each press has to add its listener again.
        interstitialDoneSignal->AddOnce(nullptr, [report](const Publishing::LocationResult& result) {
          report(Either(result.success, "Successfully shown", "Failed to show"));
        });
        requestInterstitialSignal->Dispatch({});
      },
      "Show Interstitial", "",
      {Now(isReady(ApplicationLocation::SceneTransitions), "Scene Transitions location is not ready")});
  // One answer for both tests, taken before either has run. Showing or hiding the banners doesn't
  // change it.
  const auto banners = Now(bannerAds->IsActive(), "Banner ads are not active");
  AddTest(
      [this](const Report& report) {
        bannerAds->Show().Then(nullptr, [report] { report({Success, "Successfully shown"}); });
      },
      "Show Banners", "", {banners});
  AddTest(
      [this](const Report& report) {
        bannerAds->Hide().Then(nullptr, [report] { report({Success, "Successfully hidden"}); });
      },
      "Hide Banners", "", {banners});
  AddTest(
      [this, isReady](const Report& report) {
        // Asks again, because the condition below holds the answer from when the suite opened. The
        // report tells of readiness and is sent before the shelf is requested.
        report(Either(isReady(ApplicationLocation::MoreApps), "More Apps Available", "More Apps Unavailable"));
        requestAppShelfSignal->Dispatch();
      },
      "MoreApps", "", {Now(isReady(ApplicationLocation::MoreApps), "More apps location is not ready")});
}

}  // namespace Quarvel
