/*
 * Declares the commands for fullscreen adverts and banners. A location command calls Open from
 * Execute and then gets its answers through two hooks: OnShown tells whether the advert appeared,
 * OnClosed that it is over or never opened.
 */
#pragma once

#include "engine/inject/inject.h"
#include "framework/events/game_command.h"
#include "framework/publishing/adverts/advert_signals.h"
#include "framework/publishing/adverts/i_adverts.h"

namespace Quarvel {

class GeneralParameterConfigModel;
class IPopupHandle;

/// Shows one location, and lives until that is over.
class ShowLocationCommand : public GameCommand {
 protected:
  // Retains the command until the handle's Closed signal. A timeout of 0 means that an advert
  // which isn't ready isn't waited for.
  void Open(const ApplicationLocation& location, float timeout);
  // Comes for a failed attempt too; result.success tells which it was.
  virtual void OnShown(const Publishing::LocationResult& result) = 0;
  // Runs just before the command releases itself, so it is the place for whatever has to follow
  // the advert.
  virtual void OnClosed(const Publishing::LocationResult& result) = 0;

  Inject<Publishing::ILocationManager> locationManager;

 private:
  // Holds the handle while its advert is open, as the Closed signal that ends the command lives
  // inside it.
  std::shared_ptr<IPopupHandle> popupHandle;
};

/// Shows the publisher's other games, and puts away the banners meanwhile.
class ShowAppShelfCommand : public ShowLocationCommand {
 public:
  void Execute() override;

 private:
  void OnShown(const Publishing::LocationResult& result) override;
  void OnClosed(const Publishing::LocationResult& result) override;

  // Stays false until OnShown has hidden banners, so OnClosed without a successful show requests
  // nothing.
  bool bannersWereShown = false;
  Inject<Publishing::IBannerAds> bannerAds;
  Inject<RequestBannersSignal> requestBannersSignal;
};

// Shows an advert that fills the screen, and reports both its showing and its end as signals.
class ShowInterstitialCommand : public ShowLocationCommand {
 public:
  void Execute() override;

 private:
  void OnShown(const Publishing::LocationResult& result) override;
  void OnClosed(const Publishing::LocationResult& result) override;

  // May be empty; Execute then takes SceneTransitions.
  Inject<ApplicationLocation> location;
  Inject<InterstitialShownSignal> interstitialShownSignal;
  Inject<InterstitialDoneSignal> interstitialDoneSignal;
};

/// Offers the advert that greets the player, then the banners.
class ShowSessionStartCommand : public ShowLocationCommand {
 public:
  void Execute() override;

 private:
  void OnShown(const Publishing::LocationResult& result) override;
  void OnClosed(const Publishing::LocationResult& result) override;

  Inject<GeneralParameterConfigModel> generalParameterConfigModel;
  Inject<RequestBannersSignal> requestBannersSignal;
};

// Shows the banners, provided the game has them at all.
class ShowBannersCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  Inject<Publishing::IBannerAds> bannerAds;
};

}  // namespace Quarvel
