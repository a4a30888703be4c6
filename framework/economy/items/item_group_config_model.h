#pragma once

#include "framework/data/models/item_config_model.h"

namespace Quarvel {

class InventoryStateModel;

/// A Pack is bought as a whole; of Upgrades the player has one in use, and buys the next.
enum class ItemGroupConfigType { Pack, Upgrades };
BOOST_DESCRIBE_ENUM(ItemGroupConfigType, Pack, Upgrades)

struct ItemGroupConfigData : IConfigData {
  std::string id, name, category;
  int index = 1;
  ItemGroupConfigType type = ItemGroupConfigType::Pack;
  /// Ids, in the order of the upgrades.
  std::vector<std::string> items;
  GameElementList restrictions;
  AssetList assets;
  GenericPropertyList properties;

  std::string GetTableName() const override { return "item_group_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(ItemGroupConfigData, (IConfigData),
                       (id, name, category, index, type, items, restrictions, assets, properties), (), ())
};

/// Items that belong together. What is asked of a group of the wrong type is logged and gives nothing.
class ItemGroupConfigModel : public ConfigModel<ItemGroupConfigData> {
 public:
  // None when there is no such group.
  std::shared_ptr<ItemGroupConfigData> GetGroup(const std::string& id) const;
  std::shared_ptr<ItemGroupConfigData> GetGroupByName(const std::string& name) const;
  std::shared_ptr<const ItemGroupConfigData> GetGroupByCategory(const std::string& category) const;
  /// By their index.
  std::vector<std::shared_ptr<const ItemGroupConfigData>> GetAllGroups() const;

  // Ids of items, or empty.
  std::string GetUsedItemId(const ItemGroupConfigData& group) const;
  std::string GetNextUpgradeItemId(const std::string& itemId, const ItemGroupConfigData& group) const;
  /// The item whose price is the pack's.
  std::shared_ptr<ItemConfigData> GetPackCost(const ItemGroupConfigData& group) const;

 private:
  Inject<ItemConfigModel> itemConfigModel;
  Inject<InventoryStateModel> inventoryStateModel;
};

}  // namespace Quarvel
