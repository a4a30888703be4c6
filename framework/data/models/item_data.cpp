/*
 * Writes an owned item as one line of text, with its properties listed at the end.
 */
#include "framework/data/models/item_data.h"

#include "framework/util/string_extensions.h"

namespace Quarvel {

std::string ItemData::ToString() const {
  return fmt::format("[ItemData: ItemConfigId={}, Quantity={}, Catergory={}, InUse={}, Properties={}]", itemConfigId,
                     quantity, category, inUse ? "True" : "False", ArrayString(properties));
}

}  // namespace Quarvel
