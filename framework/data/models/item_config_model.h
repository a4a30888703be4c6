#pragma once

#include "framework/data/asset_data.h"
#include "framework/data/config_model.h"
#include "framework/data/models/game_element_data.h"
#include "framework/data/models/generic_property_data.h"

namespace Quarvel {

enum class ItemType { Item, Currency, Reward, PackCost };
BOOST_DESCRIBE_ENUM(ItemType, Item, Currency, Reward, PackCost)

/// Something that can be bought or given.
struct ItemConfigData : IConfigData {
  std::string id, name;
  /// Units that one purchase gives.
  int quantity = 1;
  std::string category;
  /// Place in lists.
  int index = 1;
  std::string currencyKey;
  ItemType itemType = ItemType::Item;
  /// The currency that a Currency item gives, or the reward scheme behind a Reward item.
  std::string itemTypeKey;
  /// The second price holds where the first is empty.
  GameElementList costs, alternativeCosts;
  GameElementList restrictions;
  AssetList assets;
  GenericPropertyList properties;

  std::string GetTableName() const override { return "item_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(ItemConfigData, (IConfigData),
                       (id, name, quantity, category, index, currencyKey, itemType, itemTypeKey, costs,
                        alternativeCosts, restrictions, assets, properties),
                       (), ())
};

/// The catalogue of items. Single rows are copies, lists hold the model's own.
class ItemConfigModel : public ConfigModel<ItemConfigData> {
 public:
  /// None when there is no such item.
  std::shared_ptr<ItemConfigData> GetItem(const std::string& itemId) const;
  // By their index.
  std::vector<std::shared_ptr<const ItemConfigData>> GetItemsByCategory(const std::string& category) const;
  std::vector<std::shared_ptr<const ItemConfigData>> GetAllItems() const;
  /// None when the item has no such asset.
  std::shared_ptr<const AssetData> GetAsset(const std::string& itemId, const std::string& assetId) const;
  AssetList GetAssets(const std::string& itemId, AssetType type) const;

  static bool HasAnyCosts(const ItemConfigData& item);
  /// What the player gets with the item.
  static std::shared_ptr<GameElementData> ToGameElement(const ItemConfigData& item);
};

}  // namespace Quarvel
