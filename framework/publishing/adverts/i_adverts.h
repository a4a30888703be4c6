#pragma once

#include <memory>

#include "engine/inject/promise.h"
#include "framework/publishing/adverts/application_location.h"

namespace Quarvel {
class IPopupHandle;
}

namespace Quarvel::Publishing {

/// Shows adverts that fill the screen, each at its place in the game.
class ILocationManager {
 public:
  virtual ~ILocationManager() = default;
  virtual bool IsReady(const ApplicationLocation& location) const = 0;
  virtual bool IsViewVisible() const = 0;
  virtual std::shared_ptr<IPopupHandle> Get(const ApplicationLocation& location) = 0;
  virtual Promise<LocationResult> Show(const ApplicationLocation& location) = 0;

  BOOST_DESCRIBE_CLASS(ILocationManager, (), (), (), ())
};

/// Shows videos that are watched for a reward.
class IRewardedAds {
 public:
  virtual ~IRewardedAds() = default;
  /// Was it watched to its end?
  virtual Promise<bool> ShowAd() = 0;
  virtual bool IsAdReady() const = 0;
  virtual bool IsAdPlaying() const = 0;

  BOOST_DESCRIBE_CLASS(IRewardedAds, (), (), (), ())
};

/// Shows a strip of adverts along an edge of the screen.
class IBannerAds {
 public:
  virtual ~IBannerAds() = default;
  virtual bool IsShowing() const = 0;
  /// Are there banners in this game at all?
  virtual bool IsActive() const = 0;
  virtual Promise<> Show() = 0;
  virtual Promise<> Hide() = 0;
  virtual bool IsAlignedToTop() const = 0;
  virtual float GetAdHeight() const = 0;
  /// Of the screen's height, from 0 to 1.
  virtual float GetAdHeightInPercentage() const = 0;

  BOOST_DESCRIBE_CLASS(IBannerAds, (), (), (), ())
};

}  // namespace Quarvel::Publishing
