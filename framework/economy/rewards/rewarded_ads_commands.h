/*
 * Shows a video for a reward and turns its result into an item or currency.
 */
#pragma once

#include "engine/inject/inject.h"
#include "framework/events/game_command.h"
#include "framework/publishing/adverts/advert_signals.h"
#include "framework/publishing/adverts/i_adverts.h"

namespace Quarvel {

class CurrencyStateModel;
class InventoryStateModel;

class ShowRewardedAdsCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  // Sends the result and then releases the command, so it has to run once for each Retain, whether
  // the ad was watched or failed.
  void HandleAdResult(bool watched);

  Inject<GameElementData> reward;
  Inject<Publishing::IRewardedAds> rewardedAds;
  Inject<RewardedAdResultSignal> rewardedAdResultSignal;
};

/// Gives the player what was promised for a video, once it was watched.
class RewardedAdResultHandlerCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  // False also stands for an ad that wasn't ready or failed.
  Inject<bool> rewardedAdWatched;
  Inject<GameElementData> reward;
  Inject<InventoryStateModel> inventoryStateModel;
  Inject<CurrencyStateModel> currencyStateModel;
};

}  // namespace Quarvel
