#pragma once

#include <functional>

#include "engine/inject/signal.h"
#include "engine/world/component.h"
#include "framework/config/data_element.h"

namespace Quarvel::QVPlugins {

/// A service of the phone's that lays adverts over the game.
class QVPAdverts : public Engine::Component {
 public:
  bool IsReady() const;
  /// Hears of the end: was it watched? False when nothing can be shown; then nothing follows.
  bool Show(const std::string& location, std::function<void(bool watched)> onClosed);

  HandlerList<bool> ReadyEvent;

 protected:
  struct Names {
    const char *service, *show, *isReady;
  };
  virtual Names Service() const = 0;
  /// The operation that heard of it is named in the log when there is none.
  void OnLoaded(const char* operation, const std::string& json);
  void OnClosed(bool watched);

 private:
  std::function<void(bool watched)> onClosed;

  BOOST_DESCRIBE_CLASS(QVPAdverts, (Engine::Component), (), (), ())
};

/// Between two scenes.
class QVPInterstitials : public QVPAdverts {
 public:
  Names Service() const override { return {"getInterstitials", "show", "isReady"}; }
  void OnInterstitialLoaded(const std::string& json) { OnLoaded("OnInterstitialLoaded", json); }
  void OnInterstitialClosed() { OnClosed(false); }

  BOOST_DESCRIBE_CLASS(QVPInterstitials, (QVPAdverts), (OnInterstitialLoaded, OnInterstitialClosed), (), ())
};

/// Greets the player.
class QVPCrossPromotion : public QVPAdverts {
 public:
  Names Service() const override { return {"getCrossPromotion", "show", "isReady"}; }
  void OnCrossPromotionReady(const std::string& json) { OnLoaded("OnCrossPromotionReady", json); }
  void OnCrossPromotionClosed() { OnClosed(false); }

  BOOST_DESCRIBE_CLASS(QVPCrossPromotion, (QVPAdverts), (OnCrossPromotionReady, OnCrossPromotionClosed), (), ())
};

/// The shelf of the publisher's other games.
class QVPPromotion : public QVPAdverts {
 public:
  Names Service() const override { return {"getPromotion", "showStand", "isStandReady"}; }
  void OnPromotionLoaded(const std::string& json) { OnLoaded("OnPromotionLoaded", json); }
  void OnPromotionClosed() { OnClosed(false); }

  BOOST_DESCRIBE_CLASS(QVPPromotion, (QVPAdverts), (OnPromotionLoaded, OnPromotionClosed), (), ())
};

/// Videos that are watched for a reward.
class QVPRewardedAds : public QVPAdverts {
 public:
  Names Service() const override { return {"getRewardedAds", "show", "isReady"}; }
  void OnRewardedAdsReady(const std::string& json) { OnLoaded("OnRewardedAdsReady", json); }
  void OnRewardedAdsClosed(const std::string& json);

  BOOST_DESCRIBE_CLASS(QVPRewardedAds, (QVPAdverts), (OnRewardedAdsReady, OnRewardedAdsClosed), (), ())
};

/// The strip along an edge of the screen.
class QVPBanners : public Engine::Component {
 public:
  HandlerList<> WillDisplayEvent, ShownEvent, HiddenEvent;
  /// The player has closed it; it is hidden, too.
  HandlerList<> CloseEvent;

  void onBannerWillDisplay() { WillDisplayEvent.Raise(); }
  void onBannerShown() { ShownEvent.Raise(); }
  void onBannerHidden() { HiddenEvent.Raise(); }
  void onBannerClose() { CloseEvent.Raise(); }
  void onBannerFailed();

 private:
  BOOST_DESCRIBE_CLASS(QVPBanners, (Engine::Component),
                       (onBannerWillDisplay, onBannerShown, onBannerHidden, onBannerClose, onBannerFailed), (), ())
};

/// Films of the publisher's that play inside a scene.
struct QVPNativeCampaign {
  static bool IsReady(const std::string& location);
  static Data::DataElement GetVideoProperties(const std::string& location);
};

}  // namespace Quarvel::QVPlugins
