/*
 * Shows a video and pays for it in two steps. The first command sends the result with the reward,
 * also when no ad is ready or showing it fails; the second pays only when the video was watched.
 */
#include "framework/economy/rewards/rewarded_ads_commands.h"

#include "framework/data/models/currency_state_model.h"
#include "framework/economy/inventory_state_model.h"

namespace Quarvel {

void ShowRewardedAdsCommand::Execute() {
  Log("Attempting to show Rewarded Ads");
  if (!rewardedAds->IsAdReady()) return rewardedAdResultSignal->Dispatch(false, *reward);
  // The answer comes later, so the command is held until HandleAdResult releases it. The return
  // above needs no release.
  Retain();
  rewardedAds->ShowAd()
      .Then(this, [this](bool watched) { HandleAdResult(watched); })
      .Catch(this, [this](const std::string& error) {
        Log("failed to show ad:" + error);
        HandleAdResult(false);
      });
}

void ShowRewardedAdsCommand::HandleAdResult(bool watched) {
  Log(fmt::format("HandleAdResult - Ad Watched:{}, Reward:{}", watched, reward->ToString()));
  rewardedAdResultSignal->Dispatch(watched, *reward);
  Release();
}

void RewardedAdResultHandlerCommand::Execute() {
  Log(fmt::format("RewardedAdResultHandlerCommand.Execute - watched ad result:{}", *rewardedAdWatched));
  if (!*rewardedAdWatched) return;
  if (reward->type == GameElementType::Item) inventoryStateModel->IncreaseQuantity(*reward);
  // Elements of other types than these two give nothing.
  if (reward->type == GameElementType::Currency) currencyStateModel->IncreaseCurrency(*reward);
}

}  // namespace Quarvel
