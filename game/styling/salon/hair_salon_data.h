#pragma once

#include <glm/glm.hpp>
#include <string>

namespace Game {

/// Hair by lot, for whoever needs some. What the salon dyes with stands in `HairColorData`.
struct HairSalonData {
  /// One of 21, counted from 1; white when there is no such colour.
  static glm::vec4 GetChangeColorByIndex(int index);
  static glm::vec4 GetRandomHairColor();
  /// From "hair_001_001" to "hair_009_001", which are no ids of this catalogue.
  static std::string GetRandomHairID();
};

}  // namespace Game
