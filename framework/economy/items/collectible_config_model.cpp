/*
 * Writes collectible rows for the log and lists them in the order of their ids.
 */
#include "framework/economy/items/collectible_config_model.h"

#include "framework/data/models/sorted.h"
#include "framework/util/string_extensions.h"

namespace Quarvel {

std::string CollectibleConfigData::ToLogString() const {
  return fmt::format("CollectibleConfigData: Id:{}, Name: {}, Assets: {}, Properties:{}", id, name, ArrayString(assets),
                     ArrayString(properties));
}

std::vector<std::shared_ptr<const CollectibleConfigData>> CollectibleConfigModel::GetAllCollectible() const {
  // Sorts into a new list; the rows in it are shared, and `configs` keeps its own order.
  return SortedBy(&CollectibleConfigData::id, configs);
}

}  // namespace Quarvel
