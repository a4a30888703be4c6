#pragma once

#include "framework/publishing/adverts/advert_signals.h"
#include "framework/publishing/adverts/i_adverts.h"
#include "framework/views/game_view.h"

/// Lifts what stands at the lower edge of the screen above the banner, while there is one.
class AdjustToBannersHeightView : public Quarvel::GameView {
 public:
  void OnStart() override;

 protected:
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  void Adjust();

  std::optional<float> originalY;

  Inject<Quarvel::Publishing::IBannerAds> bannerAds;
  Inject<Quarvel::BannerAdsShownSignal> bannerAdsShownSignal;
  Inject<Quarvel::BannerAdsHiddenSignal> bannerAdsHiddenSignal;

  BOOST_DESCRIBE_CLASS(AdjustToBannersHeightView, (Quarvel::GameView), (), (), ())
};
