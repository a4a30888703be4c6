#include "framework/util/string_extensions.h"

#include <boost/describe/enum.hpp>

#include "engine/classes/enum_names.h"

namespace Quarvel {

BOOST_DESCRIBE_ENUM(Colors, aqua, black, blue, brown, cyan, darkblue, fuchsia, green, grey, lightblue, lime, magenta,
                    maroon, navy, olive, purple, red, silver, teal, white, yellow)

std::string Colored(std::string_view message, Colors color) {
  return fmt::format("<color={}>{}</color>", Engine::NameOf(color), message);
}

std::string Bold(std::string_view message) { return fmt::format("<b>{}</b>", message); }

std::string Italics(std::string_view message) { return fmt::format("<i>{}</i>", message); }

std::string SSubstring(std::string_view text, size_t maxLength) {
  if (text.size() <= maxLength) return std::string(text);
  // Not in the middle of a letter that takes several bytes.
  while (maxLength > 0 && (text[maxLength] & 0xC0) == 0x80) --maxLength;
  return fmt::format("{}... TRUNCATED", text.substr(0, maxLength));
}

std::string ToAscii(std::string_view text) {
  std::string ascii;
  for (const char letter : text) {
    if ((letter & 0xC0) == 0x80) continue;
    ascii += letter & 0x80 ? '?' : letter;
  }
  return ascii;
}

}  // namespace Quarvel
