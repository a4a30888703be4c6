#pragma once

#include <fmt/format.h>
#include <glm/glm.hpp>

#include <string>

namespace Quarvel {

struct ColorUtils {
  /// "FF8000", or "FF800040" with its alpha.
  static std::string ColorToHex(const glm::vec4& colour, bool withAlpha = false) {
    const glm::ivec4 parts(glm::round(glm::clamp(colour, 0.0f, 1.0f) * 255.0f));
    auto text = fmt::format("{:02X}{:02X}{:02X}", parts.r, parts.g, parts.b);
    return withAlpha ? text + fmt::format("{:02X}", parts.a) : text;
  }
};

}  // namespace Quarvel
