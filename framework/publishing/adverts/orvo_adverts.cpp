#include "framework/publishing/adverts/orvo_adverts.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"
#include "engine/device/phone.h"
#include "framework/publishing/core/orvo_event_system.h"

namespace Quarvel::Publishing {

LUMO_CLASS(OrvoRewardedAdsProvider);
LUMO_CLASS(OrvoLocationManagerProvider);

using Engine::Log;
using Engine::Phone;
using Plugins::Orvo::OrvoEventSystem;

bool OrvoRewardedAdsProvider::IsAdReady() const { return Phone::Get().Agrees("advert"); }

Promise<bool> OrvoRewardedAdsProvider::ShowAd() {
  Log::Info("OrvoRewardedAdsProvider.ShowAd");
  Promise<bool> asked;
  if (isAdPlaying) {
    asked.Reject("Attempted to show a rewarded video while a video is playing");
    return asked;
  }
  isAdPlaying = Phone::Get().ShowAdvert("rewardedAds", [this, asked, owner = Engine::Owner(this)](bool watched) {
    if (owner.IsThere()) OnClosed(asked, watched);
  });
  if (!isAdPlaying) {
    asked.Resolve(false);
    return asked;
  }
  eventSystem->PauseGameMusicEventNotification(OrvoEventSystem::PlaysMusic, true, "rewardedAds");
  rewardedAdWillShowSignal->Dispatch();
  return asked;
}

void OrvoRewardedAdsProvider::OnClosed(const Promise<bool>& asked, bool watched) {
  Log::Info("OrvoRewardedAdsProvider.onRewardedAdDidClosedWithResultEvent - Ad watched:{}", watched);
  isAdPlaying = false;
  eventSystem->PauseGameMusicEventNotification(OrvoEventSystem::PlaysMusic, false, "rewardedAds");
  rewardedAdClosedSignal->Dispatch(watched);
  asked.Resolve(watched);
}

bool OrvoLocationManagerProvider::IsReady(const ApplicationLocation& location) const {
  return Phone::Get().Agrees("advert") && !(hasGreeted && location == ApplicationLocation::AppLoaded);
}

std::shared_ptr<IPopupHandle> OrvoLocationManagerProvider::Get(const ApplicationLocation& location) {
  const auto handle = injector->Get<IPopupHandle>().Share();
  handle->Location = location;
  return handle;
}

Promise<LocationResult> OrvoLocationManagerProvider::Show(const ApplicationLocation& location) {
  Log::Info("OrvoLocationManagerProvider.Show for location {}", location.Name);
  Promise<LocationResult> asked;
  const auto fail = [&](const char* reason) {
    asked.Resolve(LocationResult{.location = location, .message = fmt::format("OrvoLocationManagerProvider.Show : {}", reason)});
    return asked;
  };
  if (shown.contains(location.Name)) return fail("it stands there already");
  if (!IsReady(location)) return fail("it is not ready");
  LocationResult result{.location = location, .success = true, .playsMusic = true, .message = ""};
  const bool isStarted = Phone::Get().ShowAdvert(location.Name, [this, result, owner = Engine::Owner(this)](bool) {
    if (owner.IsThere()) OnClosed(result);
  });
  if (!isStarted) return fail("there is nothing to show");
  shown.insert(location.Name);
  hasGreeted = hasGreeted || location == ApplicationLocation::AppLoaded;
  pauseGameMusicSignal->Dispatch(true);
  asked.Resolve(result);
  return asked;
}

void OrvoLocationManagerProvider::OnClosed(const LocationResult& result) {
  shown.erase(result.location.Name);
  if (shown.empty()) pauseGameMusicSignal->Dispatch(false);
  locationClosedSignal->Dispatch(result);
}

}  // namespace Quarvel::Publishing
