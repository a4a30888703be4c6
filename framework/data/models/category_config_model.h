/*
 * Declares a row of the table category_config and the model that lists such rows in the order of
 * their index.
 */
#pragma once

#include "framework/data/asset_data.h"
#include "framework/data/config_model.h"
#include "framework/data/models/game_element_data.h"
#include "framework/data/models/generic_property_data.h"

namespace Quarvel {

/// A shelf of the store.
struct CategoryConfigData : IConfigData {
  std::string id, name;
  GameElementList restrictions;
  AssetList assets;
  GenericPropertyList properties;
  int index = 0;

  std::string GetTableName() const override { return "category_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;

  // Reflection knows just the members named here, so a new field has to be added to this list as
  // well.
  BOOST_DESCRIBE_CLASS(CategoryConfigData, (IConfigData), (id, name, restrictions, assets, properties, index), (), ())
};

class CategoryConfigModel : public ConfigModel<CategoryConfigData> {
 public:
  /// By their index; the model's own rows.
  std::vector<std::shared_ptr<const CategoryConfigData>> GetAllCategories() const;
};

}  // namespace Quarvel
