/*
 * Declares the signal that carries a list of rewards and the command that hands them out to the
 * models.
 */
#pragma once

#include "engine/inject/inject.h"
#include "framework/data/models/game_element_data.h"
#include "framework/events/game_command.h"

namespace Quarvel {

class CurrencyStateModel;
class IGameDB;
class InventoryStateModel;
class ItemConfigModel;
class ProgressStateModel;

/// Gives the player what is in the list.
struct CollectGameElementsSignal : Signal<GameElementList> {};

class CollectGameElementsCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  void Collect(const GameElementData& element);
  // Apart from Collect because some items end up as currency and not in the inventory.
  void CollectItem(const GameElementData& element);

  // Each entry is dereferenced without a check, so none may be null.
  Inject<GameElementList> gameElements;
  Inject<InventoryStateModel> inventoryStateModel;
  Inject<CurrencyStateModel> currencyStateModel;
  Inject<ProgressStateModel> progressStateModel;
  Inject<ItemConfigModel> itemConfigModel;
  Inject<IGameDB> gameDB;
};

}  // namespace Quarvel
