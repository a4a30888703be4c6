/*
 * Turns decimals, identifiers and moments with an offset into texts and back. Reading refuses
 * malformed text with an empty result or false, and a caller's variable changes only once
 * everything has been read. The identifier's `FromText` checks itself against `ToText`, so the two
 * must change together.
 */
#include "framework/config/data_values.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cstdlib>

#include "framework/util/parse.h"

namespace Quarvel::Data {

std::optional<Decimal> Decimal::Parse(std::string_view text) {
  constexpr size_t most = 34;
  text = Trimmed(text);
  const bool isNegative = text.starts_with('-');
  text.remove_prefix(isNegative);
  while (text.size() > 1 && text[0] == '0' && text[1] != '.') text.remove_prefix(1);

  std::string digits(text);
  const size_t point = text.find('.');
  if (point != text.npos) digits.erase(point, 1);
  // For an empty text `point` is npos, and npos + 1 wraps to 0, its size, so it is refused too. A
  // second point is still among the digits and fails there.
  if (point == 0 || point + 1 == text.size() || digits.find_first_not_of("0123456789") != digits.npos) return {};
  // Zeros in front don't count towards the limit: "0.050" has two digits, though its text stays
  // whole.
  digits.erase(0, digits.find_first_not_of('0'));
  if (digits.size() > most) return {};
  Decimal number;
  number.text = (isNegative ? "-" : "") + std::string(text);
  return number;
}

std::string ToText(const Identifier& identifier) {
  const auto [high, low] = identifier;
  return fmt::format("{:08x}-{:04x}-{:04x}-{:04x}-{:012x}", high >> 32, high >> 16 & 0xFFFF, high & 0xFFFF, low >> 48,
                     low & 0xFFFF'FFFF'FFFF);
}

bool FromText(std::string_view text, Identifier& identifier) {
  std::string written(text);
  for (char& letter : written) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
  std::string digits = written;
  std::erase(digits, '-');
  digits.resize(32);
  Identifier read;
  std::from_chars(digits.data(), digits.data() + 16, read.high, 16);
  std::from_chars(digits.data() + 16, digits.data() + 32, read.low, 16);
  // `from_chars` stops at a bad digit and `resize` pads or cuts, both silently. Writing the result
  // back shows whether length, dashes and digits were right.
  if (ToText(read) != written) return false;
  identifier = read;
  return true;
}

std::string ToText(const DateTimeWithOffset& date) {
  const auto minutes = static_cast<int>(date.offset.TotalMinutes());
  return fmt::format("{}{}{:02}:{:02}", date.local.ToText("yyyy-MM-ddTHH:mm:ss.fffffff"), minutes < 0 ? '-' : '+',
                     std::abs(minutes) / 60, std::abs(minutes) % 60);
}

bool FromText(std::string_view text, DateTimeWithOffset& date) {
  // Starts behind the date, whose dashes would pass for the sign of an offset.
  const size_t zone = std::min(text.find_first_of("Z+-", std::string_view("yyyy-MM-dd").size()), text.size());
  // Reads the clock time as if it were UTC. For 12:00+02:00 that is 12:00 against 10:00, so the
  // offset is two hours.
  const auto local = Engine::DateTime::ParseIso(std::string(text.substr(0, zone)) + "Z");
  const auto utc = Engine::DateTime::ParseIso(text);
  if (!local || !utc) return false;
  date = {*local, *local - *utc};
  return true;
}

}  // namespace Quarvel::Data
