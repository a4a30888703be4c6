#pragma once

#include <glm/glm.hpp>

#include <string_view>
#include <vector>

namespace Engine {

/// A character as the tags around it want it.
struct MarkedLetter {
  char32_t code = 0;
  glm::vec4 colour{1};
  bool bold = false, italic = false;
};

/// Takes <color=#rrggbb>, <color=teal>, <b> and <i> out of a text. What is no such tag stays in it as it is.
std::vector<MarkedLetter> ReadMarkedText(std::string_view text, const MarkedLetter& plain);

}  // namespace Engine
