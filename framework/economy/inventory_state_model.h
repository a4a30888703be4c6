#pragma once

#include "framework/data/models/game_element_data.h"
#include "framework/data/models/item_data.h"
#include "framework/data/state_model.h"

namespace Quarvel {

class ItemConfigModel;

struct InventoryStateData : IStateData {
  /// One entry for each item, in the order in which the player first got them.
  std::vector<std::shared_ptr<ItemData>> items;

  std::string GetStateName() const override { return "inventoryState"; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(InventoryStateData, (IStateData), (items), (), ())
};

struct UpdateItemsSignal : Signal<> {};

/// The player's items. Each change is saved at once; the answer says whether it happened and was saved.
class InventoryStateModel : public StateModel<InventoryStateData> {
 public:
  /// A copy; none when the player never had the item.
  std::shared_ptr<ItemData> GetItem(const std::string& itemId) const;
  bool HasItem(const std::string& itemId) const { return Find(itemId) != nullptr; }
  int GetQuantity(const std::string& itemId) const;
  bool ItemInUse(const std::string& itemId) const;
  // The model's own entries.
  std::vector<std::shared_ptr<const ItemData>> GetItemsByCategory(const std::string& category) const;
  std::vector<std::shared_ptr<const ItemData>> GetItemsInUse() const;

  bool SetItemInUse(const std::string& itemId) { return SetItemUsability(itemId, true); }
  bool SetItemUnUsed(const std::string& itemId) { return SetItemUsability(itemId, false); }
  bool SetAllItemsUnUsed();

  bool IncreaseQuantity(const GameElementData& amount) { return IncreaseQuantity(amount.key, amount.value); }
  bool IncreaseQuantity(const std::string& itemId, int amount);
  bool SetQuantity(const std::string& itemId, int amount);
  /// Never takes more than there is. An entry stays when nothing is left.
  bool DecreaseQuantity(const std::string& itemId, int amount);

  /// Whether the player has as many as a restriction of type Item asks.
  bool VerifyRestriction(const GameElementData& restriction) const;

 private:
  std::shared_ptr<ItemData> Find(const std::string& itemId) const;
  /// A new one for an item that the catalogue knows; else none, and an error.
  std::shared_ptr<ItemData> FindOrCreate(const std::string& itemId);
  bool SetItemUsability(const std::string& itemId, bool inUse);

  Inject<ItemConfigModel> itemConfigModel;
};

}  // namespace Quarvel
