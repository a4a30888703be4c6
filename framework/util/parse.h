#pragma once

#include <charconv>
#include <optional>
#include <string_view>

namespace Quarvel {

/// Without the blanks around it.
std::string_view Trimmed(std::string_view text);

/// A number that somebody stored as text, in no machine's language; none when it is anything else.
template <class T>
std::optional<T> ParseNumber(std::string_view text) {
  text = Trimmed(text);
  T number{};
  const auto end = text.data() + text.size();
  const auto result = std::from_chars(text.data(), end, number);
  return result.ec == std::errc() && result.ptr == end ? std::optional(number) : std::nullopt;
}

/// "true" or "false", in capitals or not.
std::optional<bool> ParseBool(std::string_view text);

}  // namespace Quarvel
