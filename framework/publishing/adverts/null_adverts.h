/*
 * Implements the advert interfaces for a game that has none, so that callers need no special case.
 * Locations are not ready, rewarded videos answer at once without a reward, and banners take up no
 * room.
 */
#pragma once

#include "framework/publishing/adverts/i_adverts.h"
#include "framework/publishing/adverts/i_popup_handle.h"

namespace Quarvel {

// For a game without adverts.

class NullLocations : public Publishing::ILocationManager {
 public:
  // Makes ShowAppShelfCommand stop with a warning before it opens a handle.
  bool IsReady(const ApplicationLocation&) const override { return false; }
  bool IsViewVisible() const override { return false; }
  std::shared_ptr<IPopupHandle> Get(const ApplicationLocation& location) override;
  /// Never answers.
  Promise<Publishing::LocationResult> Show(const ApplicationLocation&) override { return {}; }

  BOOST_DESCRIBE_CLASS(NullLocations, (Publishing::ILocationManager), (), (), ())
};

class NullPopupHandle : public IPopupHandle {
 public:
  std::string Name() const override { return "Null Popup"; }
  bool IsReady() const override { return false; }
  /// Never answers.
  void Open(ResultCallback onResult, float timeout) override;
};

class NullRewardedAds : public Publishing::IRewardedAds {
 public:
  /// Unwatched at once, so that whoever asked goes on.
  Promise<bool> ShowAd() override;
  // A caller that checks this first still goes on to ShowAd, and gets its answer there.
  bool IsAdReady() const override { return true; }
  bool IsAdPlaying() const override { return false; }

  BOOST_DESCRIBE_CLASS(NullRewardedAds, (Publishing::IRewardedAds), (), (), ())
};

class NullBannerAds : public Publishing::IBannerAds {
 public:
  // With a height of 0, AdjustToBannersHeightView adds 0 times the canvas height and leaves its
  // object where it was.
  bool IsShowing() const override { return true; }
  // Keeps ShowBannersCommand from calling Show.
  bool IsActive() const override { return false; }
  Promise<> Show() override { return {}; }
  Promise<> Hide() override { return {}; }
  bool IsAlignedToTop() const override { return false; }
  float GetAdHeight() const override { return 0; }
  float GetAdHeightInPercentage() const override { return 0; }

  BOOST_DESCRIBE_CLASS(NullBannerAds, (Publishing::IBannerAds), (), (), ())
};

}  // namespace Quarvel
