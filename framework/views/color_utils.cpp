/*
 * Converts colours between RGBA parts from 0 to 1, hex digits and HSV, and makes muted greys. Hue
 * is in degrees, and hex text has no "#" in front.
 */
#include "framework/views/color_utils.h"

#include <fmt/format.h>

#include <charconv>
#include <glm/gtx/color_space.hpp>

namespace Quarvel {

namespace {

float Luminance(const glm::vec4& colour) { return glm::dot(glm::vec3(colour), glm::vec3(0.3f, 0.59f, 0.11f)); }

}  // namespace

std::string ColorUtils::ColorToHex(const glm::vec4& colour, bool withAlpha) {
  // Clamped first, so that no part needs more than two digits. Rounding makes 0.999, which is
  // 254.7, FF and not FE.
  const glm::ivec4 parts(glm::round(glm::clamp(colour, 0.0f, 1.0f) * 255.0f));
  auto text = fmt::format("{:02X}{:02X}{:02X}", parts.r, parts.g, parts.b);
  return withAlpha ? text + fmt::format("{:02X}", parts.a) : text;
}

std::optional<glm::vec4> ColorUtils::HexToColor(std::string_view text) {
  if (text.size() != 6 && text.size() != 8) return {};
  uint32_t rgba = 0;
  const auto end = text.data() + text.size();
  // Reading stops at the first character that is no hex digit, so the end is reached only when all
  // are. Eight digits just fill 32 bits.
  if (std::from_chars(text.data(), end, rgba, 16).ptr != end) return {};
  // Six digits get an opaque alpha: FF8000 becomes FF8000FF.
  if (text.size() == 6) rgba = rgba << 8 | 255;
  return glm::vec4(rgba >> 24, rgba >> 16 & 255, rgba >> 8 & 255, rgba & 255) / 255.0f;
}

glm::vec3 ColorUtils::ColorToHSV(const glm::vec4& colour) {
  const glm::vec3 rgb(colour);
  // A grey has no hue.
  if (rgb.r == rgb.g && rgb.g == rgb.b) return {0, 0, rgb.r};
  return glm::hsvColor(rgb);
}

glm::vec4 ColorUtils::ColorFromHSV(const glm::vec3& hsv) {
  // The hue may lie outside the circle: -30 is taken as 330.
  return {glm::rgbColor(glm::vec3(glm::mod(hsv.x, 360.0f), hsv.y, hsv.z)), 1};
}

glm::vec4 ColorUtils::RGB2GRAY(const glm::vec4& colour) {
  // Squeezes a brightness of 0 to 1 into 0.42 to 0.72, so black and white both end up as middling
  // greys.
  return {glm::vec3(Luminance(colour) * 0.3f + 0.42f), colour.a};
}

glm::vec4 ColorUtils::RGB2GRAYBlack(const glm::vec4& colour) {
  // Darker than RGB2GRAY: 0 to 1 becomes 0.175 to 0.325.
  return {glm::vec3((Luminance(colour) * 0.3f + 0.35f) * 0.5f), colour.a};
}

}  // namespace Quarvel
