#include "engine/classes/enum_names.h"

#include <algorithm>
#include <charconv>

namespace Engine {

std::optional<int64_t> ValueFromName(std::span<const EnumName> names, std::string_view text) {
  for (const EnumName& one : names)
    if (one.name == text) return one.value;
  int64_t number = 0;
  auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (problem == std::errc() && end == text.data() + text.size()) return number;
  return std::nullopt;
}

std::string_view NameFromValue(std::span<const EnumName> names, int64_t value) {
  auto found = std::find_if(names.begin(), names.end(), [&](const EnumName& one) { return one.value == value; });
  return found == names.end() ? std::string_view() : found->name;
}

std::optional<int64_t> FlagsFromNames(std::span<const EnumName> names, std::string_view text) {
  int64_t flags = 0;
  while (true) {
    const auto comma = text.find(',');
    std::string_view one = text.substr(0, comma);
    while (!one.empty() && one.front() == ' ') one.remove_prefix(1);
    while (!one.empty() && one.back() == ' ') one.remove_suffix(1);
    auto value = ValueFromName(names, one);
    if (!value) return std::nullopt;
    flags |= *value;
    if (comma == std::string_view::npos) return flags;
    text.remove_prefix(comma + 1);
  }
}

bool HasValue(std::span<const EnumName> names, int64_t value) {
  if (!NameFromValue(names, value).empty()) return true;
  // 0, 1 and 2 alone are counted.
  const bool areBits =
      std::any_of(names.begin(), names.end(), [](const EnumName& one) { return one.value > 2; }) &&
      std::all_of(names.begin(), names.end(), [](const EnumName& one) { return (one.value & (one.value - 1)) == 0; });
  for (const EnumName& one : names) value &= ~one.value;
  return areBits && value == 0;
}

std::string NamesFromFlags(std::span<const EnumName> names, int64_t flags) {
  if (auto whole = NameFromValue(names, flags); !whole.empty()) return std::string(whole);
  std::string text;
  int64_t left = flags;
  for (const EnumName& one : names) {
    if (one.value == 0 || (one.value & left) != one.value) continue;
    if (!text.empty()) text += ", ";
    text += one.name;
    left &= ~one.value;
  }
  return left ? std::to_string(flags) : text;
}

}  // namespace Engine
