/*
 * Keeps the player's items as a list of shared entries, searched from the front by item id.
 * Methods that change something get the entry from Find or FindOrCreate, alter it in place and
 * then call Save, whose answer they return. A false can therefore mean that the change was refused
 * or that saving failed.
 */
#include "framework/economy/inventory_state_model.h"

#include <algorithm>

#include "engine/base/log.h"
#include "framework/data/models/item_config_model.h"

namespace Quarvel {

using Engine::Log;

std::string InventoryStateData::ToLogString() const {
  std::string text = "InventoryStateData: ";
  for (const auto& item : items) text += item->ToString() + "\n";
  return text;
}

// Gives the entry itself, not a copy, so writing through it changes the state. Public methods pass
// on a clone, a const pointer or a plain value.
std::shared_ptr<ItemData> InventoryStateModel::Find(const std::string& itemId) const {
  const auto found = std::ranges::find(data->items, itemId, &ItemData::itemConfigId);
  return found == data->items.end() ? nullptr : *found;
}

// A new entry starts with quantity 0, not in use, and with the category from the config. It isn't
// saved here; the caller does that after setting the quantity.
std::shared_ptr<ItemData> InventoryStateModel::FindOrCreate(const std::string& itemId) {
  if (const auto found = Find(itemId)) return found;
  const auto config = itemConfigModel->GetItem(itemId);
  if (!config) {
    Log::Error("Attempted to access non existing item config");
    return nullptr;
  }
  data->items.push_back(std::make_shared<ItemData>(ItemData{itemId, 0, config->category, false, {}}));
  return data->items.back();
}

// Cloned, so a caller may change what it gets without touching the state.
std::shared_ptr<ItemData> InventoryStateModel::GetItem(const std::string& itemId) const {
  const auto item = Find(itemId);
  return item ? Clone(*item) : nullptr;
}

int InventoryStateModel::GetQuantity(const std::string& itemId) const {
  const auto item = Find(itemId);
  return item ? item->quantity : 0;
}

bool InventoryStateModel::ItemInUse(const std::string& itemId) const {
  const auto item = Find(itemId);
  return item && item->inUse;
}

// These share the model's entries, so a later change of quantity or use shows in a list that was
// fetched earlier.
std::vector<std::shared_ptr<const ItemData>> InventoryStateModel::GetItemsByCategory(
    const std::string& category) const {
  std::vector<std::shared_ptr<const ItemData>> found;
  for (const auto& item : data->items)
    if (item->category == category) found.push_back(item);
  return found;
}

std::vector<std::shared_ptr<const ItemData>> InventoryStateModel::GetItemsInUse() const {
  std::vector<std::shared_ptr<const ItemData>> found;
  for (const auto& item : data->items)
    if (item->inUse) found.push_back(item);
  return found;
}

// Makes no entry: an item that the player never had can't be put in use, and nothing is saved.
bool InventoryStateModel::SetItemUsability(const std::string& itemId, bool inUse) {
  const auto item = Find(itemId);
  if (!item) return false;
  item->inUse = inUse;
  return Save();
}

// Saves once after the loop, not once for each item.
bool InventoryStateModel::SetAllItemsUnUsed() {
  for (const auto& item : data->items) item->inUse = false;
  return Save();
}

bool InventoryStateModel::IncreaseQuantity(const std::string& itemId, int amount) {
  const auto item = FindOrCreate(itemId);
  if (!item) return false;
  item->quantity = SumOf(item->quantity, amount);
  return Save();
}

// Replaces the quantity whatever it was, and makes the entry if needed, even for an amount of 0.
bool InventoryStateModel::SetQuantity(const std::string& itemId, int amount) {
  const auto item = FindOrCreate(itemId);
  if (!item) return false;
  item->quantity = amount;
  return Save();
}

bool InventoryStateModel::DecreaseQuantity(const std::string& itemId, int amount) {
  const auto item = Find(itemId);
  if (!item) return false;
  // With 3 held, taking 5 logs a warning and leaves the 3; taking 3 passes and leaves 0.
  if (item->quantity < amount) {
    Log::Warning("Tried to decrease {} by {} when only {} are available", itemId, amount, item->quantity);
    return false;
  }
  item->quantity -= amount;
  return Save();
}

// A missing item counts as 0, so a restriction of 1 fails and one of 0 is met. Other types give
// false, as they belong to other models.
bool InventoryStateModel::VerifyRestriction(const GameElementData& restriction) const {
  return restriction.type == GameElementType::Item && GetQuantity(restriction.key) >= restriction.value;
}

}  // namespace Quarvel
