/*
 * Strips the blanks around stored text and reads true or false from what is left; any other word
 * gives no value.
 */
#include "framework/util/parse.h"

#include <algorithm>
#include <cctype>

namespace Quarvel {

std::string_view Trimmed(std::string_view text) {
  constexpr std::string_view blanks = " \t\r\n";
  const size_t first = text.find_first_not_of(blanks);
  if (first == text.npos) return {};
  return text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

std::optional<bool> ParseBool(std::string_view text) {
  const auto is = [word = Trimmed(text)](std::string_view wanted) {
    // As an unsigned char, a byte above 127 doesn't reach tolower as a negative number, for which
    // it isn't defined.
    return std::ranges::equal(word, wanted, [](unsigned char a, char b) { return std::tolower(a) == b; });
  };
  if (is("true")) return true;
  if (is("false")) return false;
  return {};
}

}  // namespace Quarvel
