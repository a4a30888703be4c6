#pragma once

#include <glm/glm.hpp>

#include <optional>
#include <string>
#include <string_view>

namespace Quarvel {

/// Colours as texts, and what is made of them. Parts go from 0 to 1.
struct ColorUtils {
  /// "FF8000", or "FF800040" with its alpha.
  static std::string ColorToHex(const glm::vec4& colour, bool withAlpha = false);
  /// None when the text is no such colour.
  static std::optional<glm::vec4> HexToColor(std::string_view text);

  /// Hue in degrees, saturation, value.
  static glm::vec3 ColorToHSV(const glm::vec4& colour);
  /// Any hue is taken; 360 is red again.
  static glm::vec4 ColorFromHSV(const glm::vec3& hsv);

  // A light and a dark grey that keep only a little of the colour's own brightness.
  static glm::vec4 RGB2GRAY(const glm::vec4& colour);
  static glm::vec4 RGB2GRAYBlack(const glm::vec4& colour);
  static glm::vec4 Opposite(const glm::vec4& colour) { return {1.0f - glm::vec3(colour), colour.a}; }
};

}  // namespace Quarvel
