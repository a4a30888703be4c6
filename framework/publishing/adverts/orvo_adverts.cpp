#include "framework/publishing/adverts/orvo_adverts.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"
#include "engine/files/content_files.h"
#include "framework/config/data_element.h"
#include "framework/publishing/core/orvo_event_system.h"
#include "framework/publishing/plugins/qvp_adverts.h"
#include "framework/publishing/plugins/qvp_analytics.h"
#include "framework/publishing/plugins/qvp_core.h"
#include "framework/util/qv_preferences.h"

namespace Quarvel::Publishing {

LUMO_CLASS(OrvoRewardedAdsProvider);
LUMO_CLASS(OrvoLocationManagerProvider);

using Engine::Log;
using QVPlugins::QVPCore;

namespace {

constexpr const char *videoMusic = "rewardedAds", *locationMusic = "locMgr";
/// The session in which the player was greeted last.
constexpr const char* greetedKey = "orvoQvpSessionNum";

auto& RewardedVideos() { return QVPCore::Plugin<QVPlugins::QVPRewardedAds>(); }

/// The publisher's own document names them.
std::vector<ApplicationLocation> Locations() {
  std::vector<ApplicationLocation> locations;
  try {
    const auto document = Data::DataElement::Parse(Engine::ContentFiles::Read("orvo_google.json").value_or("{}"));
    for (const auto& [name, settings] : document["locationMgr"]["locations"].Pairs()) locations.push_back({name});
  } catch (const Data::ParseError& error) {
    Log::Error("orvo_google.json, {}", error.what());
  }
  return locations;
}

float SessionNumber() { return static_cast<float>(QVPCore::Call("getSessionMgr", "getSessionNumber").Long()); }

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
  adClosed = {};
  isAdPlaying = RewardedVideos().Show("orvo", [this, owner = Engine::Owner(this)](bool watched) {
    if (owner.IsThere()) OnClosed(watched);
  });
  if (isAdPlaying) {
    eventSystem->PauseGameMusicEventNotification(true, videoMusic);
    rewardedAdWillShowSignal->Dispatch();
  } else {
    adClosed.Resolve(false);
  }
  return adClosed;
}

void OrvoRewardedAdsProvider::OnClosed(bool watched) {
  Log::Info("OrvoRewardedAdsProvider.onRewardedAdDidClosedWithResultEvent - Ad watched:{}", watched);
  isAdPlaying = false;
  eventSystem->PauseGameMusicEventNotification(false, videoMusic);
  // Whoever hears of it may ask for the next one.
  const auto asked = adClosed;
  rewardedAdClosedSignal->Dispatch(watched);
  asked.Resolve(watched);
}

void OrvoLocationManagerProvider::Init() {
  for (const auto& location : Locations())
    AdvertsAt(location).ReadyEvent.AddListener(this, [this, location](bool isLoaded) {
      if (isLoaded && IsReady(location)) locationLoadedSignal->Dispatch(LocationResult{.location = location, .success = true, .message = ""});
    });
}

QVPlugins::QVPAdverts& OrvoLocationManagerProvider::AdvertsAt(const ApplicationLocation& location) {
  if (location == ApplicationLocation::AppLoaded) return QVPCore::Plugin<QVPlugins::QVPCrossPromotion>();
  if (location == ApplicationLocation::MoreApps) return QVPCore::Plugin<QVPlugins::QVPPromotion>();
  return QVPCore::Plugin<QVPlugins::QVPInterstitials>();
}

bool OrvoLocationManagerProvider::IsReady(const ApplicationLocation& location) const {
  const bool wasGreeted =
      location == ApplicationLocation::AppLoaded && SessionNumber() == QVPreferences::GetValue(greetedKey, -1.0f);
  return !wasGreeted && AdvertsAt(location).IsReady();
}

std::shared_ptr<IPopupHandle> OrvoLocationManagerProvider::Get(const ApplicationLocation& location) {
  const auto handle = injector->Get<IPopupHandle>().Share();
  handle->Location = location;
  return handle;
}

Promise<LocationResult> OrvoLocationManagerProvider::Show(const ApplicationLocation& location) {
  Log::Info("OrvoLocationManagerProvider.Show for location {}", location.Name);
  QVPlugins::QVPCrashTool::AddBreadCrumb("Orvo.LocationManager.ShowLocation: " + location.Name);
  LocationResult result{.location = location, .message = ""};
  const auto onClosed = [this, location, owner = Engine::Owner(this)](bool) {
    if (owner.IsThere()) OnClosed(LocationResult{.location = location, .success = true, .message = ""});
  };
  if (isViewVisible) result.message = "OrvoLocationManagerProvider.Show : another advert stands there";
  else if (!IsReady(location) || !AdvertsAt(location).Show(location.Name, onClosed))
    result.message = fmt::format("OrvoLocationManagerProvider.Show : location [{}] not ready", location.Name);
  else {
    isViewVisible = result.success = true;
    // The shelf of other games has no sound.
    result.playsMusic = location != ApplicationLocation::MoreApps;
    if (result.playsMusic) eventSystem->PauseGameMusicEventNotification(true, locationMusic);
    if (location == ApplicationLocation::AppLoaded) {
      QVPreferences::SetValue(greetedKey, SessionNumber());
      QVPreferences::Save();
    }
  }
  Promise<LocationResult> asked;
  asked.Resolve(result);
  return asked;
}

void OrvoLocationManagerProvider::OnClosed(const LocationResult& result) {
  isViewVisible = false;
  eventSystem->PauseGameMusicEventNotification(false, locationMusic);
  locationClosedSignal->Dispatch(result);
}

}  // namespace Quarvel::Publishing
