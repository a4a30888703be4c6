#pragma once

#include <glm/glm.hpp>

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// A character as the tags around it want it.
struct MarkedLetter {
  char32_t code = 0;
  glm::vec4 colour{1};
  bool bold = false, italic = false;
};

/// The next character, taken off the text's front. What is no UTF-8 becomes the sign for a character that can't be read.
char32_t TakeCharacter(std::string_view& text);

/// Marks for joining, direction and the like, which are never seen.
bool IsInvisible(char32_t code);

/// Takes <color=#rrggbb>, <color=teal>, <b> and <i> out of a text. What is no such tag stays in it as it is.
std::vector<MarkedLetter> ReadMarkedText(std::string_view text, const MarkedLetter& plain);

/// For what somebody has typed: no tag in it is taken out.
std::string WithoutTags(std::string_view typed);

}  // namespace Engine
