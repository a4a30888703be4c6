#pragma once

#include <string>

#include "framework/data/models/generic_property_data.h"

namespace Quarvel {

/// So many of one item that the player owns.
struct ItemData {
  std::string itemConfigId;
  int quantity = 1;
  std::string category;
  bool inUse = false;
  GenericPropertyList properties;

  std::string ToString() const;

  BOOST_DESCRIBE_CLASS(ItemData, (), (itemConfigId, quantity, category, inUse, properties), (), ())
};

}  // namespace Quarvel
