#pragma once

#include <glm/glm.hpp>

namespace RezeZedi {

/// Ways to make one colour of two; parts go from 0 to 1.
struct LumoColorBlend {
  using BlendAlgorithm = glm::vec4 (*)(const glm::vec4& a, const glm::vec4& b);

  static glm::vec4 Multiply(const glm::vec4& a, const glm::vec4& b) { return a * b; }
  static glm::vec4 Multiply_NoAlpha(const glm::vec4& a, const glm::vec4& b) {
    return {glm::vec3(a) * glm::vec3(b), a.a};
  }

  // The colour as bright and as full as it was, but with another hue, or with that of another colour. A fix is a
  // threshold, a factor and what is added: it raises saturations below its threshold and changes values above its own.
  static glm::vec4 ReplaceHue(const glm::vec4& colour, float hue);
  static glm::vec4 ReplaceHue(const glm::vec4& colour, float hue, const glm::vec3& saturationFix,
                              const glm::vec3& lightFix);
  static glm::vec4 ReplaceHue(const glm::vec4& a, const glm::vec4& b);
  static glm::vec4 ReplaceHue(const glm::vec4& a, const glm::vec4& b, const glm::vec3& saturationFix,
                              const glm::vec3& lightFix);
};

/// Between red, green, blue and hue, saturation, lightness; all from 0 to 1.
struct LumoColorConvert {
  static glm::vec3 Rgb2Hsl(const glm::vec4& colour);
  static glm::vec4 Hsl2Rgb(const glm::vec3& hsl);
};

}  // namespace RezeZedi
