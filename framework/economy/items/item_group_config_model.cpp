/*
 * Finds groups of items and answers what depends on their type: the upgrade in use, the next
 * upgrade, or the item that holds a pack's price. Questions about upgrades join the group's ids
 * with the player's inventory or go by their order in the list; the price is looked up in the item
 * configs.
 */
#include "framework/economy/items/item_group_config_model.h"

#include "engine/base/log.h"
#include "framework/data/models/sorted.h"
#include "framework/economy/inventory_state_model.h"
#include "framework/util/string_extensions.h"

namespace Quarvel {

using Engine::Log;
using Engine::NameOf;

namespace {

// Logs the wrong type itself, so its callers just return an empty id.
bool HasUpgrades(const ItemGroupConfigData& group) {
  if (group.type == ItemGroupConfigType::Upgrades) return true;
  Log::Error("Attempted to get next item upgrade for an item group of type: {}", NameOf(group.type));
  return false;
}

}  // namespace

std::string ItemGroupConfigData::ToLogString() const {
  return fmt::format(
      "ItemGroupConfigData: Id: {}, Name: {},  Category: {}, Index: {}\n\tType: {},\n\tRestrictions: {},\n\tItemIds: "
      "{}\n\tAssets: {},\n\tProperties: {}",
      id, name, category, index, NameOf(type), ArrayString(restrictions), ArrayString(items), ArrayString(assets),
      ArrayString(properties));
}

// A clone, which the caller may change; the model's row stays as it is.
std::shared_ptr<ItemGroupConfigData> ItemGroupConfigModel::GetGroup(const std::string& id) const {
  const auto group = Find(configs, id);
  return group ? Clone(*group) : nullptr;
}

std::shared_ptr<ItemGroupConfigData> ItemGroupConfigModel::GetGroupByName(const std::string& name) const {
  const auto found = std::ranges::find(configs, name, &ItemGroupConfigData::name);
  return found == configs.end() ? nullptr : Clone(**found);
}

// Unlike the two lookups above, this shares the model's own row, hence the const. When several
// groups have the category, the first in `configs` is taken.
std::shared_ptr<const ItemGroupConfigData> ItemGroupConfigModel::GetGroupByCategory(const std::string& category) const {
  const auto found = std::ranges::find(configs, category, &ItemGroupConfigData::category);
  return found == configs.end() ? nullptr : *found;
}

std::vector<std::shared_ptr<const ItemGroupConfigData>> ItemGroupConfigModel::GetAllGroups() const {
  return SortedBy(&ItemGroupConfigData::index, configs);
}

// Goes through the items in use in the inventory's order and gives the first that belongs to the
// group. Empty means that none of them does, or that the group has the wrong type.
std::string ItemGroupConfigModel::GetUsedItemId(const ItemGroupConfigData& group) const {
  if (!HasUpgrades(group)) return "";
  for (const auto& item : inventoryStateModel->GetItemsInUse())
    if (Contains(group.items, item->itemConfigId)) return item->itemConfigId;
  return "";
}

std::string ItemGroupConfigModel::GetNextUpgradeItemId(const std::string& itemId,
                                                       const ItemGroupConfigData& group) const {
  if (!HasUpgrades(group)) return "";
  const auto current = std::ranges::find(group.items, itemId);
  // For the items a, b, c, asking with b gives c; asking with c or with an unknown id gives an
  // empty string. The test for end must come first, as stepping past end isn't allowed.
  return current == group.items.end() || current + 1 == group.items.end() ? "" : current[1];
}

std::shared_ptr<ItemConfigData> ItemGroupConfigModel::GetPackCost(const ItemGroupConfigData& group) const {
  if (group.type != ItemGroupConfigType::Pack) {
    Log::Error("Attempted to get cost for an item group type that is not a pack: {}", NameOf(group.type));
    return nullptr;
  }
  // Ids without a config are skipped. If the pack has several items of type PackCost, the first in
  // the list sets the price.
  for (const auto& itemId : group.items) {
    const auto item = itemConfigModel->GetItem(itemId);
    if (item && item->itemType == ItemType::PackCost) return item;
  }
  Log::Error("Cannot find a pack cost item for item group with id {}", group.id);
  return nullptr;
}

}  // namespace Quarvel
