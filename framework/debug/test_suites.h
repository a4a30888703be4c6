/*
 * Declares the suites, one for each area of the game, with the services that their tests call. A
 * suite is ready for Init once its injected members, and the injector of TestSuite, are filled;
 * Init then adds the tests.
 */
#pragma once

#include "framework/debug/test_suite.h"
#include "framework/publishing/adverts/advert_signals.h"

namespace Quarvel {

// Names are enough for the Inject members here. The .cpp includes the headers, as it calls the
// methods.
class EnergySystemService;
class EventSystemService;
class ISocialService;
class ITeamSyncService;
class NetworkCheck;
class RegionalService;
class SocialStateModel;
class StoreManager;
namespace Publishing {
class IBannerAds;
class ILocationManager;
class IRewardedAds;
}

// Checks of the living services. Each lists its tests anew whenever it is opened.

class EnergyTestSuite : public TestSuite {
 public:
  void Init();

 private:
  Inject<EnergySystemService> energySystemService;
};

// Its conditions ask these services at each press, so the tests follow the state of the event
// while the suite is open.
class EventsTestSuite : public TestSuite {
 public:
  void Init();

 private:
  Inject<EventSystemService> eventSystemService;
  Inject<SocialStateModel> socialStateModel;
  Inject<NetworkCheck> networkCheck;
};

// The network is asked once, in Init, and not at the press.
class SocialTestSuite : public TestSuite {
 public:
  void Init();

 private:
  Inject<ISocialService> socialService;
  Inject<NetworkCheck> networkCheck;
};

class StoreTestSuite : public TestSuite {
 public:
  void Init();

 private:
  Inject<StoreManager> storeManager;
};

class TeamsTestSuite : public TestSuite {
 public:
  void Init();

 private:
  Inject<RegionalService> regionalService;
  Inject<ITeamSyncService> teamSyncService;
};

/// Shows how tests look that go well, and that don't.
class RequestsTestSuite : public TestSuite {
 public:
  void Init();
};

// Its conditions are settled in Init, so they show which adverts were ready at that time.
class PublishingTestSuite : public TestSuite {
 public:
  void Init();

 private:
  Inject<Publishing::IRewardedAds> rewardedAds;
  Inject<Publishing::ILocationManager> locationManager;
  Inject<Publishing::IBannerAds> bannerAds;
  Inject<RequestAppShelfSignal> requestAppShelfSignal;
  Inject<RequestInterstitialSignal> requestInterstitialSignal;
  // Brings the outcome of what requestInterstitialSignal asks for; the test needs both.
  Inject<InterstitialDoneSignal> interstitialDoneSignal;
};

}  // namespace Quarvel
