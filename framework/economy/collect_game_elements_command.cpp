/*
 * Gives the player a list of elements, each going to the model that keeps its type: currency,
 * inventory or progress. Execute walks the list inside a single ChangeTogether call, and Collect
 * picks the model.
 */
#include "framework/economy/collect_game_elements_command.h"

#include "framework/data/models/currency_state_model.h"
#include "framework/data/models/item_config_model.h"
#include "framework/data/models/progress_state_model.h"
#include "framework/economy/inventory_state_model.h"

namespace Quarvel {

void CollectGameElementsCommand::Execute() {
  Log("Execute");
  gameDB->ChangeTogether([this] {
    for (const auto& element : *gameElements) Collect(*element);
  });
}

void CollectGameElementsCommand::Collect(const GameElementData& element) {
  Log("<color=green>Collecting game element :</color> " + element.ToString());
  // There is no default, so a new type needs its own case or it is logged and then dropped.
  switch (element.type) {
    case GameElementType::Currency: currencyStateModel->IncreaseCurrency(element); break;
    case GameElementType::Item: CollectItem(element); break;
    case GameElementType::State: progressStateModel->IncreaseProgress(element); break;
  }
}

// An item whose config is of type Currency is paid out as currency and gets no inventory entry. An
// item without a config goes to the inventory, which logs an error and refuses it unless the
// player already has an entry.
void CollectGameElementsCommand::CollectItem(const GameElementData& element) {
  const auto item = itemConfigModel->GetItem(element.key);
  if (item && item->itemType == ItemType::Currency)
    currencyStateModel->IncreaseCurrency(*ItemConfigModel::ToGameElement(*item));
  else inventoryStateModel->IncreaseQuantity(element);
}

}  // namespace Quarvel
