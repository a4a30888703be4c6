/*
 * Keeps the state of rewarded videos for the buttons that offer them. Advert signals update the
 * readiness and the frame of the last result, then `updateRvStatusSignal` tells listeners to look
 * again.
 */
#include "shell/economy/lumo_ads_control.h"

#include "engine/world/world.h"
#include "shell/state/lumo_global_data.h"
#include "shell/state/lumo_root.h"

namespace RezeZedi {

LUMO_CLASS(LumoAdsControl);

void LumoAdsControl::OnRegister() {
  GameView::OnRegister();
  loseFocusTime = GetWorld().clock.Now();
}

void LumoAdsControl::AddListeners() {
  GameView::AddListeners();
  rewardAdReadySignal->AddListener(this, &LumoAdsControl::OnRewardAdReady);
  rewardAdResultSignal->AddListener(this, &LumoAdsControl::OnRewardAdResult);
}

bool LumoAdsControl::RVReady() {
  // Asks the service only while nothing is known; afterwards `OnRewardAdReady` keeps the value
  // current.
  if (!isRVReady) isRVReady = rewardedAds->IsAdReady();
  return *isRVReady;
}

// True up to and including the frame of the last result: one that came in frame 100 gives true in
// 100 and false in 101.
bool LumoAdsControl::IsRVRequesting() const { return resultFrame >= GetWorld().clock.Frame(); }

Routine LumoAdsControl::ShowInterstitial(Action /*onShown*/, Action onDone) {
  if (onDone) onDone();
  co_return;
}

bool LumoAdsControl::IsMoreAppsReady() const {
  return m_locationManager->IsReady(Quarvel::ApplicationLocation::MoreApps);
}

void LumoAdsControl::OnRewardAdReady(bool ready) {
  isRVReady = ready;
  updateRvStatusSignal->Dispatch();
}

void LumoAdsControl::OnRewardAdResult(bool /*watched*/, const Quarvel::GameElementData& /*reward*/) {
  resultFrame = GetWorld().clock.Frame();
  updateRvStatusSignal->Dispatch();
}

void LumoAdsControl::OnFocus(bool focused) {
  const auto now = GetWorld().clock.Now();
  if (!focused) {
    // Exactly five minutes away still keeps the unlocked items; only a longer absence clears them.
    loseFocusTime = now;
  } else if (now - loseFocusTime > std::chrono::minutes(5)) {
    // What a video unlocked lasts for one sitting. The data are bound after this control was made.
    LumoRoot::GetInstance<LumoGlobalData>()->ClearRvRelease();
    updateRvStatusSignal->Dispatch();
  }
}

}  // namespace RezeZedi
