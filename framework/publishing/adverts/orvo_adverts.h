#pragma once

#include <set>

#include "engine/inject/context.h"
#include "framework/publishing/adverts/advert_signals.h"
#include "framework/publishing/adverts/i_adverts.h"

namespace Quarvel {

namespace Plugins::Orvo {
class OrvoEventSystem;
}

namespace Publishing {

// Adverts of the phone that the game runs on. The game's configuration binds them, or leaves the game without any.

class OrvoRewardedAdsProvider : public Engine::Thing, public IRewardedAds {
 public:
  /// Rejected while another one plays.
  Promise<bool> ShowAd() override;
  bool IsAdReady() const override;
  bool IsAdPlaying() const override { return isAdPlaying; }

 private:
  void OnClosed(const Promise<bool>& asked, bool watched);

  bool isAdPlaying = false;

  Inject<Plugins::Orvo::OrvoEventSystem> eventSystem;
  Inject<RewardedAdWillShowSignal> rewardedAdWillShowSignal;
  Inject<RewardedAdClosedSignal> rewardedAdClosedSignal;

  BOOST_DESCRIBE_CLASS(OrvoRewardedAdsProvider, (IRewardedAds), (), (), ())
};

/// Greets the player at most once a session.
class OrvoLocationManagerProvider : public Engine::Thing, public ILocationManager {
 public:
  bool IsReady(const ApplicationLocation& location) const override;
  bool IsViewVisible() const override { return !shown.empty(); }
  std::shared_ptr<IPopupHandle> Get(const ApplicationLocation& location) override;
  /// Resolved once it stands there, or can't; its end comes as a signal.
  Promise<LocationResult> Show(const ApplicationLocation& location) override;

 private:
  void OnClosed(const LocationResult& result);

  std::set<std::string> shown;
  bool hasGreeted = false;

  Inject<Engine::Context> injector;
  Inject<PauseGameMusicSignal> pauseGameMusicSignal;
  Inject<LocationClosedSignal> locationClosedSignal;

  BOOST_DESCRIBE_CLASS(OrvoLocationManagerProvider, (ILocationManager), (), (), ())
};

}  // namespace Publishing
}  // namespace Quarvel
