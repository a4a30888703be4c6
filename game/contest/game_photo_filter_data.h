#pragma once

#include <boost/describe/enum.hpp>

#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/draw/material.h"

namespace Game {

enum class GamePhotoFilterType {
  IF_Goldleaf = 0,
  IF_Charcoal = 1,
  IF_Dusk = 2,
  IF_Sepia = 3,
  IF_Contrast = 4,
  IF_Dune = 5,
  IF_Vivid = 6,
  IF_Morning = 7,
  IF_Dawn = 8,
  IF_Ember = 9,
  IF_Steel = 10,
  IF_Meadow = 11,
  IF_Lake = 12,
  IF_Honey = 13,
  IF_Apricot = 14,
  IF_Rosy = 15,
  IF_Retro = 16,
  IF_Frost = 17
};
BOOST_DESCRIBE_ENUM(GamePhotoFilterType, IF_Goldleaf, IF_Charcoal, IF_Dusk, IF_Sepia, IF_Contrast, IF_Dune, IF_Vivid,
                    IF_Morning, IF_Dawn, IF_Ember, IF_Steel, IF_Meadow, IF_Lake, IF_Honey, IF_Apricot, IF_Rosy,
                    IF_Retro, IF_Frost)

/// A light in which a photo can be seen: `image.material = filter.GenerateFilterMaterial();`
class GamePhotoFilterData {
 public:
  static std::map<GamePhotoFilterType, GamePhotoFilterData> All();

  /// The same for as long as somebody holds it; none when its shader is missing.
  std::shared_ptr<Engine::Material> GenerateFilterMaterial();

 private:
  std::string ShaderName;
  /// The shader's pictures, and where they lie.
  std::vector<std::pair<std::string, std::string>> TexturePropertyDic;
  std::weak_ptr<Engine::Material> m_Material;
};

}  // namespace Game
