/*
 * Ties a button to whether a rewarded ad is ready and turns a tap into a request for one. Offer
 * serves both at registration and as the signal's listener, so both treat the button alike.
 */
#include "framework/publishing/buttons/rewarded_ads_button_view.h"

#include "engine/ui/controls/button.h"
#include "framework/publishing/adverts/i_adverts.h"
#include "framework/sound/sound_mapping.h"

namespace Quarvel {

LUMO_CLASS(RewardedAdsButtonView);

void RewardedAdsButtonView::OnRegister() {
  MainView::OnRegister();
  // The signal may have been sent before this button was there to hear it, so the state is asked
  // for once.
  Offer(rewardedAds->IsAdReady());
}

void RewardedAdsButtonView::AddListeners() { rewardedAdReadySignal->AddListener(this, &RewardedAdsButtonView::Offer); }
void RewardedAdsButtonView::RemoveListeners() {
  rewardedAdReadySignal->RemoveListener(this, &RewardedAdsButtonView::Offer);
}

void RewardedAdsButtonView::Offer(bool isReady) {
  if (hideIfNoVideosAvalable) GetObject().SetActive(isReady);
  else Get<Engine::Button>()->SetInteractable(isReady);
}

void RewardedAdsButtonView::OnClick() {
  soundManager->PlaySound(SoundMapping::Map().GeneralButtonClick, SoundLayer::Main, false);
  requestRewardedAdsSignal->Dispatch({rewardType, key, amount});
}

}  // namespace Quarvel
