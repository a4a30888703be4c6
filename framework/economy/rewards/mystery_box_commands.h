#pragma once

#include "framework/data/models/item_config_model.h"
#include "framework/economy/rewards/reward_service.h"

namespace Quarvel {

class IGameDB;
class InventoryStateModel;

/// What was in a box.
using MysteryBoxData = RewardData;

/// Opens one of the player's boxes: an item of type Reward.
struct OpenMysteryBoxSignal : Signal<ItemConfigData> {};
struct MysteryBoxOpenedSignal : Signal<MysteryBoxData> {};
/// Gives what was in a box once more.
struct DoubleUpMysteryBoxSignal : Signal<MysteryBoxData> {};

class CollectMysteryBoxCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  /// Why the box can't be opened; empty when it can.
  std::string WhatIsWrong() const;

  Inject<ItemConfigData> mysteryBoxItem;
  Inject<RewardService> rewardService;
  Inject<RewardConfigModel> rewardConfigModel;
  Inject<InventoryStateModel> inventoryStateModel;
  Inject<MysteryBoxOpenedSignal> mysteryBoxOpenedSignal;
  Inject<IGameDB> gameDB;
};

}  // namespace Quarvel

class DoubleUpMysteryBoxCommand : public Quarvel::GameCommand {
 public:
  void Execute() override;

 private:
  Inject<Quarvel::MysteryBoxData> mbData;
  Inject<Quarvel::CollectGameElementsSignal> collectGameElementsSignal;
};
