/*
 * Connects the advert interfaces to the QVP plugins. Each provider's Init subscribes to plugin
 * events and turns them into the game's signals; its other methods ask the plugins directly.
 * Rewarded videos and banners answer through promises that a later event settles, while a
 * location's promise is settled at once and its end comes as a signal. Adverts with sound pause
 * the game's music and resume it when they close, and a saved session number limits the greeting
 * to one per session.
 */
#include "framework/publishing/adverts/orvo_adverts.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/classes/class_info.h"
#include "engine/device/device.h"
#include "engine/draw/screen.h"
#include "engine/files/content_files.h"
#include "framework/config/data_element.h"
#include "framework/publishing/adverts/i_popup_handle.h"
#include "framework/publishing/core/core_services.h"
#include "framework/publishing/core/orvo_event_system.h"
#include "framework/publishing/plugins/qvp_adverts.h"
#include "framework/publishing/plugins/qvp_core.h"
#include "framework/util/qv_preferences.h"

namespace Quarvel::Publishing {

LUMO_CLASS(OrvoRewardedAdsProvider);
LUMO_CLASS(OrvoBannerAdsProvider);
LUMO_CLASS(OrvoLocationManagerProvider);

using Engine::Log;
using QVPlugins::QVPCore;

namespace {

// Each provider passes its own name to the event system, the same one for pausing and for
// resuming.
constexpr const char *videoMusic = "rewardedAds", *locationMusic = "locMgr";
/// The session in which the player was greeted last.
constexpr const char* greetedKey = "orvoQvpSessionNum";

constexpr const char* bannerService = "getBanners";

auto& RewardedVideos() { return QVPCore::Plugin<QVPlugins::QVPRewardedAds>(); }

/// Those between scenes, which the publisher's own document names, and the two that every game has.
std::vector<ApplicationLocation> Locations() {
  const std::vector usual{ApplicationLocation::AppLoaded, ApplicationLocation::MoreApps};
  std::vector<ApplicationLocation> locations;
  try {
    // A missing file counts as an empty document.
    const auto document = Data::DataElement::Parse(Engine::ContentFiles::Read("orvo_google.json").value_or("{}"));
    const auto named = document["locationMgr"]["locations"];
    // The two usual places are left out here because they are added below; listed twice, they
    // would get two listeners in Init.
    for (const auto& [name, settings] : named.Pairs())
      if (std::ranges::find(usual, name, &ApplicationLocation::Name) == usual.end()) locations.push_back({name});
  } catch (const Data::ParseError& error) {
    Log::Error("orvo_google.json, {}", error.what());
  }
  // Stands after the catch, so a document that can't be parsed still leaves these two.
  locations.insert(locations.end(), usual.begin(), usual.end());
  return locations;
}

// A float, to match the saved preference it is compared with. Whole numbers up to 16,777,216 are
// exact in a float, so the == in WasGreeted works for them.
float SessionNumber() { return static_cast<float>(QVPCore::Call("getSessionMgr", "getSessionNumber").Long()); }

// Without a saved value this compares with -1, so a session numbered 0 or higher doesn't count as
// greeted.
bool WasGreeted() { return SessionNumber() == QVPreferences::GetValue(greetedKey, -1.0f); }

/// Of all places only the shelf of other games has a source of its own, and only that one is silent.
LocationResult Succeeded(const ApplicationLocation& location) {
  const bool isShelf = location == ApplicationLocation::MoreApps;
  return {.location = location, .sourceAssigned = isShelf, .success = true, .playsMusic = !isShelf, .message = ""};
}

}  // namespace

void OrvoRewardedAdsProvider::Init() {
  RewardedVideos().ReadyEvent.AddListener(this, [this](bool isReady) { rewardedAdReadySignal->Dispatch(isReady); });
}

bool OrvoRewardedAdsProvider::IsAdReady() const { return RewardedVideos().IsReady(); }

Promise<bool> OrvoRewardedAdsProvider::ShowAd() {
  Log::Info("OrvoRewardedAdsProvider.ShowAd");
  if (isAdPlaying) {
    adClosed.Reject("Attempted to show a rewarded video while a video is playing");
    return adClosed;
  }
  // A new promise for each video, so that the outcome of an earlier one can't answer this request.
  // It has to exist before Show, as OnClosed settles it.
  adClosed = {};
  isAdPlaying = RewardedVideos().Show("orvo", [this, owner = Engine::Owner(this)](bool watched) {
    // The plugin keeps this callback while the video plays, and the provider may be gone by then.
    if (owner.IsThere()) OnClosed(watched);
  });
  if (isAdPlaying) {
    eventSystem->PauseGameMusicEventNotification(true, videoMusic);
    rewardedAdWillShowSignal->Dispatch();
  } else {
    // The plugin refused, so no close will follow. The request ends as unwatched, and the music
    // was not paused.
    adClosed.Resolve(false);
  }
  return adClosed;
}

void OrvoRewardedAdsProvider::OnClosed(bool watched) {
  Log::Info("OrvoRewardedAdsProvider.onRewardedAdDidClosedWithResultEvent - Ad watched:{}", watched);
  // Cleared before the dispatch, or a listener asking for the next video would be rejected as if
  // this one still played.
  isAdPlaying = false;
  eventSystem->PauseGameMusicEventNotification(false, videoMusic);
  // Whoever hears of it may ask for the next one.
  const auto asked = adClosed;
  // A listener that calls ShowAd here replaces adClosed; the copy still settles the request that
  // just ended.
  rewardedAdClosedSignal->Dispatch(watched);
  asked.Resolve(watched);
}

void OrvoBannerAdsProvider::Init() {
  auto& banners = QVPCore::Plugin<QVPlugins::QVPBanners>();
  banners.ShownEvent.AddListener(this, [this] {
    // The state changes before the signal goes out, because AdjustToBannersHeightView reads
    // IsShowing as soon as it hears it and would otherwise place itself by the old state.
    OnChanged(true, showBannersPromise);
    bannerAdsShownSignal->Dispatch();
  });
  banners.HiddenEvent.AddListener(this, [this] {
    OnChanged(false, hideBannersPromise);
    bannerAdsHiddenSignal->Dispatch();
  });
  banners.WillDisplayEvent.AddListener(this, [this] { bannerAdsWillDisplaySignal->Dispatch(); });
  banners.CloseEvent.AddListener(this, [this] { bannerAdsClosedSignal->Dispatch(); });
}

void OrvoBannerAdsProvider::OnChanged(bool shows, Promise<>& asked) {
  isShowingBanners = shows;
  // The member gets a fresh promise before the old one resolves, so a handler that asks again at
  // once receives one that is still open.
  std::exchange(asked, {}).Resolve();
}

bool OrvoBannerAdsProvider::IsActive() const { return QVPCore::Call(bannerService, "isActive").Bool(); }

Promise<> OrvoBannerAdsProvider::Show() {
  Log::Info("OrvoBannerAdsProvider: showing banner ads");
  QVPCore::Call(bannerService, "show");
  // All who ask before the next shown event share this promise.
  return showBannersPromise;
}

Promise<> OrvoBannerAdsProvider::Hide() {
  Log::Info("OrvoBannerAdsProvider: hiding banner ads");
  QVPCore::Call(bannerService, "hide");
  return hideBannersPromise;
}

bool OrvoBannerAdsProvider::IsAlignedToTop() const { return QVPCore::Call(bannerService, "isAlignedToTop").Bool(); }

float OrvoBannerAdsProvider::GetAdHeight() const {
  return static_cast<float>(QVPCore::Call(bannerService, "getAdHeight").Int());
}

float OrvoBannerAdsProvider::GetAdHeightInPercentage() const {
  const auto& facts = Engine::Device::Facts();
  const int screen = Engine::Screen::Size().y;
  // PixelScale turns the plugin's height into pixels: a scale of 2, a height of 50 and a screen of
  // 1000 give 0.1. The result is a fraction, not a number up to 100.
  const float height = GetAdHeight(), part = facts.PixelScale() * height / static_cast<float>(screen);
  Log::Info(" ScreenDPI: {} BannerScale: {} Banner Height: {} Screen Height: {} Banner Percent:  {}", facts.dpi,
            facts.PixelScale(), height, screen, part);
  return part;
}

void OrvoLocationManagerProvider::Init() {
  // Places other than the greeting and the shelf share one interstitial plugin. If the document
  // names two scenes, its ready event therefore calls OnReady twice, once for each.
  for (const auto& location : Locations())
    AdvertsAt(location).ReadyEvent.AddListener(this, [=, this](bool isLoaded) { OnReady(location, isLoaded); });
}

void OrvoLocationManagerProvider::OnReady(const ApplicationLocation& location, bool isLoaded) {
  const bool isGreeting = location == ApplicationLocation::AppLoaded;
  // A greeting that loads again in a session that already had one is reported as failed, so
  // locationLoadedSignal stays silent for it.
  if (isLoaded && isGreeting && WasGreeted()) {
    Log::Warning(
        "OrvoLocationManagerService:: QVPCrossPromotion_ReadyEvent called for sessionStart but session hasnt "
        "pass. Blocking call.");
    return eventSystem->OnLocationFailed(location,
                                         "QVP Cross Promotion loaded but block because its the same session.");
  }
  if (!isLoaded) {
    const bool isShelf = location == ApplicationLocation::MoreApps;
    // For the shelf the message reads "QVP Promotion failed to load."
    const char* source = isGreeting ? "Cross Promotion" : isShelf ? "Promotion" : "Interstitial";
    return eventSystem->OnLocationFailed(location, fmt::format("QVP {} failed to load.", source));
  }
  const auto result = Succeeded(location);
  eventSystem->LogLocation("OnLocationLoaded", result);
  locationLoadedSignal->Dispatch(result);
}

// Init, IsReady and Show all choose the plugin here, so they agree on who serves a place. Any name
// that isn't one of the two usual ones goes to the interstitials.
QVPlugins::QVPAdverts& OrvoLocationManagerProvider::AdvertsAt(const ApplicationLocation& location) {
  if (location == ApplicationLocation::AppLoaded) return QVPCore::Plugin<QVPlugins::QVPCrossPromotion>();
  if (location == ApplicationLocation::MoreApps) return QVPCore::Plugin<QVPlugins::QVPPromotion>();
  return QVPCore::Plugin<QVPlugins::QVPInterstitials>();
}

bool OrvoLocationManagerProvider::IsReady(const ApplicationLocation& location) const {
  return AdvertsAt(location).IsReady();
}

std::string OrvoLocationManagerProvider::GetLocations() {
  std::string names;
  // The usual two come last: a document that names only sceneTransitions gives
  // "sceneTransitions,sessionStart,moreApps".
  for (const auto& location : Locations()) names += (names.empty() ? "" : ",") + location.Name;
  return names;
}

std::shared_ptr<IPopupHandle> OrvoLocationManagerProvider::Get(const ApplicationLocation& location) {
  const auto handle = injector->Get<IPopupHandle>().Share();
  // The injector doesn't know the place, so it is set before anyone can open the handle.
  handle->Location = location;
  return handle;
}

Promise<LocationResult> OrvoLocationManagerProvider::Show(const ApplicationLocation& location) {
  Log::Info("OrvoLocationManagerProvider.Show for location {}", location.Name);
  crashTools->AddBreadCrumb("Orvo.LocationManager.ShowLocation: " + location.Name);
  // A refusal resolves the promise rather than rejecting it. Callers have to read success, which
  // stays false, and find the reason in message.
  const auto refuse = [&](const std::string& reason) {
    const std::string message = "OrvoLocationManagerProvider.Show : " + reason;
    Log::Info("{}", message);
    Promise<LocationResult> refused;
    refused.Resolve(LocationResult{.location = location, .message = message});
    return refused;
  };
  const bool isGreeting = location == ApplicationLocation::AppLoaded;
  // One advert at a time, whatever its place; the flag falls again in OnClosed.
  if (isViewVisible) return refuse("another advert stands there");
  if (isGreeting && WasGreeted()) {
    Log::Warning("OrvoLocationManagerService:: Show called for sessionStart but session hasnt pass. Blocking show.");
    return refuse("the player was greeted in this session");
  }
  const auto result = Succeeded(location);
  const auto onClosed = [this, result, owner = Engine::Owner(this)](bool) {
    if (owner.IsThere()) OnClosed(result);
  };
  // Show is tried only if the plugin is ready, and may still decline. Nothing has been changed up
  // to here, so a refusal leaves no paused music and no used-up greeting.
  if (!IsReady(location) || !AdvertsAt(location).Show(location.Name, onClosed))
    return refuse(fmt::format("location [{}] not ready", location.Name));

  isViewVisible = true;
  eventSystem->LogLocation("OnShown", result);
  if (result.playsMusic) eventSystem->PauseGameMusicEventNotification(true, locationMusic);
  if (isGreeting) {
    // Recorded only once the greeting really stands there, so a failed attempt may be repeated in
    // the same session. Saving at once keeps the record even if the game ends soon after.
    QVPreferences::SetValue(greetedKey, SessionNumber());
    QVPreferences::Save();
  }
  Promise<LocationResult> shown;
  shown.Resolve(result);
  return shown;
}

void OrvoLocationManagerProvider::OnClosed(const LocationResult& result) {
  // Cleared before the signal, so a listener may show the next advert right away without being
  // refused.
  isViewVisible = false;
  eventSystem->LogLocation("OnClosed", result);
  eventSystem->PauseGameMusicEventNotification(false, locationMusic);
  locationClosedSignal->Dispatch(result);
}

}  // namespace Quarvel::Publishing
