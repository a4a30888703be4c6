/*
 * Looks up items and their assets in the loaded rows and says what an item gives the player.
 * Lookups by id go through Find and answer with null or an empty list for an unknown item. Lists
 * of items start from GetAllItems, so they share its order by index.
 */
#include "framework/data/models/item_config_model.h"

#include "framework/data/models/currency_state_model.h"
#include "framework/data/models/sorted.h"
#include "framework/util/string_extensions.h"

namespace Quarvel {

std::string ItemConfigData::ToLogString() const {
  return fmt::format(
      "ItemConfigData: Id: {}, Name: {}, Quantity: {}, Category: {}, Index: {}, CurrencyKey: {}\n\tType: {}, TypeKey: "
      "{}\n\tCosts: {},\n\tAlternativeCosts: {},\n\tRestrictions: {}\n\tAssets: {},\n\tProperties: {}",
      id, name, quantity, category, index, currencyKey, Engine::NameOf(itemType), itemTypeKey, ArrayString(costs),
      ArrayString(alternativeCosts), ArrayString(restrictions), ArrayString(assets), ArrayString(properties));
}

std::shared_ptr<ItemConfigData> ItemConfigModel::GetItem(const std::string& itemId) const {
  const auto item = Find(configs, itemId);
  // The caller gets a copy and may change it without touching the catalogue.
  return item ? Clone(*item) : nullptr;
}

std::vector<std::shared_ptr<const ItemConfigData>> ItemConfigModel::GetItemsByCategory(
    const std::string& category) const {
  auto items = GetAllItems();
  // Removing from the sorted list keeps the order of the rest, so no second sort is needed.
  std::erase_if(items, [&](const auto& item) { return item->category != category; });
  return items;
}

std::vector<std::shared_ptr<const ItemConfigData>> ItemConfigModel::GetAllItems() const {
  return SortedBy(&ItemConfigData::index, configs);
}

std::shared_ptr<const AssetData> ItemConfigModel::GetAsset(const std::string& itemId,
                                                           const std::string& assetId) const {
  const auto item = Find(configs, itemId);
  if (!item) return nullptr;
  const auto found = std::ranges::find(item->assets, assetId, &AssetData::id);
  return found == item->assets.end() ? nullptr : *found;
}

AssetList ItemConfigModel::GetAssets(const std::string& itemId, AssetType type) const {
  const auto item = Find(configs, itemId);
  if (!item) return {};
  // Copies the list before filtering, or the erase would take assets away from the item's own row.
  // The assets themselves stay shared.
  AssetList assets = item->assets;
  std::erase_if(assets, [type](const auto& asset) { return asset->assetType != type; });
  return assets;
}

bool ItemConfigModel::HasAnyCosts(const ItemConfigData& item) {
  return !item.costs.empty() || !item.alternativeCosts.empty();
}

// A Currency item with the key "soft" and a quantity of 500 becomes 500 of the currency "soft". A
// PackCost gives an amount of 0, and the other types, Reward among them, count as items under
// their own id.
std::shared_ptr<GameElementData> ItemConfigModel::ToGameElement(const ItemConfigData& item) {
  switch (item.itemType) {
    case ItemType::PackCost: return GameElementData::CreateCurrency(CurrenciesType::soft, 0);
    case ItemType::Currency: return GameElementData::Create(GameElementType::Currency, item.itemTypeKey, item.quantity);
    default: return GameElementData::CreateItem(item.id, item.quantity);
  }
}

}  // namespace Quarvel
