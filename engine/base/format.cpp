/*
 * Fills the numbered gaps of a text and writes numbers by patterns such as N0 or D3. `FormatAll`
 * walks the text once, lets `ReadGap` take each gap apart and passes its format to `ToText`, which
 * chooses by the type held. The two marks are shared by the whole program, and N alone uses them.
 */
#include "engine/base/format.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <optional>

#include "engine/base/log.h"

namespace Engine {

namespace {

std::string thousandsMark = ",", pointMark = ".";

// Takes a number with '.' as its point and works from right to left, so that positions still to
// come stay valid. "1234567.50" has its point at 7 and gets marks at 4 and 1. A minus doesn't
// count as a digit: "-123" stays as it is.
std::string WithThousandsApart(std::string number) {
  const auto point = std::min(number.find('.'), number.size());
  if (point < number.size()) number.replace(point, 1, pointMark);
  const size_t first = number.starts_with('-') ? 1 : 0;
  for (size_t at = point; at > first + 3;) number.insert(at -= 3, thousandsMark);
  return number;
}

// Rounding can leave a sign on nothing: -0.004 with two decimals would read "-0.00".
std::string WithoutMinusZero(std::string number) {
  return number.starts_with('-') && number.find_first_not_of("-0.") == number.npos ? number.substr(1) : number;
}

std::string Write(int64_t number, char kind, int digits) {
  // The width includes the sign, so a negative number gets one more place: -5 by D3 is "-005".
  if (kind == 'D') return fmt::format("{:0{}}", number, digits + (number < 0 ? 1 : 0));
  // The decimals are appended as text, because a detour through double would lose digits of large
  // whole numbers.
  const auto text = fmt::format("{}{}", number, digits > 0 ? "." + std::string(digits, '0') : "");
  return kind == 'N' ? WithThousandsApart(text) : text;
}

std::string Write(double number, char kind, int digits) {
  const auto text = WithoutMinusZero(fmt::format("{:.{}f}", number, digits));
  return kind == 'N' ? WithThousandsApart(text) : text;
}

/// Where the gap that begins at `text` ends, and what it says.
struct Gap {
  size_t length = 0, index = 0;
  std::string_view format;
};

std::optional<Gap> ReadGap(std::string_view text) {
  const auto end = text.find('}');
  if (end == text.npos) return {};
  Gap gap{end + 1, 0, {}};
  // Without a number right after the brace, as in "{}" or "{name}", this fails and the text is no
  // gap.
  const auto [rest, error] = std::from_chars(text.data() + 1, text.data() + end, gap.index);
  if (error != std::errc()) return {};
  gap.format = text.substr(rest - text.data(), text.data() + end - rest);
  if (!gap.format.empty() && !gap.format.starts_with(':')) return {};
  gap.format.remove_prefix(std::min<size_t>(gap.format.size(), 1));
  return gap;
}

}  // namespace

void SetNumberMarks(std::string_view thousands, std::string_view point) {
  thousandsMark = thousands;
  pointMark = point;
}

std::string NumberText(float number) { return fmt::format("{}", number); }

std::string FormatValue::ToText(std::string_view format) const {
  if (auto* text = std::get_if<std::string>(&held)) return *text;
  if (auto* moment = std::get_if<DateTime>(&held))
    return moment->ToText(format.empty() ? "MM/dd/yyyy HH:mm:ss" : format);

  // Clearing this bit turns a small letter into its capital, so "n0" works like "N0".
  const char kind = format.empty() ? 0 : static_cast<char>(format[0] & ~0x20);
  int digits = kind == 'D' ? 1 : 2;
  // When no number can be read, `digits` keeps its default: "N" means two decimals, "D" one digit.
  if (format.size() > 1) std::from_chars(format.data() + 1, format.data() + format.size(), digits);
  digits = std::clamp(digits, 0, 99);
  if (auto* whole = std::get_if<int64_t>(&held)) return kind ? Write(*whole, kind, digits) : fmt::format("{}", *whole);
  if (auto* real = std::get_if<float>(&held))
    return kind ? Write(static_cast<double>(*real), kind, digits) : NumberText(*real);
  const double real = std::get<double>(held);
  return kind ? Write(real, kind, digits) : fmt::format("{}", real);
}

std::string FormatAll(std::string_view text, std::initializer_list<FormatValue> values) {
  std::string filled;
  for (size_t at = 0; at < text.size();) {
    const char next = text[at];
    // Must come before the search for a gap: "{{0}}" gives "{0}" and takes no value.
    if ((next == '{' || next == '}') && at + 1 < text.size() && text[at + 1] == next) {
      filled += next;
      at += 2;
      continue;
    }
    const auto gap = next == '{' ? ReadGap(text.substr(at)) : std::nullopt;
    if (gap && gap->index < values.size()) {
      filled += values.begin()[gap->index].ToText(gap->format);
      at += gap->length;
      continue;
    }
    // Only the brace is copied here. What follows passes through as plain text, which leaves the
    // gap as it was.
    if (next == '{') Log::Warning("Nothing fills a gap of \"{}\"", text);
    filled += next;
    ++at;
  }
  return filled;
}

}  // namespace Engine
