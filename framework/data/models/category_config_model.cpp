/*
 * Writes a category out for the log and lists the model's categories by index.
 */
#include "framework/data/models/category_config_model.h"

#include "framework/data/models/sorted.h"
#include "framework/util/string_extensions.h"

namespace Quarvel {

std::string CategoryConfigData::ToLogString() const {
  return fmt::format(
      "CategoryConfigData: Id: {}, Name: {}, \n\tIndex: {}\n\tRestrictions: {},\n\tAssets: {},\n\tProperties: {}", id,
      name, index, ArrayString(restrictions), ArrayString(assets), ArrayString(properties));
}

// The pointers are to const: a caller may reorder its list, but can't change a category through
// it.
std::vector<std::shared_ptr<const CategoryConfigData>> CategoryConfigModel::GetAllCategories() const {
  return SortedBy(&CategoryConfigData::index, configs);
}

}  // namespace Quarvel
