#pragma once

#include "framework/publishing/adverts/advert_signals.h"
#include "framework/publishing/adverts/i_adverts.h"
#include "framework/views/game_view.h"

namespace Quarvel {

/// Adverts at the press of a button, to see how the game looks with them.
class WexoDemo : public GameView {
 public:
  void ShowBanners() { bannersAds->Show(); }
  void HideBanners() { bannersAds->Hide(); }
  void ShowInterstitial() { requestInterstitialSignal->Dispatch({}); }

 private:
  Inject<Publishing::IBannerAds> bannersAds;
  Inject<RequestInterstitialSignal> requestInterstitialSignal;

  BOOST_DESCRIBE_CLASS(WexoDemo, (GameView), (ShowBanners, HideBanners, ShowInterstitial), (), ())
};

}  // namespace Quarvel
