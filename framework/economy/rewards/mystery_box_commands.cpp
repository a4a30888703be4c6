/*
 * Opens a mystery box that the player owns. The checks come first, then the draw and the removal
 * of the box run inside one ChangeTogether, and the opened signal goes out last. The reward
 * service has paid the prize by then, so that signal only tells what it was. Doubling up
 * dispatches the same amounts again, without a new draw.
 */
#include "framework/economy/rewards/mystery_box_commands.h"

#include "engine/base/log.h"
#include "framework/economy/inventory_state_model.h"
#include "framework/economy/rewards/reward_config_model.h"

namespace Quarvel {

std::string CollectMysteryBoxCommand::WhatIsWrong() const {
  const auto& box = *mysteryBoxItem;
  if (box.itemType != ItemType::Reward) return "CollectMysteryBox - input item is not of reward type : " + box.id;
  const auto scheme = rewardConfigModel->GetById(box.itemTypeKey);
  if (!scheme) return "Cannot find reward with id : " + box.itemTypeKey;
  if (scheme->rewardType != RewardType::MysteryBox)
    return "Attempted to collect mystery box using a reward of a different type. Reward Id: " + scheme->id;
  if (inventoryStateModel->GetQuantity(box.id) < 1) return "The player has no mystery box with id : " + box.id;
  return "";
}

void CollectMysteryBoxCommand::Execute() {
  Log("Execute");
  if (const std::string error = WhatIsWrong(); !error.empty())
    return Engine::Log::Write(Engine::LogLevel::Error, Tag(), error);
  MysteryBoxData prize;
  gameDB->ChangeTogether([&] {
    prize = rewardService->CollectRandomReward(mysteryBoxItem->itemTypeKey);
    // No id means that nothing was paid, for instance while the scheme's delay still runs, so the
    // box must stay.
    if (!prize.rewardItemId.empty()) inventoryStateModel->DecreaseQuantity(mysteryBoxItem->id, 1);
  });
  if (prize.rewardItemId.empty()) return Log("Nothing was drawn, the player keeps the box");
  mysteryBoxOpenedSignal->Dispatch(prize);
}

}  // namespace Quarvel

void DoubleUpMysteryBoxCommand::Execute() {
  Log("Doubling up mystery box prizes");
  collectGameElementsSignal->Dispatch(mbData->rewards);
}
