#pragma once

#include "engine/inject/context.h"
#include "framework/publishing/adverts/advert_signals.h"
#include "framework/publishing/adverts/i_adverts.h"

namespace Quarvel {

class ICrashTools;
class IPopupHandle;

namespace Plugins::Orvo {
class OrvoEventSystem;
}
namespace QVPlugins {
class QVPAdverts;
}

namespace Publishing {

// Adverts of the phone that the game runs on. The game's configuration binds them, or leaves the game without any.

class OrvoRewardedAdsProvider : public Engine::Thing, public IRewardedAds {
 public:
  void Init();
  /// Asked while another one plays, it rejects both.
  Promise<bool> ShowAd() override;
  bool IsAdReady() const override;
  bool IsAdPlaying() const override { return isAdPlaying; }

 private:
  void OnClosed(bool watched);

  bool isAdPlaying = false;
  Promise<bool> adClosed;

  Inject<Plugins::Orvo::OrvoEventSystem> eventSystem;
  Inject<RewardedAdReadySignal> rewardedAdReadySignal;
  Inject<RewardedAdWillShowSignal> rewardedAdWillShowSignal;
  Inject<RewardedAdClosedSignal> rewardedAdClosedSignal;

  BOOST_DESCRIBE_CLASS(OrvoRewardedAdsProvider, (IRewardedAds), (), (), ())
};

class OrvoBannerAdsProvider : public Engine::Thing, public IBannerAds {
 public:
  void Init();
  bool IsShowing() const override { return isShowingBanners; }
  bool IsActive() const override;
  Promise<> Show() override;
  Promise<> Hide() override;
  bool IsAlignedToTop() const override;
  float GetAdHeight() const override;
  float GetAdHeightInPercentage() const override;

 private:
  /// Whoever asked hears of it, and of the next time only who asks again.
  void OnChanged(bool shows, Promise<>& asked);

  bool isShowingBanners = false;
  Promise<> showBannersPromise, hideBannersPromise;

  Inject<BannerAdsShownSignal> bannerAdsShownSignal;
  Inject<BannerAdsHiddenSignal> bannerAdsHiddenSignal;
  Inject<BannerAdsWillDisplaySignal> bannerAdsWillDisplaySignal;
  Inject<BannerAdsClosedSignal> bannerAdsClosedSignal;

  BOOST_DESCRIBE_CLASS(OrvoBannerAdsProvider, (IBannerAds), (), (), ())
};

/// Greets the player at most once a session of the phone's.
class OrvoLocationManagerProvider : public Engine::Thing, public ILocationManager {
 public:
  void Init();
  bool IsReady(const ApplicationLocation& location) const override;
  bool IsViewVisible() const override { return isViewVisible; }
  std::shared_ptr<IPopupHandle> Get(const ApplicationLocation& location) override;
  /// Resolved at once: it stands there, or can't. Its end comes as a signal.
  Promise<LocationResult> Show(const ApplicationLocation& location) override;
  /// All that the game has, with commas between.
  static std::string GetLocations();

 private:
  static QVPlugins::QVPAdverts& AdvertsAt(const ApplicationLocation& location);
  void OnReady(const ApplicationLocation& location, bool isLoaded);
  void OnClosed(const LocationResult& result);

  bool isViewVisible = false;

  Inject<Engine::Context> injector;
  Inject<ICrashTools> crashTools;
  Inject<Plugins::Orvo::OrvoEventSystem> eventSystem;
  Inject<LocationLoadedSignal> locationLoadedSignal;
  Inject<LocationClosedSignal> locationClosedSignal;

  BOOST_DESCRIBE_CLASS(OrvoLocationManagerProvider, (ILocationManager), (), (), ())
};

}  // namespace Publishing
}  // namespace Quarvel
