/*
 * Works on colours by way of hue, saturation and value: ToHsv takes a colour apart, FromHsv puts
 * it together, and parts are swapped or worked out in between. Of a second colour only the hue is
 * read. HSL goes through HSV as well, since both have the same hue.
 */
#include "game/roles/look/lumo_color_blend.h"

#include <algorithm>

#include "framework/views/color_utils.h"

namespace RezeZedi {

namespace {

/// Hue, saturation, value, all from 0 to 1.
glm::vec3 ToHsv(const glm::vec4& colour) { return Quarvel::ColorUtils::ColorToHSV(colour) / glm::vec3(360, 1, 1); }

glm::vec4 FromHsv(const glm::vec3& hsv) {
  // A fix can push saturation or value past 1, so both are clamped; the hue is not.
  return Quarvel::ColorUtils::ColorFromHSV({hsv.x * 360, glm::clamp(glm::vec2(hsv.y, hsv.z), 0.0f, 1.0f)});
}

// With the fix (0.4, 0.5, 0.2) a saturation of 0.2 becomes 0.2 + 0.5 * 0.2 = 0.3, while 0.4 would
// stay 0.4, so nothing jumps at the threshold.
float Fixed(float value, const glm::vec3& fix) { return fix.z + fix.y * value; }

}  // namespace

glm::vec4 LumoColorBlend::ReplaceHue(const glm::vec4& colour, float hue) {
  const auto hsv = ToHsv(colour);
  return FromHsv({hue, hsv.y, hsv.z});
}

glm::vec4 LumoColorBlend::ReplaceHue(const glm::vec4& colour, float hue, const glm::vec3& saturationFix,
                                     const glm::vec3& lightFix) {
  const auto hsv = ToHsv(colour);
  return FromHsv({hue, hsv.y < saturationFix.x ? Fixed(hsv.y, saturationFix) : hsv.y,
                  hsv.z > lightFix.x ? Fixed(hsv.z, lightFix) : hsv.z});
}

glm::vec4 LumoColorBlend::ReplaceHue(const glm::vec4& a, const glm::vec4& b) { return ReplaceHue(a, ToHsv(b).x); }

glm::vec4 LumoColorBlend::ReplaceHue(const glm::vec4& a, const glm::vec4& b, const glm::vec3& saturationFix,
                                     const glm::vec3& lightFix) {
  return ReplaceHue(a, ToHsv(b).x, saturationFix, lightFix);
}

glm::vec3 LumoColorConvert::Rgb2Hsl(const glm::vec4& colour) {
  const float most = std::max({colour.r, colour.g, colour.b}), least = std::min({colour.r, colour.g, colour.b});
  const float lightness = (most + least) / 2, range = most - least;
  // Grey has no hue, and black or white would make the divisor below 0.
  if (range == 0) return {0, 0, lightness};
  return {ToHsv(colour).x, range / (lightness < 0.5f ? most + least : 2 - most - least), lightness};
}

glm::vec4 LumoColorConvert::Hsl2Rgb(const glm::vec3& hsl) {
  // Undoes Rgb2Hsl: (0.8, 0.4, 0.4) has lightness 0.6 and saturation 0.5, which give range 0.5 *
  // 0.8 = 0.4 and value 0.6 + 0.2 = 0.8 again.
  const float range = hsl.y * (1 - std::abs(2 * hsl.z - 1)), value = hsl.z + range / 2;
  return FromHsv({hsl.x, value > 0 ? range / value : 0, value});
}

}  // namespace RezeZedi
