#pragma once

#include "framework/data/asset_data.h"
#include "framework/data/config_model.h"
#include "framework/data/models/generic_property_data.h"

namespace Quarvel {

/// Something to collect that has no price.
struct CollectibleConfigData : IConfigData {
  std::string id, name;
  AssetList assets;
  GenericPropertyList properties;

  std::string GetTableName() const override { return "collectible_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(CollectibleConfigData, (IConfigData), (id, name, assets, properties), (), ())
};

class CollectibleConfigModel : public ConfigModel<CollectibleConfigData> {
 public:
  /// By their id; the model's own rows.
  std::vector<std::shared_ptr<const CollectibleConfigData>> GetAllCollectible() const;
};

}  // namespace Quarvel
