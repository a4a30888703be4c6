#pragma once

#include <array>
#include <string_view>

namespace Engine {
class Renderer;
}

namespace RezeZedi {
class LumoRoleEntity;
}

namespace Game {

/// A dye. The fixes are a threshold, a factor and what is added, as in `LumoColorBlend::ReplaceHue`; values count beside
/// that of the whole picture, so that a dye looks the same on dark and on fair hair.
struct HairPaintingData {
  /// Counted from 1.
  int index = 0;
  /// In degrees.
  float hue = 0;
  glm::vec3 saturationFix{0, 1, 0.1f}, lightFix{2, 0.5f, 3};
  /// Or else the hair stays as it grew.
  bool replaceHue = true;
};

/// The 21 colours of hair. The first is the one that each style has by itself.
struct HairColorData {
  /// None when there is no such colour.
  static const HairPaintingData* GetPaintData(int index);
  /// Hair becomes as full and bright as that colour (hue, saturation, value); its locks keep their light and shadow.
  static constexpr HairPaintingData Dye(int index, const glm::vec3& hsv) {
    constexpr float kept = 0.7f;
    return {index, hsv.x, {1.1f, 0, hsv.y}, {0, kept * hsv.z, (1 - kept) * hsv.z}};
  }

  /// Her hair takes that colour, whatever it was before; nothing changes when there is no such colour.
  static void SetHairMaterial(RezeZedi::LumoRoleEntity& role, int index);
  static void SetHairMaterial(Engine::Renderer& hair, const HairPaintingData& colour);
  /// Hue, saturation and value of hair, dyed or as it grew.
  static glm::vec3 ColourOf(const Engine::Renderer& hair);

  /// The drops that fall when hair is dyed, in the order of the colours.
  static constexpr std::array<std::string_view, 21> ParticleColors{
      "973D00", "CD2A06", "8A5500", "816131", "5B7F13", "166E1B", "0CD606", "06D1B7", "065F76", "0250BC", "081ACF",
      "4603CF", "501BF4", "C90DE7", "790759", "BF1038", "DD072E", "d9d636", "cac9de", "491800", "000000"};
};

}  // namespace Game
