/*
 * Commands that put adverts on the screen. Those for a location share Open, which fetches a popup
 * handle, passes its two answers to OnShown and OnClosed, and keeps the command retained until the
 * handle reports its end. What they learn goes on as signals, so that banners can return or the
 * game can continue after an interstitial.
 */
#include "framework/publishing/adverts/advert_commands.h"

#include "engine/base/log.h"
#include "engine/device/device.h"
#include "engine/files/preferences.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/data/models/wexo_settings_data.h"
#include "framework/publishing/adverts/i_popup_handle.h"

namespace Quarvel {

using Publishing::LocationResult;

void ShowLocationCommand::Open(const ApplicationLocation& location, float timeout) {
  Retain();
  popupHandle = locationManager->Get(location);
  // Connected before the handle is opened, since an advert that can't be opened is reported
  // through Closed too. Release comes last, because OnClosed still uses the command's members.
  popupHandle->Closed.AddOnce(this, [this](const LocationResult& result) {
    OnClosed(result);
    Release();
  });
  // The handle may answer after the command is gone. A weak pointer lets it find that out without
  // keeping the command alive.
  auto shown = [this, held = weak_from_this()](const LocationResult& result) {
    if (!held.expired()) OnShown(result);
  };
  popupHandle->Open(std::move(shown), timeout);
}

void ShowAppShelfCommand::Execute() {
  if (locationManager->IsReady(ApplicationLocation::MoreApps)) Open(ApplicationLocation::MoreApps, 0);
  else Engine::Log::Warning("ShowAppShelfCommand - Will not show app shelf, location not ready");
}

void ShowAppShelfCommand::OnShown(const LocationResult& result) {
  // Remembers only banners that this command hides itself, so a failed shelf, or one opened
  // without banners, requests none at its end.
  bannersWereShown = result.success && bannerAds->IsShowing();
  if (bannersWereShown) bannerAds->Hide();
}

void ShowAppShelfCommand::OnClosed(const LocationResult&) {
  if (bannersWereShown) requestBannersSignal->Dispatch();
}

void ShowInterstitialCommand::Execute() {
  Log("Attempting to show Interstitial");
  Open(location ? *location : ApplicationLocation::SceneTransitions, 0);
}

// Dispatched for a failure as well, so listeners have to look at result.success.
void ShowInterstitialCommand::OnShown(const LocationResult& result) {
  Log(fmt::format("OnLocationResult:{}", result.success));
  interstitialShownSignal->Dispatch(result);
}

void ShowInterstitialCommand::OnClosed(const LocationResult& result) { interstitialDoneSignal->Dispatch(result); }

void ShowSessionStartCommand::Execute() {
  const bool alsoFirst = generalParameterConfigModel->GetBool("ShowSessionStartOnFirstSession", true);
  // A missing launch count reads as 1 and so passes for the first session.
  if (Engine::Preferences::Get("TimesLaunched", 1) <= 1 && !alsoFirst)
    return Log("ShowSessionStartCommand: skipping show in first game session");
  // A debug build stands for the editor here, and shows the advert only if the settings ask for
  // it.
  if (Engine::Device::Facts().isDebugBuild && !WexoSettingsData::Instance().isShowingSessionStartInEditor)
    return Log("ShowSessionStartCommand: skipping show in the editor");
  Log("ShowSessionStartCommand: Attempting to show start if available");
  // Unlike the other locations, which pass 0, this one may wait for its advert, 10 seconds unless
  // configured otherwise.
  Open(ApplicationLocation::AppLoaded, generalParameterConfigModel->GetFloat("SessionStartTimeOut", 10));
}

void ShowSessionStartCommand::OnShown(const LocationResult& result) {
  Log(fmt::format("ShowSessionStartCommand - result: {}", result.success));
}

void ShowSessionStartCommand::OnClosed(const LocationResult&) {
  Log("ShowSessionStartCommand - after attempt to show session start, requesting banners to show");
  requestBannersSignal->Dispatch();
}

void ShowBannersCommand::Execute() {
  Log(fmt::format("ShowBannersCommand - Banners Active: {}", bannerAds->IsActive()));
  if (bannerAds->IsActive()) bannerAds->Show();
}

}  // namespace Quarvel
