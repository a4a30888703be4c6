#include "framework/publishing/buttons/rewarded_ads_button_view.h"

#include "engine/ui/controls/button.h"
#include "framework/publishing/adverts/i_adverts.h"

namespace Quarvel {

LUMO_CLASS(RewardedAdsButtonView);

void RewardedAdsButtonView::OnRegister() {
  MainView::OnRegister();
  if (rewardedAds->IsAdReady()) return;
  if (hideIfNoVideosAvalable) GetObject().SetActive(false);
  else Get<Engine::Button>()->SetInteractable(false);
}

void RewardedAdsButtonView::OnClick() {
  soundManager->PlaySound(SoundMapping::Map().GeneralButtonClick, SoundLayer::Main, false);
  requestRewardedAdsSignal->Dispatch({rewardType, key, amount});
}

}  // namespace Quarvel
