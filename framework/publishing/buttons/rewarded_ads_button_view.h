#pragma once

#include "framework/data/models/game_element_data.h"
#include "framework/publishing/adverts/advert_signals.h"
#include "framework/sound/sound_manager.h"
#include "framework/views/game_view.h"

namespace Quarvel {

namespace Publishing {
class IRewardedAds;
}

/// Offers a prize for a watched video, while there is one. Its button calls `OnClick`.
class RewardedAdsButtonView : public MainView {
 public:
  void OnClick();

 protected:
  void OnRegister() override;
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  void Offer(bool isReady);

  GameElementType rewardType = GameElementType::Currency;
  std::string key;
  int amount = 1;
  /// Otherwise the button stays, and rests.
  bool hideIfNoVideosAvalable = false;

  Inject<Publishing::IRewardedAds> rewardedAds;
  Inject<RewardedAdReadySignal> rewardedAdReadySignal;
  Inject<RequestRewardedAdsSignal> requestRewardedAdsSignal;
  Inject<SoundManager> soundManager;

  BOOST_DESCRIBE_CLASS(RewardedAdsButtonView, (MainView), (OnClick), (),
                       (rewardType, key, amount, hideIfNoVideosAvalable))
};

}  // namespace Quarvel
