#pragma once

#include <fmt/format.h>
#include <boost/describe.hpp>

#include <memory>
#include <string>
#include <vector>

#include "engine/classes/enum_names.h"

namespace Quarvel {

enum class AssetType { Image, Template, String, ServerImage };
BOOST_DESCRIBE_ENUM(AssetType, Image, Template, String, ServerImage)

/// Names a picture, a template or a text that belongs to a row of the game's tables.
struct AssetData {
  std::string id;
  AssetType assetType = AssetType::Image;
  std::string value;

  std::string ToString() const {
    return fmt::format("[AssetData: Id={}, Type={}, Value={}]", id, Engine::NameOf(assetType), value);
  }

  BOOST_DESCRIBE_CLASS(AssetData, (), (id, assetType, value), (), ())
};

using AssetList = std::vector<std::shared_ptr<AssetData>>;

}  // namespace Quarvel
