#pragma once

#include "framework/publishing/adverts/advert_signals.h"
#include "framework/views/game_view.h"

namespace RezeZedi {

/// Notes when an advert covers the game: whatever takes a moment may be done there.
class GameGarbageCollectControl : public Quarvel::GameView {
 protected:
  void AddListeners() override;

 private:
  Inject<Quarvel::InterstitialShownSignal> interstitialShownSignal;
  Inject<Quarvel::InterstitialDoneSignal> interstitialDoneSignal;
  Inject<Quarvel::RequestRewardedAdsSignal> requestRewardedAdsSignal;
  Inject<Quarvel::RewardedAdResultSignal> rewardedAdResultSignal;

  BOOST_DESCRIBE_CLASS(GameGarbageCollectControl, (Quarvel::GameView), (), (), ())
};

}  // namespace RezeZedi
